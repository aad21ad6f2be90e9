/*
 * Checks what Share keeps over the life of the game: its managers, the five saved records, the
 * tutorial step and the crash reports. A test typically changes a record, saves it, calls Restart
 * and looks at what Share::Get returns afterwards, so only what reached the disk can come back.
 * Files simulates failing reads, failing syncs and a full disk to show which records survive them.
 * Once restarted, the tests fetch Share anew instead of using an older reference.
 */
#include "tests/support/Game.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/device/CrashReports.h"
#include "engine/device/Device.h"
#include "engine/device/Notifications.h"
#include "engine/io/Files.h"
#include "engine/io/Nrbf.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"
#include "game/core/state/AppSetting.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveLogin.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/SaveSort.h"
#include "game/core/utils/Tutorial.h"
#include "game/framework/kro/Utils.h"
#include "game/net/api/Http.h"
#include "game/sound/SoundManager.h"
#include "game/sound/Voices.h"
#include "game/story/player/AdvPlayer.h"

#include <csignal>
#include <sys/wait.h>

namespace game {
namespace {

using Kro::Utils::CurrentPath;
using testing::ElementsAre;
using testing::StartsWith;

class ShareTest : public BareGame {
protected:
    static void SaveUser(int64_t userId)
    {
        Share::Get().saveLogin.publicUserId = userId;
        Share::Get().FileSaveLogin();
    }

