/*
 * Runs a test scene for stories. At the start it brings up the shared services, fetches the
 * server's file list, takes the background names from it, and only then fills the character slots
 * and starts the viewer. In a slot, the dropdown's text picks a row of the character table; its
 * picture is loaded, the three input fields are set from the row, and the picture is scaled and
 * placed by what the fields say. The buttons switch between the modes and show or hide parts of
 * the screen.
 */
#include "game/debug/AdvTest.h"

#include "engine/assets/Bundle.h"
#include "engine/format/Numbers.h"
#include "engine/format/Strings.h"
#include "engine/io/Settings.h"
#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "game/assets/DataLoader.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/Fade.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/quests/ScenarioData.h"
#include "game/debug/AdvViewer.h"
#include "game/debug/ServerID.h"
#include "game/framework/obx/WWWWrapper.h"
#include "game/sound/SoundManager.h"
#include "game/story/player/StoryAssets.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {

REGISTER(AdvTest)
REGISTER(AdvTestSlot)

namespace {

constexpr auto FILE_LIST = "file_list_first";
constexpr int STALL_SECONDS = 4, RETRIES = 3;
constexpr int MIN_HEIGHT = 140;
constexpr float MIN_SCALE = 0.7f, SCALE_PER_CM = 0.005f, BODY_IMAGE_SIZE = 1024;
constexpr Vec2 OFFSET_UNIT{160, 284};

} // namespace

void AdvTestSlot::Init()
{
    // The first entry is a prompt to choose a character. It is no key of the table, so while it is
    // selected Chosen finds no row.
    std::vector<std::string> options{"キャラ選択"};
    for (const AdvCharacterData& character : Tables().GetAdvCharacterDataTable())
        options.push_back(character.key);
    dropdown->SetOptions(std::move(options));
}

const AdvCharacterData* AdvTestSlot::Chosen() const
{
    // Looks up by the option's text, not its index, which the prompt shifts by one.
    return Tables().GetAdvCharacterDataTable().Find(dropdown->Options().at(dropdown->Index()));
}

Task AdvTestSlot::CoLoadCharacter()
{
    const AdvCharacterData* character = Chosen();
    if (!character)
        co_return;
    const auto address = character->is_unit ? PictureAddress::GetUnitWholeBodyURL : PictureAddress::GetSummonBodyURL;
    const auto sprite =
        co_await adv::CoLoadSprite(address(character->asset_name), Vec2(BODY_IMAGE_SIZE), character->name);
    // The choice may have changed during the load. A late picture is dropped here, or it would
    // replace that of the newer choice.
    if (character != Chosen())
        co_return;
    Image& image = rootObj->At<Image>("Image");
    image.sprite = sprite;
    image.SetEnabled(sprite != nullptr);
    // The fields may still hold the previous character's values, so all three are set from the new
    // row.
    ResetHorizontalButton();
    ResetVerticalButton();
    ResetHeightButton();
}

void AdvTestSlot::Apply()
{
    // Text that is no number counts as 0.
    const auto number = [](const InputField* field) { return ParseFloat(field->GetText()).value_or(0); };
    // A height of 140 gives scale 0.7 and 160 gives 0.8. An empty height field counts as 0 and
    // shrinks the picture to about nothing.
    const float scale = (number(inputFieldHeight) - MIN_HEIGHT) * SCALE_PER_CM + MIN_SCALE;
    Object& picture = rootObj->At("Image");
    picture.scale = {scale, scale, 1};
    // The fields count in steps of 160 across and 284 up: 1 and -0.5 put the picture at 160, -142.
    picture.anchoredPosition = Vec2(number(inputFieldHorizontal), number(inputFieldVertical)) * OFFSET_UNIT;
}

void AdvTestSlot::ResetHorizontalButton()
{
    if (Chosen())
        inputFieldHorizontal->SetText(fmt::to_string(Chosen()->body_xpos));
    // Runs even without a chosen character, and then uses whatever the fields hold.
    Apply();
}

void AdvTestSlot::ResetVerticalButton()
{
    if (Chosen())
        inputFieldVertical->SetText(fmt::to_string(Chosen()->body_ypos));
    Apply();
}

void AdvTestSlot::ResetHeightButton()
{
    if (Chosen())
        inputFieldHeight->SetText(fmt::to_string(Chosen()->height));
    Apply();
}

void AdvTestSlot::MoveHierarchy(int step)
{
    // Clamped to the places that the parent has, so a step past either end leaves the slot where
    // it is.
    rootObj->SetSiblingIndex(std::clamp(rootObj->SiblingIndex() + step, 0, rootObj->Parent()->ChildCount() - 1));
}

