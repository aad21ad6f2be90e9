/*
 * Drives account creation, login, transfer and link through the client's API against the test
 * server, and checks what ends up in the shared saveLogin and saveLink. Calls that stop at a
 * dialog are begun without waiting: the test plants a fault, starts the call, answers the dialog
 * and then collects the result. Tests that need a second player log in as that player first, take
 * a code and wipe the identity. Where a change has to outlive the process, the identity is looked
 * at again after Restart.
 */
#include "engine/io/Files.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveLogin.h"
#include "game/net/messages/account/LoginMessages.h"
#include "game/net/messages/account/TransferMessages.h"
#include "tests/game/net/api/ApiFixture.h"

namespace game {
namespace {

using server::Binary;
using server::Damage;
using server::List;
using testing::ElementsAre;

struct ApiAccount : ApiFixture {
    static SaveLogin& Identity() { return Share::Get().saveLogin; }
    static SaveLink& LinkState() { return Share::Get().saveLink; }

    void ExpectLoginToFail(const std::string& words)
    {
        // Begun, not awaited: the task cannot end before the dialog is answered, so waiting here
        // would block the press that ends it.
        const auto login = Begin(Api().CoLogin(true));
        AwaitDialog(words);
        Press(1);
        EXPECT_FALSE(ResultOf(login));
    }

    // Another player issues a code; then this device is a new one again.
    template <class Issue>
    AccountCode CodeOfAnotherPlayer()
    {
        LogIn();
        // The user id has to be copied while this player is still logged in, since Clear wipes it.
        const AccountCode issued{Identity().publicUserId, Ask(Issue{})->code};
        Identity().Clear();
        // The cleared identity is filed before the restart, or the restarted game could find the
        // issuing player on the disk again.
        Share::Get().FileSaveLogin();
        Restart();
        return issued;
    }

    Signal<int> Transfer(const AccountCode& issued)
    {
        Signal<int> result;
        Api().Transfer(issued.userId, issued.code, result);
        return result;
    }

    Signal<int> Link(const AccountCode& issued)
    {
        Signal<int> result;
        Api().Link(issued.userId, issued.code, result);
        return result;
    }

