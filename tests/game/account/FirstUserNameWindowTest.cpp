/*
 * Takes a new player's name through the window: cleaned as it is typed, checked on the device,
 * sent to the test server and then greeted. Every test begins with the window open, and "done"
 * reaches the trace only when it has finished.
 */
#include "game/account/FirstUserNameWindow.h"

#include "engine/controls/InputField.h"
#include "game/core/state/Param.h"
#include "game/data/records/player/AutoNameData.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Indicator.h"
#include "server/player/Player.h"
#include "tests/support/Online.h"

namespace game {
namespace {

class FirstName : public OnlineGame {
protected:
    void SetUp() override
    {
        OnlineGame::SetUp();
        window = Spawn<FirstUserNameWindow>(FirstUserNameWindow::SHARED.path, &Ui());
        window->Open([this] { trace += "done"; });
        Settle();
    }

    // Empties the field first, so that names don't join up, and keeps what it holds before OK,
    // when the cleaning is done but nothing is sent.
    void Offer(const std::string& name)
    {
        Field().SetText("");
        TapNamed("InputField");
        Type(name);
        seen = Field().GetText();
        TapNamed("OkButton");
        Settle();
    }

    // Leaves a single name in the table, so おまかせ can suggest no other.
    void SetCandidate(const std::string& name)
    {
        AutoNameData candidate;
        candidate.name = name;
        SetTable(&AutoNameData::id, {candidate});
    }

    InputField& Field() { return window->At<InputField>("InputField"); }

    Ref<FirstUserNameWindow> window;
    std::string seen; // before OK
};

TEST_F(FirstName, IsCleanedSentAndGreeted)
{
    Offer("あい😀うえおかきくけこ");
    // The emoji is taken out before the cut to eight, so it costs no letter: く is still in.
    EXPECT_EQ(seen, "あいうえおかきく");
    EXPECT_EQ(server.GetPlayer().name, seen);
    EXPECT_EQ(Model().userInfo.name, "あいうえおかきく");
    EXPECT_EQ(server.Requests("/tutorial/set").at(0).request.body, server::List(60));
    EXPECT_TRUE(Sees("っていうんだね"));
    // The name is stored by now, but the caller hears nothing until the greeting is confirmed with
    // a second OK.
    EXPECT_EQ(trace, "");

    TapNamed("OkButton");
    Settle();
    EXPECT_EQ(trace, "done");
    EXPECT_FALSE(Sees("っていうんだね"));
}

TEST_F(FirstName, WhatTheDeviceRefusesIsNotSent)
{
    // Blanks alone, markup, and nine letters. They come in through おまかせ because typing would cut
    // the last one to eight.
    const std::pair<const char*, const char*> cases[] = {
        {"　 ", "名前を入力して下さい"},
        {"<b>a</b>", "その名前は使用できません"},
        {"あいうえおかきくけ", "８文字以内"},
    };
    for (const auto& [name, objection] : cases) {
        SetCandidate(name);
        TapText("おまかせ");
        TapNamed("OkButton");
        Settle();
        EXPECT_TRUE(Sees(objection)) << name;
        TapNamed("Button1");
    }
    // With no names to suggest, the button must do no harm.
    SetTable(&AutoNameData::id, {});
    TapText("おまかせ");
    // Covers all the cases above: not one request has gone out.
    EXPECT_THAT(server.Paths(), testing::IsEmpty());
}

TEST_F(FirstName, AfterAnyRefusalThePlayerMayTryAgain)
{
    Offer("NGワード");
    EXPECT_TRUE(Sees("不適切な文言"));
    EXPECT_EQ(Field().GetText(), "NGワード");
    TapNamed("Button1");

    // Fails one request only, so the same name goes through at the next OK.
    server.Fail({.path = "/profile/setName", .subResult = 42});
    Offer("ホタル");
    // A waiting sign left over after the failure would stand in the player's way.
    EXPECT_FALSE(GlobalUI::Get().indicator->IsActive());
    EXPECT_FALSE(Sees("っていうんだね"));
    EXPECT_TRUE(Sees("エラー番号:42"));
    TapNamed("Button1");

    TapNamed("OkButton");
    Settle();
    EXPECT_TRUE(Sees("っていうんだね"));
}

} // namespace
} // namespace game
