/*
 * Drives the debug scenes for bundles, character pictures, a zip download, story sprites, boss
 * icons and an echo connection, on a base that mirrors the log. Lifecycle callbacks and buttons
 * start the work; results go to a text, an image or the log, which TestScene gathers through its
 * listener and prints in its next update. The zip, character and icon tasks keep a flag or a
 * TaskHandle, so that a second run does not overlap the first. InitBundleNames has to finish
 * before the buttons for a single bundle have an effect.
 */
#include "game/debug/TestScenes.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/BundleManifest.h"
#include "engine/controls/Button.h"
#include "engine/format/Strings.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "engine/io/Settings.h"
#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "game/assets/AssetBundleManagerAsync.h"
#include "game/assets/DataLoader.h"
#include "game/assets/Pictures.h"
#include "game/battle/flow/BattleResource.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/Fade.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/quests/ScenarioData.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/kro/DebugMenu.h"
#include "game/framework/kro/Utils.h"
#include "game/framework/obx/WWWWrapper.h"
#include "game/story/player/stage/SpriteCharacter.h"
#include "game/ui/global/ErrorDialog.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {

REGISTER(TestScene)
REGISTER(TestAssetBundle)
REGISTER(TestChara)
REGISTER(TestZip)
REGISTER(SpriteCharacterTest)
REGISTER(BossIconAtlasAccessor)
REGISTER(BossIconAtlasAccessorTest)
REGISTER(Sample_TCPConnect)

namespace {

using ElementParam::Element;
using MonsterParam::RaceType;

// The last value plus one gives the count, which holds while the enumerators run from 0 without
// gaps up to DARK and HUMAN.
constexpr int ELEMENTS = ToInt(Element::DARK) + 1, RACES = ToInt(RaceType::HUMAN) + 1;
// Send wraps this text in the frame codes, and Read expects exactly it back.
constexpr std::string_view ECHO_DATA = "********************************";

struct CharaInfo {
    std::string_view key;
    int masterId, height;
};

// TestChara finds its row by the object's name, so a key must match that name exactly. Two keys
// may share a masterId and still differ in height, as nid_002 and nid_101 do.
constexpr CharaInfo CHARA_FILE[] = {
    {"ale_001", 2, 167}, {"liz_001", 6, 158}, {"ter_001", 9, 172}, {"mir_001", 14, 162}, {"thi_001", 17, 143},
    {"ran_001", 21, 190}, {"mel_001", 25, 171}, {"van_001", 29, 167}, {"llo_001", 34, 179}, {"edw_001", 37, 185},
    {"mul_001", 42, 183}, {"cat_001", 46, 155}, {"mar_001", 49, 148}, {"sus_001", 53, 165}, {"sar_001", 58, 163},
    {"dia_001", 61, 168}, {"lyo_001", 66, 172}, {"mra_001", 69, 152}, {"cec_001", 74, 162}, {"leo_001", 77, 183},
    {"cha_001", 81, 165}, {"emo_001", 85, 177}, {"jes_001", 89, 167}, {"bri_001", 93, 165}, {"gal_001", 98, 180},
    {"ann_001", 101, 158}, {"she_001", 106, 162}, {"iva_001", 110, 162}, {"ang_001", 113, 162},
    {"ang_101", 9010, 162}, {"jul_001", 117, 165}, {"lor_001", 121, 178}, {"syl_001", 126, 158},
    {"fee_001", 130, 152}, {"rei_001", 133, 170}, {"jea_001", 137, 168}, {"all_001", 141, 145},
    {"kev_001", 9001, 175}, {"gam_001", 9002, 176}, {"ger_001", 9003, 179}, {"mag_001", 9004, 165},
    {"mat_001", 9005, 160}, {"nid_001", 9006, 130}, {"nid_002", 9007, 230}, {"nid_101", 9007, 200},
    {"gal_101", 9009, 180}, {"bra_001", 145, 165}};

DataLoader& Loader()
{
    return *Share::Get().dataloader;
}

const char* Said(bool flag)
{
    return flag ? "True" : "False";
}

// What the folder's JSON files say, or that there is none.
std::string Extract(ByteView zip, const std::string& folder)
{
    // An archive that cannot be unpacked counts as one without entries. Nothing is written then,
    // and the folder check below reports the failure.
    for (const ZipEntry& entry : Unzip(zip).value_or(std::vector<ZipEntry>()))
        Files::Write(folder + "/" + entry.name, entry.content);
    // This tells success from failure only because TestZip::Load deletes the folder after each
    // run; a folder left from an earlier run would pass.
    if (!Files::IsFolder(folder))
        return "zipファイル読み込み失敗";
    std::vector<std::string> reports;
    // Every JSON file is logged, numbered from 0 because the size is read before the report is
    // added. The caller gets just the first report, to keep the text on the screen short.
    for (const std::string& path : Files::List(folder)) {
        if (path.ends_with(".json"))
            Debug::Log(reports.emplace_back(
                fmt::format("files[{}]: {}\nText: {}", reports.size(), path, Files::ReadText(path).value_or(""))));
    }
    return "zipファイル読み込み" + (reports.empty() ? "" : reports.front() + "\n");
}

} // namespace

