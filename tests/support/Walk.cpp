/*
 * Plays the game against the walk's own server and watches frame by frame that the player is never
 * stuck. Start sets the data folder, the server, the clock and the screen size, and only then
 * loads the first scene. After each frame the device clock is set to the server's time again and
 * the frames without a way on are counted. TearDown compares the books and turns crash reports
 * into failures. The frame costs are null unless asked for, so each use of them is guarded.
 */
#include "tests/support/Walk.h"

#include "engine/base/Service.h"
#include "engine/controls/Control.h"
#include "engine/device/CrashReports.h"
#include "engine/graphics/Screen.h"
#include "engine/io/Files.h"
#include "engine/render/PicturePreloader.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scenes.h"
#include "game/core/utils/Tutorial.h"
#include "game/device/MovieController.h"
#include "server/base/Days.h"
#include "tests/support/Books.h"
#include "tests/support/MainScene.h"
#include "tests/support/Online.h"
#include "tests/support/SecondClient.h"
#include "tests/support/Shot.h"

namespace game {

namespace {

// The limit must stay a multiple of the interval, for AfterFrame compares with == and only at a
// look: 90 s at one look every 2 s is the 45th look.
constexpr int FRAMES_BETWEEN_LOOKS = 2 * Clock::FRAME_RATE, MOST_FRAMES_LOCKED = 90 * Clock::FRAME_RATE;

} // namespace

Walk::Walk() : server({.settings = SettingsFile(), .clock = [] { return startTime; }}) {}

Walk::~Walk()
{
    // Members go in reverse order of declaration, so the server is destroyed before the costs.
    // They have to let go of it while it still stands.
    if (costs)
        costs->LetTheServerGo();
}

void Walk::Start()
{
    Files::UseDataFolder(dataFolder);
    LoadSettingsFor(server);
    Clock::PinZoneOffset(server::JapanOffset);
    Clock::PinUnixTime(server.Now());
    // "1125x2436" sets both sides. A text that does not begin with a number leaves the screen as
    // it was.
    if (const char* size = std::getenv("TANDEM_SCREEN"))
        std::sscanf(size, "%dx%d", &Service<Screen>().width, &Service<Screen>().height);
    if (costs)
        SetService<Preparer, PicturePreloader>(); // as in a window
    framesLocked = 0; // or starts in quick succession would each be looked at while they load
    Scenes::Load("Boot");
}

void Walk::TearDown()
{
    const bool hasItsServer = !SecondClient::GivenAccount();
    if (!HasFailure() && hasItsServer && Scenes::ActiveName() == "Main" && Utils::IsTutorialEnd())
        ExpectTheBooksAgree();
    for (const CrashReports::Report& report : Service<CrashReports>().reports)
        ADD_FAILURE() << "A crash report: " << report.title << ", " << report.reason;
    // Comes after the checks above, so that a failure they add gets its picture too.
    if (HasFailure())
        Shot("failed");
    BareGame::TearDown();
}

void Walk::ExpectTheBooksAgree()
{
    EXPECT_THAT(DifferencesInTheBooks(server, staleInTheBooks), testing::IsEmpty());
}

std::string Walk::Whereabouts()
{
    const MainManager* hub = Scenes::ActiveName() == "Main" ? MainScene::FindHub() : nullptr;
    const bool hasPage = hub && hub->main->GetCurrentPage();
    return hasPage ? NameOf(hub->main->GetCurrentPageId()) : std::string(Scenes::ActiveName());
}

void Walk::AfterFrame()
{
    Clock::PinUnixTime(server.Now());
    if (costs)
        costs->DrawFrame(Whereabouts());
    if (++framesLocked % FRAMES_BETWEEN_LOOKS != 0)
        return;
    if (costs)
        server.ForgetRequests(); // or what the game takes would seem to grow
    // A look that finds no way on leaves the count running past the limit, so one lock is reported
    // once and not at every later look.
    if (IsPlayerFreeOrEntertained())
        framesLocked = 0;
    else if (framesLocked == MOST_FRAMES_LOCKED)
        ADD_FAILURE() << "The player is locked out. On show: " << TextsOnShow();
}

bool Walk::IsPlayerFreeOrEntertained() const
{
    const auto canBeTapped = [&](const Control* control) {
        return control->IsInteractable() && CanTap(control->Host());
    };
    return Scenes::ActiveName() == "Battle" || Scenes::ActiveName() == "DownloadAssetBundle"
        || World::Get().Find<MovieController>() || std::ranges::any_of(World::Get().All<Control>(), canBeTapped);
}

Text& Walk::AwaitText(std::string_view words, std::optional<double> seconds)
{
    if (StepUntil([&] { return Sees(words); }, seconds))
        Settle();
    // Looked up again after settling, for the text may have gone while things came to rest.
    if (Text* text = FindText(words))
        return *text;
    Raise("\"{}\" does not show; the screen reads: {}", words, TextsOnShow());
}

void Walk::Shot(const std::string& name)
{
    Service<Renderer>().DrawFrame();
    // The count is raised first, so the first picture's name begins with "01-" and the names sort
    // in the order taken.
    engine::Shot(fmt::format("{:02}-{}", ++shotCount, name));
    if (costs)
        costs->Skip();
}

} // namespace game
