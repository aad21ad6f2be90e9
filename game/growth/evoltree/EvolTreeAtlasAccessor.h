// The sprites of the tree's icons, which come in one bundle, and the developers' check that none is missing.
#pragma once

#include "engine/scene/Component.h"
#include "game/growth/evoltree/EvolTreeNode.h"

#include <map>

namespace engine {
class Sprite;
}

namespace game::EvolTree {

class EvolTreeAtlasAccessor : public Component {
public:
    // False when the bundle cannot be had.
    TaskOf<bool> CoInit();

    // Null without a picture. A kind that the table of names lacks also sends a crash report.
    std::shared_ptr<Sprite> GetSprite(IconStatus status, SkillParam::StatusType abilityType) const;
    std::shared_ptr<Sprite> GetSpriteByFrame(IconStatus status) const;
    std::shared_ptr<Sprite> SearchAtlas(const std::string& name) const;
    // Empty where `GetSprite` gives nothing.
    std::string FindSpriteName(IconStatus status, SkillParam::StatusType abilityType) const;
    static std::string GetSpriteName(IconStatus status);

private:
    std::map<std::string, std::shared_ptr<Sprite>> sprites;

    DESCRIBE(EvolTreeAtlasAccessor, (Component))
};

class EvolTreeIconChecker {
public:
    struct Data {
        std::string ToString() const;

        int iconId = 0, databaseMasterId = 0;
        IconStatus iconStatus{};
        SkillParam::StatusType skillType{};
        std::string iconName;
        bool haveIcon = false;
    };

    // With `isAll` every row of the table of names; otherwise the kinds that a tree can show.
    EvolTreeIconChecker(const EvolTreeAtlasAccessor& accessor, bool isAll);

    const std::vector<Data>& AllList() const { return dataList; }
    std::vector<Data> SuccessList() const { return Those(true); }
    std::vector<Data> ErrorList() const { return Those(false); }

private:
    void ListKindsInUse();
    std::vector<Data> Those(bool haveIcon) const;

    std::vector<Data> dataList;
};

} // namespace game::EvolTree
