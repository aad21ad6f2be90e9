/*
 * Checks how a figure made of several graphics is listed, measured and given materials of its own.
 * Both tests use one small model, in which the particles and the disabled image are far larger
 * than the body, so that counting either would show in the bounds.
 */
#include "engine/ui/Figure.h"

#include "engine/graphics/MaterialProperties.h"
#include "engine/graphics/Texture.h"
#include "engine/ui/Graphic.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

class Figures : public Stage {
public:
    Object& model = SpawnXml(R"(<Object name="Model" x="10" scale="2">
        <Particles name="Aura" w="90" h="90"/>
        <Object name="Hips" y="1"><Image name="Body" w="2" h="2" material="ui/Grey"/></Object>
        <Image name="Head" y="3" z="1" w="1" h="2" material="ui/Grey"/>
        <Image name="Off" w="90" h="90" enabled="false"/></Object>)");
};

TEST_F(Figures, ListTheirBodyFirstAndAreBoundedByIt)
{
    for (const Graphic* piece : Figure::Pieces(model))
        trace += piece->Host().name + " ";
    EXPECT_EQ(trace, "Body Head Off Aura ");
    // The scale of 2 makes Body reach from 8 to 12 across and 0 to 4 up, and Head from 4 to 8 up.
    // Head's z stays 1.
    EXPECT_EQ(Figure::BoundsOf(model).min, Vec3(8, 0, 0));
    EXPECT_EQ(Figure::BoundsOf(model).max, Vec3(12, 8, 1));
}

TEST_F(Figures, APieceGetsAMaterialOfItsOwnOnlyWhenAskedAndOnlyOnce)
{
    using namespace MaterialProperties;
    const Material& shared = *model.At<Graphic>("Head").material;
    Material& own = Figure::OwnMaterial(model.At<Graphic>("Body"));
    EXPECT_EQ(&Figure::OwnMaterial(model.At<Graphic>("Body")), &own);

    EXPECT_FALSE(SetShader(own, "Unknown"));
    EXPECT_FALSE(FindColor(own, "_TintColor"));
    // _TintColor can be found only once this shader is set, so the pointers below must not be used
    // before it.
    SetShader(own, "Additive");
    *FindColor(own, "_TintColor") = Color::Black();
    *FindTexture(own, "_MainTex") = Texture::FromPixels("own", {1, 1, {0, 0, 0, 0}});
    EXPECT_EQ(shared.color, Color::White());

    // The look goes from the first material to the second: effect and colour are shared's again,
    // and a texture remains.
    CopyLook(shared, own);
    EXPECT_EQ(own.effect, Effect::Grey);
    EXPECT_EQ(own.color, Color::White());
    EXPECT_TRUE(own.texture);
}

} // namespace
} // namespace engine
