/*
 * Finds and changes a material's values by name, handing out pointers into the material itself,
 * which are good only as long as it lives.
 */
#include "engine/graphics/MaterialProperties.h"

namespace engine::MaterialProperties {

Color* FindColor(Material& material, std::string_view name)
{
    if (name == "_RimColor")
        return &material.rimColor;
    // The answer for "_TintColor" depends on the present effect, so it can change after SetShader.
    return name == "_Color" || (name == "_TintColor" && material.effect == Effect::Additive) ? &material.color
                                                                                             : nullptr;
}

std::shared_ptr<Texture>* FindTexture(Material& material, std::string_view name)
{
    return name == "_MainTex" ? &material.texture : nullptr;
}

bool SetShader(Material& material, std::string_view name)
{
    const std::optional<Effect> effect = ParseEnum<Effect>(name);
    material.effect = effect.value_or(material.effect);
    return effect.has_value();
}

void CopyLook(const Material& from, Material& to)
{
    // Copying the whole material and then putting back the target's name and texture carries over
    // any value added later.
    Material look = from;
    look.name = to.name;
    look.texture = to.texture;
    to = std::move(look);
}

} // namespace engine::MaterialProperties