    // The game is killed while the server never hears this request.
    void DieAt(const std::string& path, const std::function<void()>& begin)
    {
        server.Fail({.path = path, .damage = Damage::NoAnswer});
        begin();
        // Waiting for the request to show up lets the client finish all it does before sending; an
        // earlier restart would cut those steps off too.
        StepUntil([&] { return !server.Requests(path).empty(); });
        Restart();
    }
};

TEST_F(ApiAccount, ANewAccountLogsInAgainAfterARestart)
{
    ASSERT_TRUE(Await(Api().CoCreateAccount()));
    // Creation runs straight on into a login, hence the second createSession after the activation.
    EXPECT_THAT(server.Paths(),
        ElementsAre(
            "/initial/createSession", "/initial/create", "/initial/activate", "/initial/createSession", "/main/login"));
    Await(Api().CoSendTutorialID(240, true));
    Restart();
    // With false the reply is kept in RecvLogin() but not applied; with true it also reaches the
    // Model, so 240 appears there after the second login.
    ASSERT_TRUE(Await(Api().CoLogin(false)));
    EXPECT_EQ(Api().RecvLogin()->tutorialId, 240);
    EXPECT_NE(Model().tutorialId, 240);
    ASSERT_TRUE(Await(Api().CoLogin(true)));
    EXPECT_EQ(Model().tutorialId, 240);
}

TEST_F(ApiAccount, HalfAnIdentityIsNotStored)
{
    // An id of 5 with a key of five characters, then a good 32-character key with the id 0:
    // neither half may be kept without the other.
    for (const server::Value& body : {List(5, Binary{"short"}), List(0, Binary{std::string(32, 'k')})}) {
        server.Fail({.path = "/initial/createSession"}); // harmless; the next would match this path too
        server.Fail({.path = "/initial/create", .body = body});
        const auto created = Begin(Api().CoCreateAccount());
        AwaitDialog("エラー番号:2097159");
        Press(1);
        EXPECT_FALSE(ResultOf(created));
        EXPECT_EQ(Identity().publicUserId, 0);
        EXPECT_EQ(Identity().loginKey, LoginKey());
    }
}

TEST_F(ApiAccount, ARefusedLoginSaysWhy)
{
    LogIn();
    const std::pair<server::Fault, std::string> cases[] = {
        {{.path = "createSession", .damage = Damage::NoHeaders}, "エラー番号:2097153"},
        {{.path = "login", .body = List(13)}, "データ引き継ぎが完了しているため"},
        {{.path = "login", .body = List(14)}, "別のモバイル端末とデータ連携"},
        {{.path = "login", .body = List(9)}, "ログインに失敗しました\n(エラー番号:9)"},
        {{.path = "login", .body = List(15)}, "連携が中断されました"},
    };
    for (const auto& [fault, words] : cases) {
        server.Fail(fault);
        ExpectLoginToFail(words);
    }
    // AwaitTitle accepts exactly one load, so the five refusals together may have led to the title
    // just once.
    AwaitTitle();
    EXPECT_TRUE(LinkState().isReturnNewUser);
}

TEST_F(ApiAccount, ATransferBringsTheAccountToANewDevice)
{
    const AccountCode issued = CodeOfAnotherPlayer<SendTransferCreate>();
    EXPECT_EQ(ResultOf(Transfer({issued.userId, "wrong"})), 1);
    // This reply arrives but its key is too short. The same code is used again below, so the
    // failed try must leave it usable.
    server.Fail({.path = "newExecute", .body = List(0, Binary{"short"})});
    EXPECT_EQ(ResultOf(Transfer(issued)), 4);
    EXPECT_EQ(Identity().transferUserId, 0);

    // Stands for progress of the old account; a successful transfer has to reset it.
    Share::Get().save.questItemId = 7;
    EXPECT_EQ(ResultOf(Transfer(issued)), 0);
    EXPECT_EQ(Share::Get().save.questItemId, 0);
    Restart();
    EXPECT_EQ(Identity().publicUserId, issued.userId);
    EXPECT_TRUE(Await(Api().CoLogin(true)));
}

TEST_F(ApiAccount, NeitherTransferNorLinkIsActivatedUntilItsKeyIsOnTheDisk)
{
    // Both codes are fetched before the disk fills up, because fetching one files the save itself.
    const AccountCode transfer = CodeOfAnotherPlayer<SendTransferCreate>(),
                      link = CodeOfAnotherPlayer<SendLinkCreate>();
    Files::SimulateFullDisk(true);
    for (const bool isLink : {false, true}) {
        const auto result = isLink ? Link(link) : Transfer(transfer);
        StepUntil([&] { return Sees("保存できませんでした"); });
        TapText("OK");
        EXPECT_EQ(ResultOf(result), 4);
    }
    TakeErrors();
    // The shortened path covers both "/transfer/activation" and "/link/activate".
    EXPECT_THAT(server.Requests("/activat"), testing::IsEmpty());
    EXPECT_EQ(Identity().transferUserId, 0);
}

TEST_F(ApiAccount, TheNextLoginFinishesAnInterruptedTransfer)
{
    const AccountCode issued = CodeOfAnotherPlayer<SendTransferCreate>();
    LogIn();
    const int64_t ownId = Identity().publicUserId;
    DieAt("/transfer/activation", [&] { Transfer(issued); });

    // Code 9 settles nothing about the transfer, so the own id and the waiting transfer id must
    // both survive for the next login.
    server.Fail({.path = "login", .body = List(9)});
    ExpectLoginToFail("ログインに失敗しました");
    EXPECT_EQ(std::tie(Identity().publicUserId, Identity().transferUserId), std::tie(ownId, issued.userId));

    EXPECT_TRUE(Await(Api().CoLogin(true)));
    EXPECT_EQ(Identity().publicUserId, issued.userId);
    EXPECT_EQ(Identity().transferUserId, 0);
}

TEST_F(ApiAccount, AFailedTransferLeavesTheOwnAccount)
{
    LogIn();
    // With a transfer pending, refusal 13 concerns that transfer: the message differs from the one
    // for a player whose own data has moved away, and the next login uses the own account.
    Identity().transferUserId = 5;
    server.Fail({.path = "login", .body = List(13)});
    ExpectLoginToFail("エラー番号:130");
    EXPECT_TRUE(Await(Api().CoLogin(true)));
}

TEST_F(ApiAccount, ALinkAsksBeforeItDisplacesAnotherPhone)
{
    const AccountCode issued = CodeOfAnotherPlayer<SendLinkCreate>();
    EXPECT_EQ(ResultOf(Link({issued.userId, "wrong"})), 1);
    // Closing and button 1 both give up with 2; button 2 goes on and ends with 0. It comes last
    // because it really changes the identity.
    for (const auto& [button, expected] : {std::pair{1, 2}, {0, 2}, {2, 0}}) {
        server.ForgetRequests();
        server.Fail({.path = "Check", .body = List(2)});
        const auto result = Link(issued);
        AwaitDialog("既に連携済みのモバイル端末があります");
        Press(button);
        EXPECT_EQ(ResultOf(result), expected);
        // After a refusal nothing but the check itself may have been sent; going on needs further
        // requests.
        EXPECT_EQ(server.Paths().size() > 1, expected == 0);
    }
    Restart();
    EXPECT_EQ(Identity().publicUserId, issued.userId);
    EXPECT_FALSE(LinkState().isSendingActivate || LinkState().linkUserId != 0);
}

TEST_F(ApiAccount, AnInterruptedLinkIsTakenBack)
{
    const AccountCode issued = CodeOfAnotherPlayer<SendLinkCreate>();
    LogIn();
    const int64_t ownId = Identity().publicUserId;
    DieAt("/link/activate", [&] { Link(issued); });
    EXPECT_TRUE(LinkState().isSendingActivate);

    // Unlike a transfer, a link cut off at its activation is not completed later: the reset drops
    // it and the own id stays.
    Api().Run(Api().CoResetLink());
    AwaitDialog("連携が中断されました");
    Press(0);
    AwaitTitle();
    Restart();
    EXPECT_FALSE(LinkState().isSendingActivate || LinkState().linkUserId != 0);
    EXPECT_EQ(Identity().publicUserId, ownId);
}

} // namespace
} // namespace game