// An environment without a host of its own in the settings has the game's.
std::string AdvTest::GetURL()
{
    // Without a valid saved choice of server, the development one is used.
    const ServerID server = IsDefined(GetSaveServerId()) ? GetSaveServerId() : ServerID::Devel;
    const std::string base = Settings::Find("developer.content." + NameOf(server))
                                 .value_or(DataLoader::ASSET_BUNDLE_SERVER_URL(Common::LATEST_BUNDLE_VERSION()));
    return base + "Android/" + BundleName(FILE_LIST);
}

Task AdvTest::CoStart()
{
    Share& share = Share::Get();
    if (!share.IsEndInitHeavy()) {
        Signal<bool> loaded;
        share.InitHeavy(loaded);
        // The signal is a local of this coroutine, which must wait for it before going on to the
        // loader and the sound manager.
        co_await loaded;
    }
    if (!share.dataloader->IsInitialize())
        share.dataloader->Initialize();
    share.soundMgr->StopBgm(2.0f);
    share.sceneManagerVeyra->HideTips();
    GlobalUI::Get().fade->In();

    // The names have to be there before the first background is shown; step 0 then keeps index 0.
    co_await CoLoadBackgroundNames();
    TurnBackground(0);
    for (AdvTestSlot* slot : slots)
        slot->Init();
    Hide(loadAnim);
    Show(advViewer);
    advViewer->Init();
}

Task AdvTest::CoLoadBackgroundNames()
{
    const auto request = Obx::WWWWrapper::Load(*this, GetURL(), RETRIES, STALL_SECONDS);
    co_await While([&] { return request->isProcessing(); });
    // A failed download only logs a warning. The name list stays empty, TurnBackground does
    // nothing, and the rest of the scene still starts.
    if (!request->isDone() || !request->error().empty())
        co_return Log::Warning("{}: {}", GetURL(), request->error());
    Try([&] {
        Bundle bundle(FILE_LIST, request->WWW().body);
        for (const std::string& line : Lines(bundle.TextAt(FILE_LIST))) {
            if (!Contains(line, "image/background/bac"))
                continue;
            // A line such as image/background/bac001 splits into three parts, of which the third,
            // bac001, is the name. With fewer parts, at(2) raises and ends the loop; the names
            // found before it stay.
            const std::string name = Split(Replace(line, BundleName(""), ""), '/').at(2);
            // Several lines can give the same name, which is kept once, in the order of first
            // appearance.
            if (std::ranges::count(bgNames, name) == 0)
                bgNames.push_back(name);
        }
    });
}

void AdvTest::TurnBackground(int step)
{
    if (const auto count = static_cast<int>(bgNames.size())) {
        // Adding count keeps a step back from going negative: with 5 backgrounds, index 0 and step
        // -1 give (0 - 1 + 5) % 5 = 4. This holds for steps down to -count.
        bgIndex = (bgIndex + step + count) % count;
        ShowPicture(*bgImage, PictureAddress::GetBgURL(bgNameText->text = bgNames[bgIndex]));
    }
}

void AdvTest::OnClickSwitchButton()
{
    // The view mode's own active state is the only record of the current mode; the viewer is set
    // to its opposite.
    const bool views = !viewMode->IsActive();
    viewMode->SetActive(views);
    SetActive(advViewer, !views);
    // The label names the mode that the next click leads to, not the one on show.
    switchButtonText->text = views ? "シナリオモードへ" : "ビューモードへ";
}

void AdvTest::OnClickAdvButton()
{
    const bool isOn = !advUIObj->IsActive();
    advUIObj->SetActive(isOn);
    advControls->SetActive(isOn);
    advButtonText->text = isOn ? "立ち絵確認モードOFF" : "立ち絵確認モードON";
    // Turning the mode on or off brings back all three slots, whatever number was shown before.
    ShowSlots(3);
}

void AdvTest::OnClickUIButton()
{
    panels->SetActive(!panels->IsActive());
    // Read after the toggle, so the label offers the opposite of the new state: OFF while the
    // panels are visible.
    uiButtonText->text = panels->IsActive() ? "デバッグUI OFF" : "デバッグUI ON";
}

// The first slot is the middle one.
void AdvTest::ShowSlots(int count)
{
    const float side = count == 2 ? twoShotX : threeShotX;
    const std::array places{0.0f, -side, side};
    for (size_t index = 0; index < slots.size(); ++index) {
        // A count of 1 shows only the middle slot, 2 only the ones at the sides, and 3 all of
        // them.
        const bool isShown = count != (index == 0 ? 2 : 1);
        SetActive(slots[index], isShown);
        slots[index]->rootObj->SetActive(isShown);
        // There are three places, so at() would raise for a fourth slot.
        slots[index]->rootObj->anchoredPosition.x = places.at(index);
    }
}

} // namespace game
