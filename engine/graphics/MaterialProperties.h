// A material's values by the names that models and effects use for them. A name that a flat figure has no use for
// answers null, which is how code asks whether a material has it.
#pragma once

#include "engine/graphics/Material.h"

namespace engine::MaterialProperties {

// "_Color", "_RimColor", and "_TintColor", which only an additive material has and which is its "_Color".
Color* FindColor(Material& material, std::string_view name);
// "_MainTex".
std::shared_ptr<Texture>* FindTexture(Material& material, std::string_view name);

// By the name of an Effect. An unknown one changes nothing, and answers false.
bool SetShader(Material& material, std::string_view name);
// All values but the main texture.
void CopyLook(const Material& from, Material& to);

} // namespace engine::MaterialProperties
