/*
 * Works through the options page by its labels and checks its status, the settings and the
 * requests sent. Start opens the page ahead of each test. Press taps labels in order and Touch
 * taps an object by its path, both settling after each tap so that the next view is there when it
 * is needed. Settings are checked where they take effect: in the sound manager, the saved file,
 * the server's answers and the planned notifications.
 */
#include "game/home/MainOptionWindow.h"

#include "engine/controls/InputField.h"
#include "engine/controls/Slider.h"
#include "engine/device/Device.h"
#include "engine/device/Notifications.h"
#include "engine/io/Files.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Text.h"
#include "game/core/state/FileLoader.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveLogin.h"
#include "game/net/messages/info/OptionMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/windows/TakeOverTexts.h"
#include "server/player/Player.h"
#include "tests/support/MainScene.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using namespace testing;
using enum MainOptionWindow::OptionStatus;

class OptionsPage : public MainScene {
protected:
    void Start() override
    {
        // The base class goes first, since the page is opened inside the scene it prepares.
        MainScene::Start();
        Open(SubPage::OptionHome);
    }

    static MainOptionWindow& Options() { return Page<MainOptionWindow>(); }
    static Config& Chosen() { return Share::Get().save.config; }

    void Press(std::initializer_list<std::string_view> labels)
    {
        for (std::string_view label : labels) {
            TapText(label);
            Settle();
        }
    }

    void Touch(std::string_view path)
    {
        Tap(Options().At(path));
        Settle();
    }
};

TEST_F(OptionsPage, TheBackButtonStepsBackOneLevel)
{
    Shot("buttons");
    Press({"データ引き継ぎ・連携"});
    Shot("menu");
    Press({"データ連携"});
    Shot("link");
    Press({"連携コード入力"});
    Shot("entry");
    EXPECT_EQ(Options().Status(), DataCollabo_Insert);
    // The way back runs from the entry of a code over the link view and the menu to the buttons.
    // One more step leaves the page altogether.
    for (const auto status : {DataCollabo, DataTakeOrCollabo, Home}) {
        Touch("Back");
        EXPECT_EQ(Options().Status(), status);
    }
    EXPECT_TRUE(Sees("オプション"));
    Touch("Back");
    EXPECT_EQ(Pages().GetCurrentPageId(), firstPage);
}

TEST_F(OptionsPage, TheWayBackReopensTheViewWithAFreshCode)
{
    Press({"データ引き継ぎ・連携", "データ引き継ぎ", "引き継ぎコード発行"});
    Shot("issue");
    // Kept as a copy, since the view writes a new code into the same text when it is reopened.
    const std::string firstCode = Options().At<Text>("Code/Value").text;
    Open(SubPage::HelpHome);
    Pages().SetPageBefore();
    Settle();
    EXPECT_EQ(Options().Status(), DataTakeOver_Issue);
    EXPECT_THAT(Options().At<Text>("Code/Value").text, AllOf(SizeIs(10), Ne(firstCode)));
}

TEST_F(OptionsPage, TheMenuLeadsToTheButtonsFromHereAndFromElsewhere)
{
    Press({"システム設定", "メニュー", "オプション"});
    EXPECT_EQ(Options().Status(), Home);
    // This label belongs to the system settings, so they must be closed and not merely covered by
    // the change of status.
    EXPECT_FALSE(Sees("効果音"));

    Press({"システム設定"});
    Open(SubPage::HelpHome);
    Press({"メニュー", "オプション"});
    StepSeconds(1);
    ASSERT_EQ(Pages().GetCurrentPageId(), SubPage::OptionHome);
    // This button stands on the first level, so the page opens there and not in the settings,
    // where it was left.
    EXPECT_TRUE(Sees("データダウンロード"));
}

TEST_F(OptionsPage, ATransferEndsInTheTitleWithTheOtherAccount)
{
    Press({"データ引き継ぎ・連携", "データ引き継ぎ", "引き継ぎコード発行"});
    // Id and code belong to the first account, so both are read before its login is cleared.
    const int64_t userId = Share::Get().saveLogin.publicUserId;
    const std::string code = Options().At<Text>("Code/Value").text;
    Share::Get().saveLogin.Clear();
    LogIn();
    // If the new login were the same account, the transfer below would prove nothing.
    ASSERT_NE(Share::Get().saveLogin.publicUserId, userId);

    Touch("Back");
    Press({"引き継ぎコード入力"});
    Options().At<InputField>("UserInputField").SetText(UserIdText(userId));
    Options().At<InputField>("CodeInputField").SetText(code);
    Press({"引き継ぐ", "OK"});
    // Ending in the title scene makes the game start over with the account taken over.
    EXPECT_EQ(Scenes::ActiveName(), "Title");
    EXPECT_EQ(Share::Get().saveLogin.publicUserId, userId);
}

