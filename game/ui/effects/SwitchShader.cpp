/*
 * Keeps the materials of each registered object under a key and writes a chosen look into all of
 * them. Registering comes first, since a switch reaches only what is in `objMatDict` at that
 * moment.
 */
#include "game/ui/effects/SwitchShader.h"

#include "engine/scene/Object.h"
#include "engine/ui/Graphic.h"

namespace game {

REGISTER(SwitchShader)

void SwitchShader::OnStart()
{
    // With no looks at the start, `objList` stays unregistered, even if one is added later.
    if (matList.empty())
        return;
    for (Object* obj : objList)
        AddObj(obj);
}

std::string SwitchShader::AddObj(Object* obj)
{
    if (!obj)
        return "null pointer";
    const std::string key = std::to_string(nextKey++);
    auto& materials = objMatDict[key];
    for (Graphic* piece : obj->AllBelow<Graphic>(Hidden::Skipped)) {
        // A copy keeps the switch away from others that share the old material. One registered
        // before is used again, so it may stand under two keys.
        if (!IsRegistered(piece->material))
            piece->material = std::make_shared<Material>(piece->material ? *piece->material : Material{});
        materials.push_back(piece->material);
    }
    return key;
}

bool SwitchShader::IsRegistered(const std::shared_ptr<Material>& material) const
{
    return std::ranges::any_of(
        objMatDict, [&](const auto& set) { return std::ranges::count(set.second, material) > 0; });
}

void SwitchShader::ClearMaterial(std::span<const std::string> idList)
{
    for (const std::string& id : idList)
        ClearMaterial(id);
}

void SwitchShader::AllClearList()
{
    objList.clear();
    // The pieces keep their materials and their last look; later switches just pass them by.
    objMatDict.clear();
}

void SwitchShader::OnSelectShader(int idx)
{
    const Material& look = *matList.at(idx);
    for (const auto& [key, materials] : objMatDict) {
        for (const std::shared_ptr<Material>& material : materials) {
            material->effect = look.effect;
            material->color = look.color;
        }
    }
}

} // namespace game
