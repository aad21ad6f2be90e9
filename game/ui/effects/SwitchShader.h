// Gives every piece of the registered models the look of one material of a list. The pieces get materials of their
// own when they are registered, and keep their pictures.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Material;
}

namespace game {

class SwitchShader final : public Component {
public:
    // Answers the key to clear it by, or "null pointer". Hidden pieces are left out.
    std::string AddObj(Object* obj);
    void ClearMaterial(const std::string& id) { objMatDict.erase(id); }
    void ClearMaterial(std::span<const std::string> idList);
    void AllClearList();

    // An index that names no material raises.
    void OnSelectShader(int idx);
    void AddChangeMaterial(std::shared_ptr<Material> mat) { matList.push_back(std::move(mat)); }
    void ReplaceChangeMaterial(std::shared_ptr<Material> mat, int idx) { matList.at(idx) = std::move(mat); }

private:
    void OnStart() override;
    bool IsRegistered(const std::shared_ptr<Material>& material) const;

    std::vector<Ref<Object>> objList; // registered at the start
    std::vector<std::shared_ptr<Material>> matList;
    std::map<std::string, std::vector<std::shared_ptr<Material>>> objMatDict;
    int64_t nextKey = 0;

    DESCRIBE(SwitchShader, (Component), objList, matList, OnSelectShader)
};

} // namespace game
