// A grown player taps, drags, types and presses back at random through all modes, while the server fails and the line
// breaks at random, and the game is ended and started again at random moments. Nothing may log an error or lock the
// player out, and the books must agree after every start and whenever the home page is at rest.
//
//     TANDEM_SEED=12 TANDEM_MINUTES=600 ./run --walk restless     # ten hours of game time
//     TANDEM_HOSTILE=1 …     # replies may hold any value; errors are then expected, and the books agree after a start
//
// A seed repeats its run, also on a busy machine.
#include "tests/support/Road.h"

#include "engine/base/MainThread.h"
#include "engine/base/Random.h"
#include "engine/controls/Control.h"
#include "engine/device/Device.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/Scenes.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/net/api/Network.h"
#include "game/ui/frame/MainFooter.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "tests/support/Books.h"
#include "tests/support/Environment.h"
#include "tests/support/HostileValues.h"
#include "tests/support/MainScene.h"
#include "tests/support/PhoneLine.h"
#include "tests/support/RestlessPlayer.h"

namespace game {
namespace {

using server::Damage;

constexpr int SECOND = Clock::FRAME_RATE, MINUTE = 60 * SECOND;

// Chance alone seldom gets as far as a battle. So at times the player has an errand, which begins with one of these on
// the home page, and then likes whatever leads on. Each is the name of a button or the words on it.
constexpr std::string_view ERRANDS[] = {"Quest", "Union", "Event", "古代迷宮", "雲喰いの巨獣"};
constexpr std::string_view ONWARD[] = {"BattleButton", "ButtonQuestStart", "CreateRoom", "AutoJoinButton", "ObjOK",
    "MainQuestButton", "迷宮へ", "出撃", "すすむ", "決定", "OK"};

const Main* Pages()
{
    const MainManager* hub = Scenes::ActiveName() == "Main" ? MainScene::FindHub() : nullptr;
    return hub && hub->main->GetCurrentPage() ? &*hub->main : nullptr;
}

class RestlessWalk : public Road {
protected:
    void Play(int64_t frames)
    {
        fmt::print("TANDEM_SEED={}\n", seed);
        std::fflush(stdout); // a crash must not take it along
        RegisterGrownPlayer();
        while (played < frames) {
            PlayOneSitting(played + 5 * SECOND + Below(std::min<int64_t>(frames / 2, 12 * MINUTE)));
            StartAgain();
        }
        GoIn();
        fmt::print("{} minutes, {} starts, {} mishaps, {} gaps, {} audits; seconds in {} places:", played / MINUTE,
            starts, mishaps, gaps, audits, framesAt.size());
        for (const auto& [place, count] : framesAt)
            fmt::print(" {} {}", place, count / SECOND);
        fmt::print("\n");
    }

    std::map<std::string, int> framesAt;

private:
    void Start() override
    {
        Road::Start();
        line = &SetService<Carrier, PhoneLine>();
    }

    int Below(size_t count) { return static_cast<int>(dice() % count); }
    bool OneIn(int count) { return Below(count) == 0; }

    void PlayOneSitting(int64_t end)
    {
        Random::Seed(dice());
        if (!GoIn())
            return;
        const bool isOnATrain = OneIn(2);
        while (played < end && !Service<Device>().wantsToQuit && AwaitSomethingToTap()) {
            if (OneIn(isOnATrain ? 10 : 60))
                BreakTheLine();
            if (!isOnATrain && OneIn(30))
                CauseAMishap();
            Act();
            if (isOnATrain)
                CheckThatNoGapEndsTheSitting();
            if (Whereabouts() != "MypageHome")
                isAuditDue = true;
            else if (isAuditDue && ComesToRestAtHome())
                Audit();
            CheckTheLog();
        }
        CheckTheLog();
    }

    void StartAgain()
    {
        Restart();
        ++starts;
        isFooled = leavesTheNextPage = false;
        later.clear();
        server.Recover();
        server.SetMaintenance("");
        if (OneIn(4))
            server.GrowPlayer(); // or the purse would be empty for most of a long run
    }

    // Through the title and whatever it asks, to a page or into the battle that was broken off.
    bool GoIn()
    {
        for (const int64_t end = played + 10 * MINUTE; !Pages() && Whereabouts() != "Battle"; Step(5)) {
            if (played > end)
                return Fail("There is no way in");
            Act();
        }
        if (Whereabouts() == "MypageHome")
            Audit();
        return true;
    }

