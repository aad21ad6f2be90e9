// Changes the look of a whole tree of objects, such as a figure that the interface shows.
#pragma once

#include "game/Prelude.h"

namespace engine {
class Material;
}

namespace game::Utils {

constexpr Color UNIT_MODEL_COLOR = Color::Rgb(0xFFEBE1); // warmer skin
constexpr Color SUMMON_MODEL_COLOR = Color::White();

// Tints the pieces whose objects are active; each keeps its own alpha.
void SetUIModelColor(Object& model, Color color);
void SetUIUnitModelColor(Object& model);
void SetUISummonModelColor(Object& model);
// Those pieces get materials of their own for it.
void SetUIModelRimColor(Object& model, Color color);

void SetUIMaterialColor(Material& material, Color color);
void SetUIUnitMaterialColor(Material& material);
void SetUISummonMaterialColor(Material& material);

// These reach hidden objects too.
void GrayChildren(Object& root, const std::shared_ptr<Material>& material);
void SetLayerChildren(Object& root, std::string_view layerName); // raises for a name that is no layer
void RemoveMaterial(Object& root); // lets go of every picture below

} // namespace game::Utils
