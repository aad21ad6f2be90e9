/*
 * Checks the helpers that put pictures, tints and cameras on screen, using objects made on the
 * Stage fixture. Loading is driven by hand through a kept callback, while colours, materials and
 * viewports are compared with figures worked out beforehand.
 */
#include "tests/support/Stage.h"

#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/ui/Image.h"
#include "game/assets/AssetImages.h"
#include "game/core/utils/ScreenGeometry.h"
#include "game/ui/models/ModelLooks.h"

namespace game {
namespace {

using Presentation = Stage;

TEST_F(Presentation, AnImageIsInvisibleUntilItsPictureHasComeAndMayGoBefore)
{
    AtlasAccessor::CallbackObject deliver;
    auto load = [&](int, AtlasAccessor::CallbackObject callback) { deliver = callback; };
    Image& image = NewObject("Icon").Add<Image>();

    Utils::SetAssetImage(load, image, 1);
    EXPECT_EQ(image.color, Color::Clear());
    deliver({});
    EXPECT_EQ(image.color, Color::White());

    // Kept before the second request overwrites deliver. That request brings its own callback, so
    // the image stays clear when its picture comes, and the outdated delivery must not turn it
    // white either.
    const AtlasAccessor::CallbackObject outdated = deliver;
    Utils::SetAssetImage(load, image, 1, [&] { trace += "handed over"; });
    outdated({});
    deliver({});
    EXPECT_EQ(image.color, Color::Clear());
    Destroy(image.Host());
    Step();
    deliver({});
    EXPECT_EQ(trace, "handed over");
}

TEST_F(Presentation, ATintKeepsAlphaAndPassesOverHiddenPieces)
{
    Object& model = SpawnXml("<Image name='Body'><Image name='Cape' active='false'/></Image>");
    model.At<Image>().tint.a = 0.5f;
    Utils::SetUIUnitModelColor(model);
    EXPECT_EQ(model.At<Image>().tint, Color::Rgb(0xFFEBE1, 0.5f));
    EXPECT_EQ(model.At<Image>("Cape").tint, Color::White());
}

TEST_F(Presentation, ARimColourLeavesASharedMaterialAlone)
{
    const auto shared = std::make_shared<Material>();
    shared->effect = Effect::Grey;
    Image& piece = NewObject("Body").Add<Image>();
    piece.material = shared;
    Utils::SetUIModelRimColor(piece.Host(), Color::White());
    // The piece gets a material of its own, which carries over the effect.
    EXPECT_EQ(std::tuple(piece.material->rimColor, piece.material->effect), std::tuple(Color::White(), Effect::Grey));
    EXPECT_EQ(shared->rimColor, Color::Clear());
}

TEST_F(Presentation, AFlatCameraShowsAPointWhereThePerspectiveOneSeesIt)
{
    Camera& perspective = NewObject("Field").Add<Camera>();
    perspective.lens = Camera::Lens::Perspective;
    perspective.fieldOfView = 90;
    Camera& flat = NewObject("Overlay").Add<Camera>();
    flat.lens = Camera::Lens::Flat;
    flat.heightSeen = 20;
    // At depth 4 a 90 degree view reaches 4 up, so a height of 2 is halfway to the edge; the flat
    // camera reaches 10 up, which puts halfway at 5.
    const Vec3 halfWayUp = Utils::Point2d({0, 2, 4}, perspective, flat);
    EXPECT_LT(glm::distance(halfWayUp, Vec3(0, 5, 0)), 0.001f);
}

TEST_F(Presentation, AViewportKeepsItsShapeOnAnyScreen)
{
    const std::pair<Screen, Rect> cases[] = {
        {{640, 1136}, {0, 0, 1, 1}},
        {{1280, 1136}, {0.25f, 0, 0.5f, 1}},
        {{640, 2272}, {0, 0.25f, 1, 0.5f}},
    };
    for (const auto& [screen, viewport] : cases) {
        Service<Screen>() = screen;
        EXPECT_EQ(Utils::GetNowScreenViewPort({0, 0, 1, 1}), viewport);
    }
    // The loop leaves the 640 × 2272 screen in place, twice as tall as the one that is filled
    // whole, so only y is halved.
    EXPECT_EQ(Utils::GetPerResolutionVector({100, 100}), Vec2(100, 50));
}

} // namespace
} // namespace game
