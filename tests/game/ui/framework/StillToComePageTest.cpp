#include "engine/graphics/Screen.h"
#include "engine/scene/Resources.h"
#include "game/ui/framework/PageTable.h"
#include "game/ui/framework/UnbuiltPages.h"
#include "tests/support/MainScene.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using StillToComePageTest = MainScene;

TEST_F(StillToComePageTest, NamesThePageAndLeadsBackAndAtLastHome)
{
    Open(SubPage::EvolTree);
    for (const Screen screen : {Screen{1536, 2048}, Screen{1125, 2436}, Screen{}}) {
        Service<Screen>() = screen;
        Step();
        Shot(std::to_string(screen.width));
        EXPECT_TRUE(CanTap(Page().At("Back")));
    }
    EXPECT_TRUE(Sees("エヴォルツリー"));
    EXPECT_TRUE(Sees("準備中"));

    TapNamed("Back");
    Settle();
    EXPECT_EQ(Pages().GetCurrentPageId(), firstPage);

    TapNamed("Back");
    StepUntil([] { return Pages().GetCurrentPageId() == SubPage::MypageHome; });
}

TEST_F(BareGame, EveryPageOfTheTableHasEitherATemplateOrATitleAmongTheUnbuilt)
{
    for (const SubPage id : ValuesOf<SubPage>()) {
        if (!FindPageRow(id))
            continue;
        const bool isBuilt = Resources::ReadFile("Prefab/Page/" + NameOf(id) + ".xml").has_value();
        EXPECT_EQ(isBuilt, TitleOfUnbuiltPage(id).value_or("").empty()) << NameOf(id);
    }
}

} // namespace
} // namespace game