TEST_F(OptionsPage, SettingsAreHeardAndWrittenToTheFile)
{
    Press({"システム設定"});
    const SoundManager& sound = *Share::Get().soundMgr;
    // The values are set without a touch. Music follows at once, while the effects keep their old
    // volume until a finger lifts from the slider.
    Options().At<Slider>("Bgm/Slider").SetValue(0.5f);
    Options().At<Slider>("Se/Slider").SetValue(0.2f);
    EXPECT_FLOAT_EQ(sound.GetVolumeBgm(), 0.5f * SoundManager::VOLUME_MAX_BGM);
    EXPECT_EQ(sound.GetVolumeSe(), 1) << "not before the finger lifts";

    Touch("Quality/Second");
    Touch("SkillEffect/Second");
    // The tap lands in the middle of the slider, so lifting the finger applies about 0.5 in place
    // of the 0.2 set above.
    Touch("Se/Slider");
    // The drag goes far enough to the left to reach 0, which also brings up the crossed-out note.
    Drag(Options().At("Voice/Slider"), {-300, 0});
    Shot("settings");
    EXPECT_NEAR(sound.GetVolumeSe(), 0.5f, 0.01f);
    EXPECT_TRUE(Options().At("Voice/NoteOff").IsShown());

    // Wipes the settings in memory, so that the values checked below can only come from the file.
    Chosen() = {};
    Share::Get().FileLoad();
    EXPECT_EQ(Chosen().bgmVolume, 0.5f);
    EXPECT_EQ(Chosen().voiceVolume, 0);
    EXPECT_TRUE(Chosen().isLowQuality);
    EXPECT_FALSE(Chosen().isSkillCutin);
}

TEST_F(OptionsPage, APushSwitchLeavesTheOthersAsTheyAre)
{
    Press({"システム設定"});
    Touch("PushEventStart/First");
    // This side was already chosen, so tapping it sends nothing.
    EXPECT_THAT(server.Requests("/option/setPushConfig"), IsEmpty());

    Touch("PushEventStart/Second");
    // Asks the server afresh, which shows that just the touched switch changed and the other two
    // were not reset with it.
    EXPECT_THAT(PushConfig(*Ask(SendGetPushConfig{})), FieldsAre(false, true, true));
    Touch("PushRareRaid/Second");
    EXPECT_THAT(PushConfig(*Ask(SendGetPushConfig{})), FieldsAre(false, false, true));
}

TEST_F(OptionsPage, TheExpeditionSwitchPlansItsNoticeOnlyForOneUnderWay)
{
    server.EditPlayer(
        [](server::Player& player) { player.ventures.expeditions = {.place = 1, .end = startTime + 999}; });
    Press({"システム設定"});
    const auto& planned = Service<Notifications>().scheduled;
    // Switched off first, because tapping the side already chosen may do nothing. Switching on
    // then plans one notice, as the expedition ends 999 seconds after the start.
    Touch("PushExpeditionEnd/Second");
    Touch("PushExpeditionEnd/First");
    EXPECT_THAT(planned, SizeIs(1));
    Touch("PushExpeditionEnd/Second");
    EXPECT_THAT(planned, IsEmpty());

    // Status 102 means that the expedition is back, so no notice is planned although the end given
    // here still lies ahead.
    server.Fail(
        {.path = "/explore/list", .body = server::List(server::List(), server::List(102, 1, startTime + 999, 0))});
    Touch("PushExpeditionEnd/First");
    EXPECT_THAT(planned, IsEmpty());
}

TEST_F(OptionsPage, WithoutLeaveToNotifyTheSwitchesGiveWayToAHint)
{
    // Leave is withdrawn before the settings are opened, so the view is built with the hint in
    // place of the switches.
    Service<Notifications>().allowed = false;
    Press({"システム設定"});
    Shot("no-notifications");
    EXPECT_TRUE(Sees("プッシュ通知が無効状態です。"));
    EXPECT_FALSE(Sees("AP全回復"));
}

TEST_F(OptionsPage, TheFullDownloadNeedsRoomAndALineAndComesBackHere)
{
    Await(Share::Get().fileLoader.CoLoadVersion()); // for the movie of the download scene
    Press({"データダウンロード"});
    Shot("download");
    Service<Device>().reachability = Reachability::None;
    // Both obstacles stand at the same time. The message about storage shows that room is checked
    // before the connection, and the second one appears only once there is room.
    Files::SimulateFullDisk(true);
    Press({"ダウンロード"});
    EXPECT_TRUE(Sees("ストレージの容量が"));
    Files::SimulateFullDisk(false);
    Press({"OK", "ダウンロード"});
    EXPECT_TRUE(Sees("電波状況の良いところで"));

    Service<Device>().reachability = Reachability::Carrier;
    Press({"OK"});
    TapText("ダウンロード");
    // A real download runs here, hence the long limit. The assertion stops the test if the message
    // does not come, since the steps after it need the finished download.
    ASSERT_TRUE(StepUntil([&] { return Sees("ダウンロード完了しました。"); }, 600));
    Press({"OK"});
    EXPECT_EQ(Options().Status(), Home);
    // Leaves the page and returns, because the message must come up once and not on each later
    // visit.
    Open(firstPage);
    Open(SubPage::OptionHome);
    EXPECT_FALSE(Sees("ダウンロード完了しました。"));
}

} // namespace
} // namespace game
