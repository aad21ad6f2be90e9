// A box that tells of a skill, an ability or a treaty: a sign of its kind, its name and what it does.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

class SkillDescWindow : public Component {
public:
    enum class Type {
        UNIT_SKILL,
        UNIT_ABILITY,
        UNIT_TANDEM,
        SUMMON_SKILL,
        SUMMON_TREATY,
        WEAPON_UNIQUE,
        UNIQUE = WEAPON_UNIQUE,
        WEAPON_GRANT,
        ACCESSORY
    };

    void Draw(const std::string& name, const std::string& description, Type type, bool isShown = true);
    std::shared_ptr<Sprite> GetSprite(Type type) const; // the nearest, for a type beyond the list

private:
    Ref<Text> textName, textDescription;
    Ref<Image> imageIcon;
    std::vector<std::shared_ptr<Sprite>> spriteIcons;

    DESCRIBE(SkillDescWindow, (Component), textName, textDescription, imageIcon, spriteIcons)
};

} // namespace game