    void Act()
    {
        if (Whereabouts() == "Title" && !OneIn(20) && TapIfThere("ScreenButton"))
            return;
        if (OneIn(errand.empty() ? 100 : 200))
            errand = errand.empty() ? ERRANDS[Below(std::size(ERRANDS))] : "";
        if (OneIn(errand.empty() || Whereabouts() == "Battle" ? 12 : 60))
            return player.Fidget();
        if (errand.empty() || OneIn(3) || !PursueTheErrand())
            TapSomethingNew();
        Step(OneIn(3) ? Below(4) : Below(Whereabouts() == "Battle" ? 4 * SECOND : SECOND));
    }

    bool PursueTheErrand()
    {
        if (Whereabouts() == "MypageHome")
            return TapIfThere(errand);
        return std::ranges::any_of(ONWARD, [this](std::string_view button) { return TapIfThere(button); });
    }

    // Even chances would keep the player near the footer; a taste for what was tapped least leads into every corner.
    void TapSomethingNew()
    {
        std::vector<std::pair<int64_t, Object*>> choices;
        for (Control* control : World::Get().All<Control>()) {
            if (control->IsInteractable())
                choices.emplace_back(Staleness(control->Host()) * (1 + Below(100)), &control->Host());
        }
        std::ranges::stable_sort(choices, {}, [](const auto& choice) { return choice.first; });
        const auto found = std::ranges::find_if(choices, [&](const auto& choice) { return CanTap(*choice.second); });
        if (found == choices.end())
            return;
        const Object& object = *found->second;
        ++taps[KindOf(object)];
        NoteAWayOn();
        Note(Whereabouts() + ":" + object.name);
        OneIn(15) ? Hold(object, 1) : Tap(object);
    }

    int64_t Staleness(const Object& object)
    {
        constexpr int LAST_RESORT = 1'000'000;
        const bool isWayOut =
            object.name == "Back" || object.FindAbove<MainFooter>() || object.FindAbove<MypageHeader>();
        return isWayOut && !errand.empty() ? LAST_RESORT : 1 + taps[KindOf(object)];
    }

    // All ways back count as one, and so soon lose their charm.
    static std::string KindOf(const Object& object) { return object.name == "Back" ? object.name : object.Path(); }

    bool TapIfThere(std::string_view button)
    {
        const std::string place = Whereabouts();
        const bool isThere = Road::TapIfThere(button);
        if (isThere)
            Note(fmt::format("{}:{}", place, button));
        return isThere;
    }

    void CauseAMishap()
    {
        constexpr Damage DAMAGES[] = {Damage::HangUp, Damage::CutShort, Damage::Empty, Damage::Corrupt,
            Damage::NoHeaders, Damage::BadCipher, Damage::BadPadding};
        const int kind = Below(isHostile ? 30 : 18), times = OneIn(3) ? 1 + Below(8) : 1;
        ++mishaps;
        Note(fmt::format("<mishap {} x{}>", kind, times));
        switch (kind) {
        case 0: return server.EndSessions();
        case 1: return server.StartNewDay();
        case 2: return server.Fail({.times = times, .status = 503});
        case 3: return server.Fail({.times = times, .result = server::Result::Retry});
        case 4: return server.Fail({.error = static_cast<int>(server::ErrorCode::Unknown)});
        case 5:
        case 6: return server.Fail({.times = times, .delay = std::chrono::milliseconds(Below(400))});
        case 7: return CloseForMaintenance();
        case 8: return server.PublishData();
        case 9: return server.PublishAssets();
        case 10: return LoseTheContent();
        case 11: CommonDialog().PresetOpenClose("お知らせ", "ほかの用件です"); return;
        case 12: leavesTheNextPage = true; return;
        case 13:
        case 14:
        case 15:
        case 16:
        case 17: return server.Fail({.times = times, .damage = DAMAGES[Below(std::size(DAMAGES))]});
        default: return Fool(times);
        }
    }

    // As in a tunnel, or between two cells, but never one right after the other.
    void BreakTheLine()
    {
        if (played < nextGap)
            return;
        constexpr double SECONDS[] = {0.05, 0.2, 0.5, 1, 2, 3, 5, 8, 12};
        constexpr Gap::Kind KINDS[] = {Gap::Lost, Gap::AnswerLost, Gap::Held};
        const Gap gap{.kind = KINDS[Below(std::size(KINDS))],
            .seconds = SECONDS[Below(std::size(SECONDS))],
            .from = OneIn(2) ? "/" : ""}; // with the next request, or at once
        nextGap = played + static_cast<int64_t>((gap.seconds + 15) * SECOND);
        ++gaps;
        Note(fmt::format("<gap {} {} s{}>", static_cast<int>(gap.kind), gap.seconds, gap.from));
        line->Break(gap);
    }

