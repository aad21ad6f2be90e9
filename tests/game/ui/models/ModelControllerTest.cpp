#include "game/ui/models/ModelController.h"
#include "tests/support/Game.h"

namespace game {
namespace {

class ModelDisplay : public BareGame {
public:
    void SetUp() override
    {
        BareGame::SetUp();
        controller = SpawnXml(R"(<ModelController name="View" targetModel="Model" vecSwipeVal="1 0">
            <FlatHitBox name="Area" w="400" h="400"/><Object name="Model"/></ModelController>)",
            &Ui())
                         .At<ModelController>();
        controller->eventTap.Add([this] { trace += "tap "; });
    }

    float Yaw() const { return controller->targetModel->Degrees().y; }

    Ref<ModelController> controller;
};

TEST_F(ModelDisplay, TellsOnlyAShortStillPressOverItsBox)
{
    const Object& area = controller->At("Area");
    TapAt({10, 10});
    Hold(area, 0.6);
    Drag(area, {30, 0}, 2, true);
    EXPECT_EQ(trace, "");

    Tap(area);
    Drag(area, {0, 30}, 2, true); // along the axis that is switched off
    EXPECT_EQ(trace, "tap tap ");
}

TEST_F(ModelDisplay, TurnsWithTheFingerAndCoastsToRest)
{
    Drag(controller->At("Area"), {-20, 0}, 2, true);
    EXPECT_NEAR(Yaw(), 20, 0.01);
    StepSeconds(5);
    EXPECT_NEAR(Yaw(), 20 + 90, 0.1); // 10 degrees a frame, less a tenth each time
}

} // namespace
} // namespace game
