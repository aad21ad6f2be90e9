/*
 * Moves accounts between two phones, through the menus of the title screen and against the test
 * server. Issue registers a player and reads the ID and code from the clipboard, ChangeDevice
 * restarts the game with another data folder, and Enter fills in the ticket there. The server
 * stays the same across restarts, while the saved login belongs to the folder in use. The tests
 * cover moving, linking, the mail, what the fields accept, and refusals.
 */
#include "engine/controls/InputField.h"
#include "engine/device/Clipboard.h"
#include "engine/device/Device.h"
#include "engine/format/Url.h"
#include "engine/io/Files.h"
#include "game/core/state/SaveLogin.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/windows/TakeOverTexts.h"
#include "tests/support/Road.h"

namespace game {
namespace {

using namespace testing;

class TakeOver : public Road {
protected:
    struct Ticket {
        std::string userId, code;
    };

    static int64_t OwnId() { return Share::Get().saveLogin.publicUserId; }
    // Looked up anew at each call, so no reference outlives a Restart.
    Object& Window() { return Ui().At("/Title/DataTakeOverWindow(Clone)"); }
    InputField& Field(const std::string& name) { return Window().At<InputField>(name + "InputField"); }
    bool MayExecute() { return Window().At<ButtonEx>("DataTakeOverButton").IsInteractable(); }

    // Settles after each label, since the next one may appear only then.
    void Press(std::initializer_list<std::string_view> labels)
    {
        for (std::string_view label : labels) {
            TapText(label);
            Settle();
        }
    }

    void OpenWindow(std::initializer_list<std::string_view> way)
    {
        AwaitTitle();
        Press({"引き継ぎ"});
        Press(way);
    }

    // The notice has to be answered before anything else can be tapped.
    std::string CopyOf(std::string_view value)
    {
        Tap(Window().At(value).At("Copy"));
        Answer("をコピーしました", "OK");
        Settle();
        return Service<Clipboard>().Read();
    }

    Ticket Issue(std::string_view kind, std::string_view button)
    {
        Register();
        OpenWindow({kind, button});
        // Braces are evaluated from left to right, so the ID is read before the code replaces it
        // on the clipboard.
        return {CopyOf("Issue/UserId"), CopyOf("Issue/Code")};
    }

    // Clears each field first, or a second ticket would be added to the first.
    void Enter(const Ticket& ticket)
    {
        for (const auto& [name, text] : {std::pair{"User", ticket.userId}, {"Code", ticket.code}}) {
            Field(name).SetText("");
            Tap(Field(name).Host());
            Type(text);
        }
    }

    // Starts the game on another phone, whose data folder lies within the first one's.
    void ChangeDevice()
    {
        // Must be set before the restart, because Start reads it to choose the folder.
        isSecondDevice = true;
        Restart();
    }

    void Start() override
    {
        Road::Start();
        if (isSecondDevice)
            Files::UseDataFolder(dataFolder + "/second");
    }

