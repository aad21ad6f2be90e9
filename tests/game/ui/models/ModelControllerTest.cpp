/*
 * Presses and drags over a hit box and checks the taps told and the turning of the target model.
 * The controller is spawned afresh for each test, and its taps are written to the trace. A
 * separate test dresses a model's pieces with a material chosen by quality.
 */
#include "game/ui/models/ModelController.h"
#include "engine/graphics/Material.h"
#include "engine/ui/Image.h"
#include "game/ui/models/MainModelUtil.h"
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
    // These three each break one condition: outside the box, held too long, and moved along the
    // live axis.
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
    // One pixel to the left turns the model by one degree.
    EXPECT_NEAR(Yaw(), 20, 0.01);
    StepSeconds(5);
    EXPECT_NEAR(Yaw(), 20 + 90, 0.1); // 10 degrees a frame, less a tenth each time
}

TEST_F(ModelDisplay, AKnownQualityDressesThePiecesThatAreShown)
{
    Object& model = SpawnXml(R"(<MainModelUtil name="Model" materialList="ui/Grey">
        <Image name="Body"/><Image name="Cape" active="false"/></MainModelUtil>)");
    const MainModelUtil& looks = model.At<MainModelUtil>();
    looks.SetVisual(model, 1);
    // Neither 1, beyond the single material listed, nor -1 may change anything.
    looks.SetVisual(model, -1);
    EXPECT_FALSE(model.At<Image>("Body").material);
    looks.SetVisual(model, 0);
    EXPECT_EQ(model.At<Image>("Body").material, looks.materialList.at(0));
    // The hidden piece is passed over and keeps no material.
    EXPECT_FALSE(model.At<Image>("Cape").material);
}

} // namespace
} // namespace game
