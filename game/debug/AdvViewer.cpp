/*
 * Builds a two-level menu of scenarios, first the chapters and then the scenarios of one chapter,
 * and plays the one chosen. The field chapter is the state of the menu: OnButtonClick reads a
 * click as a chapter while it is empty and as a scenario key afterwards. The chosen chapter is
 * also kept in a service that outlives the component, so that Init can reopen it after a scenario
 * was played in a scene of its own. OnDestroy drops that memory when the scene is left in another
 * way.
 */
#include "game/debug/AdvViewer.h"

#include "engine/format/Numbers.h"
#include "engine/format/Strings.h"
#include "engine/scene/Object.h"
#include "engine/scene/Template.h"
#include "engine/scene/Waits.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/Fade.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/ScenarioData.h"
#include "game/debug/ServerID.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/kro/DebugMenu.h"
#include "game/story/player/Adv.h"
#include "game/story/player/AdvPlayer.h"
#include "game/ui/developer/SceneTestObjects.h"
#include "game/ui/global/GlobalUI.h"

namespace game {

REGISTER(AdvViewer)

namespace {

std::string& RememberedChapter()
{
    return Service<StoryViewer::Data>().selectNode;
}

// "a_b" of "a_b_c"; "" for a key of one piece.
std::string FirstTwo(const std::string& key, char separator)
{
    const std::vector<std::string> pieces = Split(key, separator);
    return pieces.size() < 2 ? "" : pieces[0] + separator + pieces[1];
}

const AdvCharacterData* CharacterOf(const std::string& key)
{
    return Tables().GetAdvCharacterDataTable().Find(FirstTwo(key, '_'));
}

// "" for a scenario that doesn't name its chapter.
std::string ChapterName(const std::string& key)
{
    // Keys come in three shapes: "3_1" starts with a number and gives "3章", "thi_001_2" gives the
    // name of character thi_001, and "x-1-2", without an underscore, gives the title of scenario
    // "x-1".
    if (const std::optional<int> number = ParseInt(Split(key, '_').front()))
        return fmt::format("{}章", *number);
    if (Contains(key, "_"))
        return CharacterOf(key) ? CharacterOf(key)->name : "";
    const ScenarioData* opening = Tables().GetScenarioDataTable().Find(FirstTwo(key, '-'));
    return opening ? opening->title : "";
}

// What the viewer's guide calls a character.
std::string ThiaDesignation(const AdvCharacterData& character)
{
    constexpr std::string_view KNOWN =
        "air_001 ale_001 ale_002 all_001 ang_001 ann_001 arc_001 ban_001 beh_001 bel_001 bri_001 car_001 cat_001 "
        "cec_001 cha_001 dia_001 ech_001 edw_001 ele_001 eli_001 emo_001 fee_001 gal_001 gam_001 ger_001 god_001 "
        "gra_001 hal_001 hid_001 ifr_001 iva_001 jea_001 jes_001 jul_001 kev_001 leo_001 liz_001 liz_002 llo_001 "
        "lor_001 luc_001 luc_002 lun_001 lyo_001 lyr_001 mar_001 mat_001 mel_001 mir_001 mir_002 mir_003 moc_001 "
        "mra_001 mul_001 nid_001 raf_001 ran_001 ran_002 rei_001 rid_001 riv_001 roc_001 sar_001 sha_001 she_001 "
        "son_001 sre_001 sus_001 syl_001 van_001 van_002";
    const std::map<std::string, std::string> special{{"thi_001", "ティア"}, {"bra_001", "ブラッドリーおじちゃん"},
        {"ter_001", "テリーお兄ちゃん"}, {"mag_001", "マギーおばちゃん"}, {"mon_001", "門番ちゃん"},
        {"mon_002", "門番ちゃん"}, {"liz_003", "リザ[Xmas]ちゃん"}};
    // The special names are tried first, so thi_001 gets its own form without ちゃん; a key in
    // neither list ends as 知らない人.
    if (special.contains(character.key))
        return special.at(character.key);
    return Contains(KNOWN, character.key) ? character.name + "ちゃん" : "知らない人";
}

} // namespace

void AdvViewer::Init()
{
    const ServerID server = GetSaveServerId();
    serverText->text = server == ServerID::Rec ? "撮影環境" : GetServerName(server);
    serverImage->color = GetServerColor(server).value_or(serverImage->color);
    ShowPicture(*faceImage, PictureAddress::GetAdvFaceURL("thi_001", "002"));
    CreateUIChapter();
    // CreateUIChapter has just emptied chapter, so this simulated click is taken as a chapter and
    // opens its list of scenarios.
    if (!RememberedChapter().empty())
        OnButtonClick(RememberedChapter());
}

void AdvViewer::OnDestroy()
{
    if (!loadAdv)
        RememberedChapter().clear();
}

void AdvViewer::ClearUI()
{
    DestroyChildren(*buttonRoot);
    buttonRoot->FindAbove<ScrollView>()->SetOffset({});
    // Both buttons follow chapter, so callers must set or clear it before they call this.
    returnButton->SetActive(!chapter.empty());
    switchButton->SetActive(chapter.empty());
    ClearPicture(*charaImage);
}

void AdvViewer::CloneButton(std::string caption, std::string value)
{
    // The lambda holds its own copy of value, and OnButtonClick takes another, as it removes the
    // buttons while it is still using the string.
    Kro::CloneRow(*baseButton, *buttonRoot, std::move(caption)).At<Button>().onClick.Add([=, this] {
        OnButtonClick(value);
    });
}

void AdvViewer::CreateUIChapter()
{
    chapter.clear();
    ClearUI();
    windowText->text = "TestAdvなの";
    std::set<std::string> listed;
    for (const ScenarioData& scenario : Tables().GetScenarioDataTable()) {
        // The name is tested before the insert, so a scenario without one doesn't use up its
        // group, and a later one of the same group can still give the button its caption.
        if (const std::string name = ChapterName(scenario.key); !name.empty() && listed.insert(scenario.group).second)
            CloneButton(name, scenario.group);
    }
}

void AdvViewer::CreateUISection()
{
    ClearUI();
    bool isFirst = true;
    for (const ScenarioData& scenario : Tables().GetScenarioDataTable()) {
        if (scenario.group != chapter)
            continue;
        // The first scenario of the chapter supplies the heading even if its key contains "sub"
        // and it gets no button.
        if (std::exchange(isFirst, false))
            windowText->text = Introduce(scenario);
        if (!Contains(scenario.key, "sub"))
            CloneButton(scenario.key, scenario.key);
    }
}

std::string AdvViewer::Introduce(const ScenarioData& first)
{
    if (const AdvCharacterData* character = CharacterOf(first.key)) {
        ShowPicture(*charaImage, PictureAddress::GetUnitWholeBodyURL(character->asset_name));
        return ThiaDesignation(*character) + "の章なの";
    }
    return Contains(first.key, "_") ? Split(first.key, '_').front() + "章なの" : ChapterName(first.key);
}

void AdvViewer::OnButtonClick(std::string value)
{
    if (!IsLive())
        return;
    if (chapter.empty()) {
        chapter = std::move(value);
        return CreateUISection();
    }
    RememberedChapter() = chapter;
    // With the buttons gone, no second scenario can be picked while this one plays;
    // CreateUISection puts them back.
    DestroyChildren(*buttonRoot);
    RunDetached(CoQuestScenario(std::move(value)));
}

Task AdvViewer::CoQuestScenario(std::string key)
{
    const ScenarioData::Mode mode = Tables().GetScenarioDataTable().At(key).mode;
    if (mode == ScenarioData::Mode::Normal) {
        // Must be set before the scene goes, or OnDestroy would forget the chapter.
        loadAdv = true;
        Signal dark;
        GlobalUI::Get().fade->Out(dark);
        co_await dark;
        co_return Share::Get().Adv()->ScenarioStartSwitchScene(key, "TestAdv", false, true);
    }
    if (mode == ScenarioData::Mode::Sub)
        Debug::LogWarning("サブスクリプト単体では再生できません…:" + key);
    else
        co_await CoPlayHere(key);
    CreateUISection();
}

Task AdvViewer::CoPlayHere(std::string key)
{
    Debug::Log("_key=" + key);
    const Ref<Adv> stage = Spawn<Adv>("Scene/Adv");
    // Lives in this coroutine's frame, so it is still there when the scenario signals its end.
    Signal ended;
    Share::Get().Adv()->ScenarioStart(key, *stage, "", ended);
    Hide(screen);
    co_await ended;
    Destroy(stage->Host());
    Show(screen);
    GlobalUI::Get().fade->In();
}

} // namespace game