    // It may cost an answer to "リトライしますか", but no return to the title. Only a battle of several players cannot
    // wait.
    void CheckThatNoGapEndsTheSitting()
    {
        if (Whereabouts() == "Battle" && Share::Get().saveQB.questType == QuestType::Union)
            return;
        for (const char* farewell : {"タイトルへ戻ります", "タイトルに戻ります", "タイトルへ遷移します"}) {
            if (const Text* text = FindText(farewell))
                Fail("A gap leads to the title: " + text->text);
        }
    }

    void CloseForMaintenance()
    {
        server.SetMaintenance("雲の上を掃除しています");
        later.emplace_back(played + Below(MINUTE), [this] { server.SetMaintenance(""); });
    }

    // Bundles and pictures, for half a second or until the next start.
    void LoseTheContent()
    {
        server.Fail({.path = ".bundle", .times = server::Fault::Always, .damage = Damage::HangUp});
        if (!OneIn(4))
            later.emplace_back(played + SECOND / 2, [this] { server.Recover(); });
    }

    void Fool(int times)
    {
        isFooled = true;
        server.Fail({.times = times, .edit = [seed = dice()](server::Value& body) { MakeHostile(body, seed); }});
    }

    // As an error does that comes while the page still loads.
    void LeaveThePageThatLoads()
    {
        if (leavesTheNextPage && Pages() && Pages()->IsMoving() && OneIn(10)) {
            leavesTheNextPage = false;
            Note("<left>");
            Api().Run(Api().CoChangeSceneTitle());
        }
    }

    // Stricter than every walk's own watch: a battle too must offer something.
    bool AwaitSomethingToTap()
    {
        for (const int64_t end = played + 3 * MINUTE; !player.SomethingToTap(); Step(3)) {
            if (played > end)
                return Fail("Nothing can be tapped");
            if (OneIn(20))
                TapAt({Below(Service<Screen>().width), Below(Service<Screen>().height)}); // some views have no button
        }
        return true;
    }

    bool ComesToRestAtHome()
    {
        Step(SECOND);
        return Whereabouts() == "MypageHome" && !Pages()->IsMoving() && !MainThread::HasPendingWork()
            && CanTap(MainScene::Page().At("Quest"));
    }

    void Audit()
    {
        isAuditDue = false;
        if (isFooled)
            return;
        ++audits;
        for (const std::string& difference : DifferencesInTheBooks(server))
            Fail("The books differ: " + difference);
    }

    void CheckTheLog()
    {
        for (const std::string& error : TakeErrors()) {
            if (!isFooled)
                Fail("Logged: " + error);
        }
    }

    void Note(std::string action)
    {
        constexpr size_t KEPT = 30;
        latest.push_back(std::move(action));
        if (latest.size() > KEPT)
            latest.erase(latest.begin());
    }

    // The run goes on, and tells each thing once.
    bool Fail(const std::string& what)
    {
        if (!told.insert(what).second)
            return false;
        const std::vector<std::string> paths = server.Paths();
        ADD_FAILURE() << fmt::format("{}\nat {} in frame {}\ntaps: {}\nfidgets: {}\nrequests: {}\non show: {}", what,
            Whereabouts(), played, fmt::join(latest, " "), player.LatestActions(),
            fmt::join(paths.end() - std::min<size_t>(paths.size(), 15), paths.end(), " "), TextsOnShow());
        return false;
    }

    void AfterFrame() override
    {
        Road::AfterFrame();
        if (++played % SECOND == 0)
            framesAt[Whereabouts()] += SECOND;
        LeaveThePageThatLoads();
        std::erase_if(later, [this](const auto& entry) {
            const auto& [frame, mend] = entry;
            if (frame <= played)
                mend();
            return frame <= played;
        });
    }

    const int seed = FromEnvironment("TANDEM_SEED", 7);
    std::mt19937 dice{static_cast<uint32_t>(seed)};
    RestlessPlayer player{*this};
    PhoneLine* line = nullptr;
    std::string_view errand;
    std::map<std::string, int> taps;
    std::vector<std::string> latest;
    std::set<std::string> told;
    int64_t played = 0, nextGap = 0; // frames, over all starts
    int starts = 0, mishaps = 0, gaps = 0, audits = 0;
    bool isAuditDue = false;
    std::vector<std::pair<int64_t, std::function<void()>>> later; // what mends a mishap, and when
    bool leavesTheNextPage = false;
    const bool isHostile = FromEnvironment("TANDEM_HOSTILE", 0) != 0;
    bool isFooled = false; // since the last start
};

TEST_F(RestlessWalk, Restless)
{
    Play(int64_t{FromEnvironment("TANDEM_MINUTES", 3)} * MINUTE);
    EXPECT_GE(framesAt.size(), 6) << "The taps did not get around";
}

} // namespace
} // namespace game