    bool isSecondDevice = false;
    // Declared before the listener that writes to it, and so destroyed after it.
    std::string logged;
    Log::Listener listener{[this](const Log::Entry& entry) { logged += entry.text; }};
};

TEST_F(TakeOver, AnAccountMovesToANewDeviceAndLeavesTheOld)
{
    // Without this the check for the code in the log could pass because nothing was logged.
    Log::SetEnabled(true);
    const Ticket ticket = Issue("データ引き継ぎ", "引き継ぎコード発行");
    const int64_t userId = OwnId();
    EXPECT_EQ(ticket.userId, UserIdText(userId));

    ChangeDevice();
    OpenWindow({"データ引き継ぎ"});
    ASSERT_EQ(OwnId(), 0);
    // Ten characters, so the button accepts it and the refusal comes as an answer.
    Enter({ticket.userId, "WRONG00000"});
    Press({"引き継ぐ"});
    Answer("誤りがあります", "OK");
    Settle();
    Enter(ticket);
    Press({"引き継ぐ"});
    Answer("引き継ぎが正常に行われました", "OK");
    AwaitText("ID:" + ticket.userId);
    Restart();
    AwaitTitle();
    EXPECT_EQ(OwnId(), userId);
    EXPECT_THAT(logged, Not(HasSubstr(ticket.code)));

    // Back on the first phone, whose folder still holds the old login. It must be told that the
    // account has moved.
    isSecondDevice = false;
    Restart();
    TapStart();
    AwaitText("データ引き継ぎが完了しているため");
}

TEST_F(TakeOver, ALinkAsksFirstAndReplacesTheDevicesOwnAccount)
{
    const Ticket ticket = Issue("データ連携", "連携コード発行");
    ChangeDevice();
    // Gives the second phone an account of its own, which the link then replaces.
    Register();
    OpenWindow({"データ連携", "連携コード入力"});
    Enter(ticket);
    // Only what follows counts: after the cancel not one request may have gone out.
    server.ForgetRequests();
    Press({"連携する", "キャンセル"});
    EXPECT_THAT(server.Paths(), IsEmpty());

    Press({"連携する", "OK"});
    Answer("連携が正常に行われました", "OK");
    AwaitText("ID:" + ticket.userId);
}

TEST_F(TakeOver, TheMailHoldsBothValuesAndTheOwnCodeIsRefused)
{
    const Ticket ticket = Issue("データ引き継ぎ", "引き継ぎコード発行");
    Press({"メールで送る"});
    const std::string address = Service<Device>().openedUrls.at(0);
    // %E3 is the first UTF-8 byte of the Japanese subject. Breaks and spaces must be encoded too,
    // and decoding brings both values back.
    EXPECT_THAT(address, AllOf(StartsWith("mailto:?subject=%E3"), Not(HasSubstr("\n")), Not(HasSubstr(" "))));
    EXPECT_THAT(PercentDecode(address),
        HasSubstr("&body=【ユーザID】\n" + ticket.userId + "\n\n【引き継ぎコード】\n" + ticket.code + "\n\n・"));

    Press({"戻る", "引き継ぎコード入力"});
    Enter(ticket);
    Press({"引き継ぐ"});
    // The ticket belongs to the account on this very phone.
    EXPECT_TRUE(Sees("同一のIDに引き継ぐことはできません"));
}

TEST_F(TakeOver, OnlyTheLengthsDecideAboutTheButtonAndAnIdThatIsNoNumberIsJustWrong)
{
    OpenWindow({"データ引き継ぎ"});
    // Wide digits become plain ones, and hyphens and spaces go. That leaves an ID of 12, which is
    // long enough, and a code of 9, which is one short; below, the code has its 10 but the ID only
    // 11.
    Enter({"００００-0000 0042", "12345 ６78 9"});
    EXPECT_EQ(Field("User").GetText(), "000000000042");
    EXPECT_EQ(Field("Code").GetText(), "123456789");
    EXPECT_FALSE(MayExecute());
    Enter({"00000000042", "1234567890"});
    EXPECT_FALSE(MayExecute());

    // Twelve characters but no number: the button opens, and the ID is called wrong without asking
    // the server.
    Enter({"no_number_at", "1234567890123"});
    Press({"引き継ぐ"});
    Answer("誤りがあります", "OK");
    EXPECT_THAT(server.Requests("/transfer"), IsEmpty());

    Press({"戻る", "データ連携"});
    // The code typed before is still there, cut to the eight characters a link code has, and that
    // is enough for the button.
    EXPECT_EQ(Field("Code").GetText(), "12345678");
    EXPECT_TRUE(MayExecute());
    Press({"戻る", "戻る"});
    EXPECT_FALSE(Sees("データ連携"));
}

TEST_F(TakeOver, AFailedLoginLeavesTheMenuInUse)
{
    Register();
    // Two failures, one for issuing a code and one for entering it. Both log in first, so no
    // transfer is ever asked for.
    server.Fail({.path = "/main/login", .times = 2, .subResult = 1});
    OpenWindow({"データ引き継ぎ", "引き継ぎコード発行"});
    Answer("ログインに失敗しました", "OK");

    Press({"引き継ぎコード入力"});
    Enter({"000000000042", "1234567890"});
    Press({"引き継ぐ"});
    Answer("ログインに失敗しました", "OK");
    Press({"戻る"});
    EXPECT_TRUE(Sees("引き継ぎコード発行"));
    EXPECT_THAT(server.Requests("/transfer"), IsEmpty());
}

TEST_F(TakeOver, ARefusalWithoutAReasonIsToldToo)
{
    // A result with no message of its own must still tell the player something, and leave the
    // phone without an account.
    server.Fail({.path = "/transfer", .subResult = 99});
    OpenWindow({"データ引き継ぎ"});
    Enter({"000000000042", "1234567890"});
    Press({"引き継ぐ"});
    Answer("もう一度お試しください", "OK");
    Press({"戻る"});
    EXPECT_TRUE(Sees("データ引き継ぎ＆データ連携"));
    EXPECT_EQ(OwnId(), 0);
}

} // namespace
} // namespace game