void TestScene::OnCreate()
{
    Share::Get();
    Kro::DebugAll::SetLog(true);
    listener.emplace([this](const Log::Entry& entry) { Hear(entry); });
}

void TestScene::OnStart()
{
    Share::Get().sceneManagerVeyra->HideTips();
    GlobalUI::Get().fade->In();
}

// Keeps the first line of an entry and drops it if it equals the line kept last, so a message
// repeated every frame fills one row. The sequence A, A, B, A leaves A, B, A.
void TestScene::Hear(const Log::Entry& entry)
{
    constexpr size_t KEPT = 7;
    // OnUpdate reads the same deque, so both take the mutex before they touch it.
    const std::lock_guard lock(mutex);
    if (const std::string line = entry.text.substr(0, entry.text.find('\n')); lines.empty() || lines.back() != line)
        lines.push_back(line);
    // One call adds at most one line, so removing one is enough to stay within the limit.
    if (lines.size() > KEPT)
        lines.pop_front();
}

void TestScene::OnUpdate()
{
    const std::lock_guard lock(mutex);
    console->text = Join({lines.begin(), lines.end()}, "\n");
}

void TestScene::OnDestroy()
{
    // The listener calls Hear on this object, so it goes before the rest of the teardown.
    listener.reset();
    Kro::DebugAll::SetLog(false);
}

void TestAssetBundle::OnUpdate()
{
    // The index is shown counting from 1. Until the names are loaded the panel reads "1 / 0" with
    // an empty name.
    info->text = fmt::format("Dataloader state\n\nIsLoading\t\t= {}\nbundle Idx\t\t= {} / {}\nbundleName\t= "
                             "{}\nSceneCompleteAfter\t= {}\nIsBatchDownloadMain\t= {}",
        Said(Loader().IsLoading()), bundleIdx + 1, bundleNames.size(),
        bundleNames.empty() ? "" : bundleNames[bundleIdx], Loader().LoadRequestAggregationSceneCompleteAfter(),
        Said(Loader().IsBatchDownloadMain()));
}

// Asks the loader for the bundle that holds the manifest, waits for the signal and takes the names
// from that bundle's first asset. A second call replaces the list.
Task TestAssetBundle::InitBundleNames()
{
    Signal<std::shared_ptr<Bundle>> loaded;
    Loader().LoadRequest(AssetBundleManagerAsync::GetManifestNameBundle(), loaded);
    const std::shared_ptr<Bundle> bundle = co_await loaded;
    bundleNames = BundleManifest::Parse(bundle->TextAt(bundle->AssetNames().at(0))).value().Names();
    // The new list may be shorter than the old one. No co_await stands between the two
    // assignments, so OnUpdate does not meet the new names with an old index.
    bundleIdx = 0;
    for (size_t index = 0; index < bundleNames.size(); ++index)
        Debug::Log(fmt::format("[ {:04} ] {}", index, bundleNames[index]));
}

void TestAssetBundle::CleanCache()
{
    Loader().CleanCache();
}

void TestAssetBundle::LoadAllBundles()
{
    Loader().LoadAllBundles("TestAssetBundle", false);
}

void TestAssetBundle::LoadRequest()
{
    if (!bundleNames.empty())
        Loader().LoadRequest("singleTest", bundleNames[bundleIdx], {});
}

void TestAssetBundle::UnLoadRequest()
{
    if (!bundleNames.empty())
        Loader().UnLoadRequest(bundleNames[bundleIdx]);
}

