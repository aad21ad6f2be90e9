/*
 * Checks that a picture's pixels have gone to the graphics driver, and left main memory, by the
 * time whatever shows it appears. The fixture makes the preloader the service that prepares loads,
 * and adds a one-pixel picture, its sprite and two scenes. The tests load a scene, a template or
 * the bare texture, step frames and then read the surface: a known width with no pixels left means
 * that the picture was handed over.
 */
#include "engine/render/PicturePreloader.h"

#include "engine/base/Service.h"
#include "engine/graphics/Surface.h"
#include "engine/graphics/Texture.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

struct Preloading : Stage {
    void SetUp() override
    {
        SetService<Preparer, PicturePreloader>();
        Resources::AddFile("Red.png", AsText(EncodePng({1, 1, {255, 0, 0, 255}})));
        Resources::AddFile("Red.sprite", "<sprite texture='Red' width='1' height='1'/>");
        Resources::AddFile("Scene/Red.xml", "<UiRoot name='Root'><Image name='Red' inset='0' sprite='Red'/></UiRoot>");
        Resources::AddFile("Scene/Empty.xml", "<Object name='Empty'/>");
    }

    void Enter(const std::string& scene)
    {
        Scenes::Load(scene);
        StepUntil([&] { return Scenes::ActiveName() == scene; });
    }
};

} // namespace

TEST_F(Preloading, TheDriverHasAScenesPicturesWhenItComesAndTheyGoWithIt)
{
    Enter("Red");

    // Held weakly, so that the test does not itself keep the surface alive and can see it go at
    // the end.
    const std::weak_ptr<Surface> surface = Resources::Load<Texture>("Red")->GetSurface().weak_from_this();
    EXPECT_EQ(surface.lock()->bitmap.width, 1);
    EXPECT_THAT(surface.lock()->bitmap.pixels, testing::IsEmpty());
    // The shown scene still uses the picture, so this must leave it drawable.
    Resources::ReleaseUnused();
    EXPECT_THAT(Service<Renderer>().CaptureScreen().At(10, 10), testing::ElementsAre(255, 0, 0, 255));

    Enter("Empty");
    Resources::ReleaseUnused();
    EXPECT_TRUE(surface.expired());
}

TEST_F(Preloading, ATemplateThatIsLoadedOverFramesComesWhenTheDriverHasItsPictures)
{
    std::shared_ptr<Template> loaded;
    Resources::LoadLater<Template>("Scene/Red", [&](std::shared_ptr<Template> found) { loaded = std::move(found); });
    StepUntil([&] { return loaded != nullptr; });

    const Surface& surface = Resources::Load<Texture>("Red")->GetSurface();
    EXPECT_EQ(surface.bitmap.width, 1);
    EXPECT_THAT(surface.bitmap.pixels, testing::IsEmpty());
}

TEST_F(Preloading, TheDriverSoonHasAPictureThatIsLoadedLater)
{
    const std::shared_ptr<Texture> red = Resources::Load<Texture>("Red");
    const Surface& surface = red->GetSurface();
    // Loading the texture alone does not tell its size yet; that comes with later frames.
    EXPECT_EQ(surface.bitmap.width, 0);
    StepUntil([&] { return surface.bitmap.width == 1 && surface.bitmap.pixels.empty(); });
}

} // namespace engine
