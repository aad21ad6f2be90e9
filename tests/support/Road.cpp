/*
 * Carries a player from the title to the home page and offers the waits and answers that longer
 * walks are built of. Register must run before the start, because it writes the saves that the
 * game finds there. The waits come in pairs: first until the awaited thing is there, then until
 * nothing moves, since a tap during a movement could miss.
 */
#include "tests/support/Road.h"

#include "engine/controls/Control.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveLogin.h"
#include "game/data/kinds/AppRevision.h"
#include "game/home/popups/HomePopUps.h"
#include "game/net/api/Credentials.h"
#include "tests/support/MainScene.h"
#include "tests/support/SecondClient.h"

namespace game {
namespace {

constexpr char NEW_GAME[] = "ゲームをはじめる";
constexpr char TAP_TO_START[] = "タップしてスタート";

} // namespace

void Road::Register()
{
    const server::Account account = SecondClient::GivenAccount().value_or(server.CreateAccount());
    Share& share = Share::Get();
    share.saveLogin.publicUserId = account.id;
    share.saveLogin.loginKey = ToLoginKey(account.loginKey).value();
    share.FileSaveLogin();
    // Saved beforehand along with the revision, in a file of their own beside the login.
    share.save.assetBundleBatchDownload = true;
    share.save.appRevision = AppRevision::APP_REVISION;
    share.FileSave();
}

void Road::RegisterGrownPlayer()
{
    Register();
    server.GrowPlayer();
}

bool Road::AwaitScene(std::string_view name, std::optional<double> seconds)
{
    return StepUntil([&] { return Scenes::ActiveName() == name; }, seconds);
}

void Road::AwaitTitle()
{
    Settle();
    StepUntil([&] { return Sees(NEW_GAME) || Sees(TAP_TO_START); });
    Settle();
}

void Road::TapStart()
{
    AwaitTitle();
    // The title shows one of two texts. The first is itself the thing to tap; with the other the
    // tap goes to the button named "ScreenButton".
    if (Sees(NEW_GAME))
        TapText(NEW_GAME);
    else
        TapNamed("ScreenButton");
}

void Road::StartAndGoHome()
{
    TapStart();
    // If the page never came there is nothing to close, and the failed wait has said so by its
    // result.
    if (AwaitPage(SubPage::MypageHome))
        PassPopUps();
}

// The back key closes them all but the request for a review, which lies below the last ones.
void Road::PassPopUps()
{
    constexpr int FRAMES_BETWEEN_KEYS = 5;
    // May be null from the start or become so when the pop-ups go. Both count as done, so the wait
    // below can't hang on them.
    const Ref<HomePopUps> popUps = World::Get().Find<HomePopUps>();
    int frames = 0;
    StepUntil([&] {
        const bool hasMore = popUps && popUps->IsRunning();
        // Frames are counted just while pop-ups run, and the key is pressed on the 5th, 10th, 15th
        // and so on. That leaves each pop-up some frames to react before the next press.
        if (hasMore && ++frames % FRAMES_BETWEEN_KEYS == 0)
            Input::PressKey(Key::Back);
        return !hasMore;
    });
    Settle();
    if (!Sees("アンケートのご依頼"))
        return;
    TapText("はい");
    TapText("今はしない");
    Settle();
}

bool Road::AwaitPage(SubPage id, std::optional<double> seconds)
{
    SCOPED_TRACE("waiting for the page " + NameOf(id));
    const auto stands = [id] {
        // Looked up anew at each check, as a change of scene may remove the hub or bring another.
        // The right id alone isn't enough: the page may still be moving in.
        const MainManager* hub = MainScene::FindHub();
        return hub && hub->main->GetCurrentPageId() == id && !hub->main->IsMoving();
    };
    if (!StepUntil(stands, seconds))
        return false;
    Settle();
    return true;
}

void Road::Answer(std::string_view words, std::string_view button, const std::string& shot)
{
    AwaitText(words);
    // Taken before the tap, which may close what the picture is to show.
    if (!shot.empty())
        Shot(shot);
    TapText(button);
}

void Road::Dismiss(std::string_view words, const std::string& shot)
{
    AwaitText(words);
    if (!shot.empty())
        Shot(shot);
    // Found by the object's name, whereas Answer goes by the text that the button shows.
    TapNamed("CloseButton");
}

bool Road::TapIfThere(std::string_view button)
{
    // Looks once and doesn't wait. A control matches by its own name or by a label below it, and
    // the first match that can be pressed is tapped; a covered or disabled one is passed over in
    // favour of a later match.
    for (const Control* control : World::Get().All<Control>()) {
        const Object& object = control->Host();
        const auto reads = [&](const Text* label) { return label->text == button; };
        if ((object.name == button || std::ranges::any_of(object.AllBelow<Text>(Hidden::Skipped), reads))
            && control->IsInteractable() && CanTap(object)) {
            NoteAWayOn();
            Tap(object);
            return true;
        }
    }
    return false;
}

void Road::AcceptDownload(const std::string& shot)
{
    Answer("データダウンロード", "ダウンロード", shot);
    // Returns when the download's scene has come, not when the download is done.
    AwaitScene("DownloadAssetBundle");
}

} // namespace game