// Moves the choice and wraps at both ends. With 5 bundles, a step of -1 from index 0 gives (0 - 1
// + 5) % 5 = 4. Adding the count once covers steps back of up to one full round; larger ones would
// leave a negative index.
void TestAssetBundle::StepBundleIdx(int step)
{
    // A count of zero skips the body, which would otherwise divide by zero.
    if (const auto count = static_cast<int>(bundleNames.size()))
        bundleIdx = (bundleIdx + step + count) % count;
}

void TestChara::OnStart()
{
    const CharaInfo* info = std::ranges::find(CHARA_FILE, Host().name, &CharaInfo::key);
    if (info == std::end(CHARA_FILE))
        Raise("Nobody has measured {}", Host().name);
    // A height of 140 gives 0.35, and each unit more adds 0.002: 167 becomes 27 * 0.002 + 0.35 =
    // 0.404, and 130 becomes 0.33.
    const float scale = static_cast<float>(info->height - 140) * 0.002f + 0.35f;
    Host().scale = {scale, scale, 1};
    // A key that the table lacks still gets its scale, but no picture is asked for.
    if (Tables().GetAdvCharacterDataTable().Contains(Host().name))
        ShowPicture(At<Graphic>(), PictureAddress::GetUnitWholeBodyURL(info->masterId));
}

Task TestZip::Load()
{
    // The flag is set in the same step that tests it, so a second tap during the download returns
    // at once and does not touch the files in use.
    if (std::exchange(isLoading, true))
        co_return;
    const std::string zipPath = Kro::Utils::TemporaryCachePath() + "/json.zip",
                      exportPath = Kro::Utils::TemporaryCachePath() + "/unzip";
    const auto request = Obx::WWWWrapper::DownloadFile(*this, Settings::Text("developer.zipUrl"), 0, 20, {zipPath});
    // The task yields here until the request has ended, whether well or badly. A zip that cannot
    // be read is then handed to Extract as empty bytes.
    co_await While([&] { return request->isProcessing(); });
    logText->text = fmt::format("ZipPath: {}\nExportPath: {}\n", zipPath, exportPath);
    // Try keeps an error inside, so the deletions and the reset of the flag below still run. The
    // two paths already shown stay on the screen.
    Try([&] { logText->text += Extract(Files::Read(zipPath).value_or(Bytes()), exportPath); });
    Files::Delete(zipPath);
    Files::DeleteTree(exportPath);
    isLoading = false;
}

void SpriteCharacterTest::OnStart()
{
    ListJsonParse(charaListJson);
    CreateUI();
}

// Flattens the groups into one list in the order of the document; the group names are not kept.
// Duplicates are therefore found across groups as well as within one. The old list is cleared
// first, so after a raise it holds the names read up to then.
void SpriteCharacterTest::ListJsonParse(std::string_view json)
{
    const JsonDocument document(json);
    list.clear();
    for (const JsonMember& group : document.Root().Members()) {
        for (const JsonValue& entry : group.value.Items()) {
            const std::string name = entry.At("character").AsText();
            if (std::ranges::count(list, name) > 0)
                Raise("The character {} is listed twice", name);
            list.push_back(name);
        }
    }
}

void SpriteCharacterTest::CreateUI()
{
    // The handler captures its own copy of the name, so it does not depend on the list staying
    // unchanged.
    for (const std::string& name : list)
        Kro::CloneRow(*baseButton, *buttonRoot, name).At<Button>().onClick.Add([=, this] { OnButtonClick(name); });
}

// Switches between the list and one character; whether motionsRoot is active tells which of them
// is showing. The value is taken as a copy, since the row whose handler passed it is among those
// destroyed below.
void SpriteCharacterTest::OnButtonClick(std::string value)
{
    if (!IsLive())
        return;
    if (value.empty() && !motionsRoot->IsActive()) {
        // Going back from the list is left to whichever object above handles the call, so the
        // whole chain of parents is tried, beginning with this object.
        for (Object* above = &Host(); above; above = above->Parent())
            above->Call("CloseSpriteCharacterTest");
        return;
    }
    // The load is stopped before the object is destroyed, or it could still set currentObj
    // afterwards and put a second character on the screen.
    loading.Stop();
    Destroy(currentObj);
    DestroyChildren(*buttonRoot);
    motionsRoot->SetActive(!value.empty());
    if (value.empty())
        CreateUI();
    else
        loading = Run(CharaLoad(value));
}

