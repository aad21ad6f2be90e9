// A socket for each member of a union battle, which fills with the crystal of a summon that waits for the burst.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/ElementParam.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

class BattleBurstRing : public Component {
public:
    static int GetCrystalSpriteIndex(ElementParam::Element element);

    void SetObject(int userCount); // all empty; a player alone has no ring
    void SetCount(int count);
    void Set(int place, ElementParam::Element element, bool self); // the player's own is larger

private:
    Ref<Object> ready, burst;
    Ref<Text> burstCount;
    std::vector<Ref<Image>> icons;
    std::vector<std::shared_ptr<Sprite>> crystalSprite; // by element; then the empty one, and one for any other
    float bigScale = 1;

    DESCRIBE(BattleBurstRing, (Component), ready, burst, burstCount, icons, crystalSprite, bigScale)
};

} // namespace game
