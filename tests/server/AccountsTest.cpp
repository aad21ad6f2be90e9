/*
 * Checks how accounts are created, named, moved to another device and linked to a second one.
 * Moving and linking take two steps: redeeming a code gives the new device a login key, and an
 * activation makes the change final. The tests log in from both devices between and after these
 * steps to see which one the server still accepts. Answers are lists whose first element is a
 * result number, where 0 means success in most of these calls.
 */
#include "server/base/Crypto.h"
#include "server/base/Files.h"
#include "tests/support/ServerDevice.h"

namespace server {
namespace {

using testing::HasSubstr;
using testing::Not;

class ServerAccounts : public Playing {
protected:
    // A new device that has entered the code, but not yet sent the activation.
    Device Redeem(const std::string& path, const Value& code)
    {
        Device other(server);
        other.playerId = device.playerId;
        // The second element of the answer is the new login key. The code must be valid, since a
        // refusal consists of the result number alone.
        other.loginKey = other.Ask(path, List(device.playerId, code))[1];
        return other;
    }

    const Value activation = List("Phone+OS", 2, "");
};

TEST_F(ServerAccounts, ANewPlayerGivesANameAndGoesOnInTheTutorial)
{
    // These are positions in the login answer, whose length is checked as well so that a shifted
    // field is noticed.
    constexpr size_t Name = 11, MustAgree = 20, TutorialStep = 21;
    Value login = device.Login();
    EXPECT_EQ(login.Size(), 27u);
    EXPECT_EQ(login[MustAgree], true);
    EXPECT_EQ(login[TutorialStep], 50);

    Ask("/agreement/agree");
    // Refused are an empty name, one of nine characters, a forbidden word and a byte that is not
    // valid UTF-8. Eight characters are still accepted below.
    for (const char* name : {"", "あいうえおかきくけ", "NGワード", "\xff"})
        EXPECT_EQ(Ask("/profile/setName", List(name)), List(12)) << name;
    for (const char* name : {"必殺技", "(>_<)", "KING", "あいうえおかきく"})
        EXPECT_EQ(Ask("/profile/setName", List(name)), List(0)) << name;
    EXPECT_EQ(Ask("/tutorial/set", List(60)), List(60));
    // The tutorial does not go backwards: setting 50 after 60 answers with 60.
    EXPECT_EQ(Ask("/tutorial/set", List(50)), List(60));

    login = device.Login();
    EXPECT_EQ(login[Name], "あいうえおかきく");
    EXPECT_EQ(login[MustAgree], false);
    EXPECT_EQ(login[TutorialStep], 60);
}

TEST_F(ServerAccounts, AWrongKeyOpensNothing)
{
    // An empty key is tried besides a random one, because it must not pass for a match either.
    for (const std::string& key : {RandomBytes(LoginKeySize), std::string()}) {
        device.loginKey = Binary{key};
        EXPECT_EQ(device.Login(), List(1));
        EXPECT_EQ(ErrorOf(device.Send("/main/mypage")), ErrorCode::InvalidSession);
    }
}

TEST(ServerPlayers, OutliveTheServerInFilesThatHoldNoSecret)
{
    const TemporaryFolder state;
    // The server is optional so that a second one can take its place over the same folder.
    std::optional<Server> server(Options{.state = state.path});
    Device device(*server);
    device.CreateAccount();
    device.Login();
    // Quotes, slashes, a line break and a backslash test whether the text survives being written
    // to the file and read back.
    device.Ask("/profile/setComment", List("\"引用\" // と\n改行\\"));
    const Value code = device.Ask("/transfer/create")[1];
    const Player before = server->GetPlayer();

    // emplace destroys the running server before it starts the next, which then has to read the
    // player from the folder. The device needs the new address.
    server.emplace(Options{.state = state.path});
    device.url = server->Url();
    EXPECT_TRUE(server->GetPlayer() == before);
    EXPECT_EQ(device.Login()[0], 0);

    const std::string file = ReadFile(state.path / fmt::format("players/{}.json", device.playerId)).value();
    EXPECT_THAT(file, Not(HasSubstr(code.Text())));
    EXPECT_THAT(file, Not(HasSubstr(ToHex(device.loginKey.Bytes()))));
}

TEST_F(ServerAccounts, ATransferMovesTheAccountOnceAndShutsTheOldDeviceOut)
{
    // No code exists yet, so an empty one must not be taken for a match.
    EXPECT_EQ(Device(server).Ask("/transfer/newExecute", List(device.playerId, "")), List(1));
    const Value code = Ask("/transfer/create")[1];
    EXPECT_EQ(Device(server).Ask("/transfer/newExecute", List(device.playerId, "WRONG")), List(1));
    // The device that owns the account cannot move it to itself; this answers 2 and leaves the
    // code usable.
    EXPECT_EQ(Ask("/transfer/existExecute", List(device.playerId, code)), List(2));

    Device next = Redeem("/transfer/newExecute", code);
    EXPECT_EQ(device.Login()[0], 0) << "nothing is lost before the activation";
    // The activation is the point at which the account changes hands: the old session ends, its
    // login answers 13, and the code is spent.
    next.Ask("/transfer/activation", activation);

    EXPECT_EQ(device.Send("/main/mypage").result, Result::SessionDisabled);
    EXPECT_EQ(device.Login(), List(13));
    EXPECT_EQ(next.Login()[9], device.playerId);
    EXPECT_EQ(Device(server).Ask("/transfer/newExecute", List(device.playerId, code)), List(1));
}

TEST_F(ServerAccounts, CodesAndNamesMayBeTypedInSmallLetters)
{
    // The name starts with a full-width letter. The search ignores case for such letters too, but
    // "hills" is not part of the name and finds nothing.
    EXPECT_EQ(Ask("/guild/create", List("Ｓtar Hill★", 1, 5, 8, true))[0], 0);
    const auto finds = [&](const char* name) { return Ask("/guild/findByName", List(name, 0, 20, true))[0].Size(); };
    EXPECT_EQ(finds("ｓTAR hill"), 1u);
    EXPECT_EQ(finds("hills"), 0u);

    std::string code = Ask("/transfer/create")[1].Text();
    std::ranges::transform(code, code.begin(), [](char letter) { return std::tolower(letter); });
    EXPECT_EQ(Redeem("/transfer/newExecute", code).Login()[0], 0);
}

TEST_F(ServerAccounts, AnInterruptedTransferIsFinishedByTheLogin)
{
    Device next = Redeem("/transfer/newExecute", Ask("/transfer/create")[1]);
    // The new device never sent its activation, so its first login completes the transfer and
    // shuts the old device out.
    EXPECT_EQ(next.Login()[0], 0);
    EXPECT_EQ(device.Login(), List(13));
}

TEST_F(ServerAccounts, ATransferThatAnotherHasOvertakenIsRefusedForGood)
{
    const Value code = Ask("/transfer/create")[1];
    // Two devices redeem the same code, and the one that activates first gets the account.
    Device late = Redeem("/transfer/newExecute", code);
    Redeem("/transfer/newExecute", code).Ask("/transfer/activation", activation);
    EXPECT_EQ(late.Login(), List(13)) << "or it would try for ever";
}

TEST_F(ServerAccounts, ALinkAddsOneDeviceAndTheNextLinkReplacesIt)
{
    Value code = Ask("/link/create")[0];
    // An unactivated link is refused with 15 but does not use up the code, which the check below
    // still accepts.
    EXPECT_EQ(Redeem("/link/newExecute", code).Login(), List(15)) << "never activated";
    EXPECT_EQ(Device(server).Ask("/link/newExecuteCheck", List(device.playerId, code)), List(0));
    Device second = Redeem("/link/newExecute", code);
    second.Ask("/link/activate", activation);
    EXPECT_EQ(second.Login()[0], 0);
    EXPECT_EQ(device.Login()[0], 0);

    code = Ask("/link/create")[0];
    // The check now answers 2 instead of 0, because a linked device is already there and would be
    // replaced.
    EXPECT_EQ(Device(server).Ask("/link/newExecuteCheck", List(device.playerId, code)), List(2));
    Redeem("/link/newExecute", code).Ask("/link/activate", activation);
    // The newest link pushes out the earlier one, while the device that made the code stays.
    EXPECT_EQ(second.Login(), List(14));
    EXPECT_EQ(device.Login()[0], 0);
}

TEST_F(ServerAccounts, ALinkedDeviceThatLinksAnotherStays)
{
    Device second = Redeem("/link/newExecute", Ask("/link/create")[0]);
    second.Ask("/link/activate", activation);
    second.Login();
    // The code comes from the second device, so the first is the one to be replaced. Its login and
    // its transfer code in between must change neither that nor the link code.
    const Value code = second.Ask("/link/create")[0];
    device.Login();
    Ask("/transfer/create");
    Redeem("/link/newExecute", code).Ask("/link/activate", activation);
    EXPECT_EQ(second.Login()[0], 0);
    EXPECT_EQ(device.Login(), List(14));
}

} // namespace
} // namespace server
