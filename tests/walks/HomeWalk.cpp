#include "tests/support/Road.h"

#include "engine/input/Input.h"
#include "game/core/model/Param.h"
#include "game/ui/framework/TutorialSteps.h"
#include "server/player/Player.h"
#include "tests/support/MainScene.h"

namespace game {
namespace {

constexpr const char* HOME_BUTTONS[] = {"Notice", "Present", "Achievement", "Chat", "Exchange", "Ranking",
    "PartnerSelect", "Union", "Expedition", "Event", "Labyrinth", "Quest", "Rank", "Ap", "Diamonds", "UnitButton",
    "ItemButton", "GachaButton", "ShopButton", "MenuButton"};

class PlayerWalk : public Road {
protected:
    void AgreeToTheTerms()
    {
        Answer("同意が必要です", "利用規約を読む", "agreement");
        Answer("第1条", "閉じる", "terms");
        TapText("同意する");
    }

    void Download()
    {
        AcceptDownload("download-question");
        StepUntil([&] { return Sees("ダウンロード中"); });
        StepSeconds(1);
        Shot("download");
        AwaitScene("Main", 600);
    }

    void GiveAName()
    {
        AwaitText("きみの名前を");
        TapNamed("InputField");
        Type("ホタル");
        Answer("ホタル", "OK", "name");
        Answer("これからよろしくね", "OK", "greeting");
    }

    void AwaitHome()
    {
        StepUntil([] { return MainScene::FindHub() && MainScene::Pages().GetCurrentPage(); });
        Settle();
        EXPECT_EQ(MainScene::Pages().GetCurrentPageId(), SubPage::MypageHome);
        EXPECT_EQ(Model().tutorialId, TutorialStep::FINISHED);
        EXPECT_EQ(Model().userInfo.name, "ホタル");
        EXPECT_EQ(Model().StockUnitListCount(), std::ssize(server.GetPlayer().units)) << "the tutorial's are left";
    }

    // Each must show something new, and leave a way back.
    void TryEveryHomeButton()
    {
        for (const std::string button : HOME_BUTTONS) {
            SCOPED_TRACE(button);
            TapNamed(button);
            Settle();
            Shot(button);
            EXPECT_FALSE(IsAtHome());
            ReturnHome();
        }
    }

    bool IsAtHome() const
    {
        return MainScene::Pages().GetCurrentPageId() == SubPage::MypageHome && CanTap(MainScene::Page().At("Quest"));
    }

    // The back key closes a window; a page has a button.
    void ReturnHome()
    {
        Input::PressKey(Key::Back);
        Settle();
        if (MainScene::Pages().GetCurrentPageId() != SubPage::MypageHome)
            TapNamed("Back");
        Settle();
        ASSERT_TRUE(IsAtHome()) << TextsOnShow();
    }
};

TEST_F(PlayerWalk, Home)
{
    AwaitTitle();
    Shot("title");
    TapStart();
    AgreeToTheTerms();
    Download();
    GiveAName();
    AwaitHome();
    Shot("home");

    Restart();
    server.ForgetRequests();
    AwaitScene("Title");
    StepSeconds(1);
    TapNamed("ScreenButton");
    AwaitText("タップしてスタート", 0.2);
    Shot("title-again");
    TapNamed("ScreenButton");
    AwaitHome();
    Shot("home-again");
    TryEveryHomeButton();
}

} // namespace
} // namespace game