    // Asks for the service on each call, so the reports are also found after SetService has put
    // another one in place.
    static std::vector<CrashReports::Report>& Reports() { return Service<CrashReports>().reports; }
};

TEST_F(ShareTest, StartsOnceAndSurvivesAChangeOfScene)
{
    Share& share = Share::Get();
    share.param.tutorialId = 99;
    Resources::AddFile("Scene/Empty.xml", "<Object name='Empty'/>");
    Scenes::Load("Empty");
    Step(2);
    size_t components = share.Host().Components().size();
    share.ManagersInit();

    EXPECT_EQ(&Share::Get(), &share);
    EXPECT_EQ(share.param.tutorialId, 99);
    EXPECT_EQ(share.Host().Components().size(), components);
    EXPECT_TRUE(share.Inited());
}

TEST_F(ShareTest, ManagersStartInOrderAndAfterTheSaves)
{
    Share::Get().save.config.seVolume = 0.25f;
    Share::Get().FileSave();
    Restart();

    const Share& share = Share::Get();
    // The volume can only be right here if the save was read before the sound manager started.
    EXPECT_EQ(share.soundMgr->GetVolumeSe(), 0.25f);
    EXPECT_THAT(Service<Notifications>().channels, ElementsAre("全ての通知"));
    std::vector<std::string> headers;
    for (const auto& [name, value] : Kro::Http::Header())
        headers.push_back(name);
    EXPECT_THAT(headers, ElementsAre("Content-Type", "User-Agent", "X-Device-Id", "X-Platform-Type"));
    EXPECT_LT(share.soundMgr->Host().SiblingIndex(), share.At("GlobalUI").SiblingIndex());
}

TEST_F(ShareTest, TheStoryPlayerIsMadeOnceOnAnObjectOfItsOwn)
{
    const advEx::AdvPlayer& player = *Share::Get().Adv();
    EXPECT_EQ(&*Share::Get().Adv(), &player);
    EXPECT_EQ(&player.Host(), &Share::Get().At("AdvPlayer"));
}

TEST_F(ShareTest, EachStepOfTheTutorialBelongsToOnePart)
{
    using namespace Utils;
    const std::array parts{
        IsTutorialMypagePart, IsTutorialQuestPart, IsTutorialEvolPart, IsTutorialLast, IsTutorialEnd};
    // -1 means that none of the five parts claims the step. The steps sit at the ends of the
    // ranges and next to them: 149 is still the first part and 150 the second, while 231 belongs
    // to none.
    const std::pair<int, int> cases[] = {{114, -1}, {115, 0}, {149, 0}, {150, 1}, {204, 1}, {205, 2}, {229, 2},
        {230, 3}, {231, -1}, {240, 4}, {241, -1}};
    for (auto [step, expected] : cases) {
        Model().tutorialId = step;
        for (int part = 0; part < std::ssize(parts); ++part)
            EXPECT_EQ(parts[part](), part == expected) << step;
    }
}

TEST_F(ShareTest, TheTitleCallIsDrawnAndStored)
{
    Random::Script({5});
    // The test saves nothing itself, so SetTitleCall has to write the record for the voice to
    // outlast the restart.
    Utils::SetTitleCall();
    Restart();
    EXPECT_EQ(Share::Get().save.titleCallVoice.Get(), "Voice_Battle_thi_001_0001");
}

TEST_F(ShareTest, AFirstStartWritesTheDefaultsAndASecondLeavesThemAlone)
{
    ASSERT_EQ(Files::List(Files::SavedFolder()).size(), 5u);
    // An unchanged write time after the restart shows that the file was not written again.
    auto written = std::filesystem::last_write_time(CurrentPath("Save.bin"));
    Restart();

    const Share& share = Share::Get();
    EXPECT_EQ(std::filesystem::last_write_time(CurrentPath("Save.bin")), written);
    EXPECT_EQ(Files::List(Files::SavedFolder()).size(), 5u);
    EXPECT_EQ(share.save.GetReserveInt(Save::ReserveIntIndex::MypageSlideMenu), 1);
    EXPECT_EQ(share.save.GetReserveInt(Save::ReserveIntIndex(5)), -1);
    EXPECT_EQ(share.saveQB.unionSessionId, -1);
    EXPECT_EQ(std::pair(share.saveSort.sortContent[18], share.saveSort.sortOrder[18]), std::pair(2, 0));
}

// A file of any other length is put aside, and with SaveLogin's the player's account.
TEST_F(ShareTest, TheRecordsAreAsLongAsThePlayersFiles)
{
    const Share& share = Share::Get();
    // Measures each record in its stored form. A new, dropped or resized field changes a length,
    // so the numbers guard the format and are not to be adjusted to fit the code.
    const auto lengths = [](const auto&... records) { return std::array{ToNrbf(records).size()...}; };
    EXPECT_THAT(lengths(share.save, share.saveQB, share.saveLogin, share.saveLink, share.saveSort),
        ElementsAre(1691, 38240, 225, 347, 2156));
}

TEST_F(ShareTest, AllFiveRecordsSurviveARestart)
{
    Share& before = Share::Get();
    before.save.titleCallVoice.Set("Voice");
    before.saveQB.monsterCharaArray.Get(2).status.buffStatusArray.Get(35).timeArray = 1.5f;
    // Too large for 32 bits, so a hit point value cut short would show.
    before.saveQB.unitCharaArray.Get(5).hp = 5'000'000'000;
    before.saveLogin.loginKey[31] = 200;
    before.saveLink.linkUserId = 12;
    before.saveSort.sortOrder[255] = 0;
    before.FileSave();
    before.FileSaveQB();
    before.FileSaveSort();
    EXPECT_TRUE(before.FileSaveLogin() && before.FileSaveLink());
    Restart();

    Share& after = Share::Get();
    EXPECT_EQ(after.save.titleCallVoice.Get(), "Voice");
    EXPECT_EQ(after.saveQB.monsterCharaArray.Get(2).status.buffStatusArray.Get(35).timeArray, 1.5f);
    EXPECT_EQ(after.saveQB.unitCharaArray.Get(5).hp, 5'000'000'000);
    // The test never sets this, so the stamp has to come from the saving.
    EXPECT_EQ(after.saveQB.lastSaveTime, startTime);
    EXPECT_EQ(after.saveLogin.loginKey[31], 200);
    EXPECT_EQ(after.saveLink.linkUserId, 12);
    EXPECT_EQ(after.saveSort.sortOrder[255], 0);
}

TEST_F(ShareTest, ADamagedFileIsPutAsideAndTheOthersStay)
{
    SaveUser(7);
    // Ten bytes are not the length of a Save record, so this is put aside as .bad1 and a fresh
    // file is written in its place.
    Files::WriteText(CurrentPath("Save.bin"), "0123456789");
    Restart();

    EXPECT_EQ(Share::Get().saveLogin.publicUserId, 7);
    EXPECT_EQ(Files::ReadText(CurrentPath("Save.bin.bad1")), "0123456789");
    EXPECT_GT(Files::Size(CurrentPath("Save.bin")), 10);
}

TEST_F(ShareTest, PassingReadErrorsNeverDestroyTheLoginKey)
{
    SaveUser(7);
    Files::SimulateFailingReads(true);
    Share::Get().FileLoadLogin();
    // A failed load may put the file aside, but a repeat must leave that copy whole, since the
    // test moves it back below and expects user 7.
    Share::Get().FileLoadLogin();
    Files::SimulateFailingReads(false);
    EXPECT_EQ(Share::Get().saveLogin.publicUserId, 0);

    Files::Move(CurrentPath("SaveLogin.bin.bad1"), CurrentPath("SaveLogin.bin"));
    Restart();
    EXPECT_EQ(Share::Get().saveLogin.publicUserId, 7);
}

TEST_F(ShareTest, AFullDiskLeavesTheOldRecord)
{
    SaveUser(7);
    Files::SimulateFullDisk(true);
    SaveUser(8);
    Restart();
    EXPECT_EQ(Share::Get().saveLogin.publicUserId, 7);
}

TEST_F(ShareTest, OnlyTheAccountsKeysWaitForTheDisk)
{
    SaveUser(7);
    Files::SimulateFailingSyncs(true);
    SaveUser(8);
    Share::Get().saveLink.linkUserId = 8;
    Share::Get().FileSaveLink();
    Share::Get().saveQB.wave = 8;
    Share::Get().FileSaveQB();
    Restart();

    const Share& share = Share::Get();
    // The login and link records count as saved only once the sync succeeds, so they stay at 7 and
    // 0; the battle record takes its 8 without that.
    EXPECT_EQ(
        std::tuple(share.saveLogin.publicUserId, share.saveLink.linkUserId, share.saveQB.wave), std::tuple(7, 0, 8));
}

TEST_F(ShareTest, AKillInTheMiddleOfSavingLeavesAWholeRecord)
{
    const auto saveWave = [](int wave) {
        Share::Get().saveQB.wave = wave;
        Share::Get().FileSaveQB();
    };
    saveWave(7);
    for (int round = 1; round <= 10; ++round) {
        pid_t child = fork();
        // A failed fork gives -1, and kill with -1 would signal every process within reach.
        ASSERT_GE(child, 0);
        // The child saves until it is killed and so never runs the rest of the test. The growing
        // pause, 3 to 30 milliseconds, lets the kill hit different moments of a save.
        while (child == 0)
            saveWave(8);
        std::this_thread::sleep_for(std::chrono::milliseconds(3 * round));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);

        // The child has been reaped by now, so it no longer writes while this reads; a torn file
        // would give neither 7 nor 8.
        Share::Get().FileLoadQB();
        ASSERT_THAT(Share::Get().saveQB.wave, testing::AnyOf(7, 8));
    }
}

TEST_F(ShareTest, AnExceptionOnAnyThreadBecomesOneReportOnTheMainThread)
{
    SaveUser(42);
    std::thread([] {
        Log::Error("only an error");
        Try([] { Raise("broken"); });
    }).join();
    EXPECT_TRUE(Reports().empty());
    // The report waits for a step of the main thread; the plain error logged before it makes none.
    Step();

    ASSERT_EQ(Reports().size(), 1u);
    EXPECT_EQ(Reports()[0].title, "[本番][シーン]Exception Error");
    EXPECT_THAT(Reports()[0].reason, StartsWith("broken, userId=000000000042, name=名前, time=2018/02/09 15:00, http"));
    TakeErrors();
}

TEST_F(ShareTest, AFailingReportIsNotReported)
{
    struct Failing : CrashReports {
        void Send(const Report& report) override
        {
            // Records the report before failing, so a report about the failure itself would show
            // as a second entry.
            CrashReports::Send(report);
            Raise("the service is down");
        }
    };
    SetService<CrashReports, Failing>();
    Try([] { Raise("broken"); });
    Step(3);
    EXPECT_EQ(Reports().size(), 1u);
    TakeErrors();
}

TEST_F(ShareTest, ClearingTheBattleKeepsItsFightersInPlaceAndTheLoadingTimes)
{
    SaveQuestBattle& battle = Share::Get().saveQB;
    Chara& fighter = battle.unitCharaArray.Get(0);
    fighter.hp = 10;
    battle.questType = QuestType::Union;
    battle.SetTime(static_cast<float>(Clock::RealTime()) - 4);
    battle.SetTime(static_cast<float>(Clock::RealTime()) - 2);
    battle.Clear();

    // Clear resets the fighters where they are, so references to them stay good.
    EXPECT_EQ(&fighter, &battle.unitCharaArray.Get(0));
    EXPECT_EQ(fighter.hp, 0);
    EXPECT_FLOAT_EQ(battle.loadingTimeUnion, 2);
    EXPECT_EQ(battle.raid.sessionId, -1);
}

TEST_F(ShareTest, ALinkedIdentityIsAdoptedAndOnlyTheSendingSideStays)
{
    SaveLink& link = Share::Get().saveLink;
    link = {.sendUserId = 1, .linkLoginKey = {9}, .linkUserId = 2, .isSendingActivate = true, .linkOldUserId = 3};
    // Moves the linked key and id into the login record and clears them here, along with the old
    // id; sendUserId is kept.
    link.OverWriteLoginKey();

    EXPECT_EQ(Share::Get().saveLogin.loginKey, LoginKey{9});
    EXPECT_EQ(Share::Get().saveLogin.publicUserId, 2);
    EXPECT_EQ(std::tuple(link.sendUserId, link.linkUserId, link.linkOldUserId), std::tuple(1, 0, 0));
    EXPECT_EQ(link.linkLoginKey, LoginKey{});
}

TEST_F(ShareTest, RecentStampsOutliveAClearAndARestart)
{
    Share::Get().save.recentUseStamp = {3, 7, 5, 0};
    // 7 is already listed, so it moves to the front instead of appearing twice.
    Model().stamp.AddRecentUseStamp(7);
    EXPECT_THAT(Model().stamp.RecentUseStamp(), ElementsAre(7, 3, 5, 0));
    // Clear must not touch the saved stamps: 9 then goes in front of 7, 3 and 5, and the 0 at the
    // end drops out to keep four.
    Model().stamp.Clear();
    Model().stamp.AddRecentUseStamp(9);
    Restart();
    EXPECT_THAT(Model().stamp.RecentUseStamp(), ElementsAre(9, 7, 3, 5));
}

TEST_F(ShareTest, SleepComesBackAsItWas)
{
    Share::Get().appSetting->SleepDisable();
    EXPECT_EQ(Service<Device>().SleepTimeout(), Device::NEVER_SLEEP);
    Share::Get().appSetting->SleepEnable();
    EXPECT_EQ(Service<Device>().SleepTimeout(), Device::SYSTEM_SLEEP);
}

} // namespace
} // namespace game
