/*
 * Binds a status row to several indices and records which of its three panels is active
 * afterwards.
 */
#include "game/ui/lists/InfiniteScrollItemBase.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

using StatusRows = Stage;

TEST_F(StatusRows, ShowThePanelOfTheirIndexAndTheSkillsForAnyOther)
{
    for (const int index : {0, 1, 2, 7, -1}) {
        // Equipment starts hidden and the other two shown, so the row must both show and hide
        // panels to leave a single name per index.
        Object& row = SpawnXml(R"(<MainScrollStatusNode name="Row">
            <Object name="NodeStatus"/><Object name="NodeEquipment" active="false"/><Object name="NodeSkill"/>
            </MainScrollStatusNode>)");
        row.Add<InfiniteScrollItemBase>().Init(index);
        Step();
        for (const std::string panel : {"Status", "Equipment", "Skill"})
            trace += row.At("Node" + panel).IsActive() ? panel + " " : "";
    }
    EXPECT_EQ(trace, "Status Equipment Skill Skill Skill ");
}

} // namespace
} // namespace game
