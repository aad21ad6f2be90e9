// A quest's result, and the windows that rewards open.
#include "game/growth/duplicate/SummonAutoGrowWindow.h"
#include "game/growth/duplicate/UnitAutoGrowWindow.h"
#include "game/result/windows/RankUpWindow.h"
#include "game/result/windows/RareDropStaging.h"
#include "tests/game/result/SampleResult.h"
#include "tests/support/MainScene.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// The staging gets eight seconds of the world's time, so the picture shows its later state.
Task CoLetItPlay()
{
    co_await Seconds(8);
}

void ShowResult()
{
    // The result is left before the page opens, by the function that supplies its parameter.
    ShowPage(SubPage::QuestResult, [] {
        LeavePlainResult();
        return PageParam();
    });
    StepThrough(CoLetItPlay());
}

// The coroutine and its arguments are template arguments, so each use is a plain function that
// fits the `show` pointer without a capture. They must therefore be compile-time constants, the
// growth parameters included.
template <auto CoShow, auto... arguments>
void ShowWindow()
{
    ShowPage(BLANK_PAGE);
    // Run only starts the coroutine on the hub. The steps after it wait a fixed time, so the
    // window need not be closed for the sample to finish.
    MainScene::Hub().Run(CoShow(MainScene::Hub(), arguments...));
    StepThrough(CoLetItPlay());
}

const Showcase result("Prefab/Page/QuestResult", ShowResult);
const Showcase rankUp("Prefab/Main/Common/Window/RankUPWindow", ShowWindow<RankUpWindow::CoShow, 24, 25>);
const Showcase rareDrop(
    "Prefab/Main/Common/Window/RareDropWindow", ShowWindow<RareDropStaging::CoReveal, KindParam::Category::Summon, 27>);
const Showcase unitGrowth("Prefab/Main/Common/Window/UnitAutoGrowWindow",
    ShowWindow<UnitAutoGrowWindow::CoShow, UnitGrowParam{2, 4, 0, 99, 0, 20}, false>);
const Showcase summonGrowth("Prefab/Main/Common/Window/SummonAutoGrowWindow",
    ShowWindow<SummonAutoGrowWindow::CoShow, SummonGrowParam{39, 0, 1, 2}, false>);

} // namespace
} // namespace gallery
