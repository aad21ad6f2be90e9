#include "tests/support/Road.h"

#include "engine/scene/Scenes.h"
#include "game/core/model/Param.h"
#include "game/core/state/Save.h"
#include "game/ui/framework/TutorialSteps.h"
#include "server/player/Player.h"
#include "tests/support/MainScene.h"

namespace game {
namespace {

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
        AwaitScene("DownloadAssetBundle");
        StepUntil([&] { return Sees("%") || Scenes::ActiveName() == "Main"; });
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
}

} // namespace
} // namespace game