Task SpriteCharacterTest::CharaLoad(std::string name)
{
    currentObj = co_await adv::SpriteCharacter::Load(name);
    // With nothing loaded the character view stays empty. motionsRoot is already active, so going
    // back still leads to the list.
    if (!currentObj)
        co_return;
    currentObj->SetParent(motionsRoot);
    currentObj->At<Image>("Body").SetEnabled(true);
    Show(currentObj);
}

// Builds the key from a letter for the element and a two-digit number for the race, counted from
// 1. Element 2 with race 4 gives "ui_std_icon_ene_c_05". The race is clamped first, so a negative
// one ends in 01.
std::string BossIconAtlasAccessor::NameOf(Element element, RaceType race)
{
    const char symbol = static_cast<char>('a' + ToInt(element));
    return fmt::format("ui_std_icon_ene_{}_{:02}", symbol, std::clamp(ToInt(race), 0, ToInt(RaceType::MAX) + 1) + 1);
}

std::shared_ptr<Sprite> BossIconAtlasAccessor::GetSprite(const MonsterData& monster) const
{
    return GetSprite(monster.element, monster.race_type);
}

// Each miss opens the dialog again, and callers must be ready for null.
std::shared_ptr<Sprite> BossIconAtlasAccessor::GetSprite(Element element, RaceType race) const
{
    if (const auto* sprite = atlasSprites.Find(NameOf(element, race)))
        return *sprite;
    Share::Get().errorDialog->OpenOK("アイコンの画像がありません");
    return nullptr;
}

void BossIconAtlasAccessorTest::OnStart()
{
    BattleResource resource;
    MonsterData monster;
    // One counter walks all pairs, with the race changing fastest. If RACES were 5, index 7 would
    // be element 1 and race 2. CoLoop splits its counter the same way.
    for (int index = 0; index < ELEMENTS * RACES; ++index) {
        const Element element{index / RACES};
        monster.race_type = RaceType{index % RACES};
        // The key comes from the function that GetSprite uses for its lookup, so the two cannot
        // drift apart.
        accessor->atlasSprites[BossIconAtlasAccessor::NameOf(element, monster.race_type)] =
            BattleUtils::GetMonsterRaceSprite(resource, element, &monster);
    }
    TestStart();
}

void BossIconAtlasAccessorTest::TestStart()
{
    // Without this a second start would leave two loops advancing the same counter. The counter is
    // not reset, so a restart goes on with the next icon.
    TestStop();
    loop = Run(CoLoop());
}

Task BossIconAtlasAccessorTest::CoLoop()
{
    // The wait stands in the loop's step, so the first icon appears at once and the pause comes
    // after each one.
    for (;; co_await Seconds(1)) {
        const Element element{shown / RACES};
        const RaceType race{shown % RACES};
        image->sprite = accessor->GetSprite(element, race);
        image->SetNativeSize();
        nameText->text = BossIconAtlasAccessor::NameOf(element, race);
        shown = (shown + 1) % (ELEMENTS * RACES);
    }
}

void Sample_TCPConnect::OnUpdate()
{
    image->SetAngle(static_cast<float>(cnt++));
}

void Sample_TCPConnect::Connect()
{
    tcpConnect->Connect(
        Settings::Text("developer.echoHost"), static_cast<int>(Settings::Number("developer.echoPort")),
        [](const TCPConnect::Result& result) { Debug::Log(result.code == 1 ? "接続成功" : "接続失敗"); },
        Guard(this, [this](const TCPConnect::Result& result) { Read(result); }));
}

void Sample_TCPConnect::Send()
{
    tcpConnect->Write(AsBytes(fmt::format("{}{}{}", TCPConnect::S_CODE, ECHO_DATA, TCPConnect::E_CODE)));
}

// A code of 0 is reported as a failed connection, whatever the text. Otherwise the reply must
// equal the payload without the frame codes that Send put around it; anything else is logged as a
// warning with both texts.
void Sample_TCPConnect::Read(const TCPConnect::Result& result)
{
    const std::string text = Kro::Utils::ByteToString(result.bytes);
    if (result.code == 0)
        Debug::Log("接続NG");
    else if (text == ECHO_DATA)
        Debug::Log("Read OK:" + text);
    else
        Debug::LogWarning(fmt::format("Read NG:result={}/data={}", text, ECHO_DATA));
}

} // namespace game
