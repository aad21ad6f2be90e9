// How a pack of diamonds looks in a list. Its template is "Prefab/Main/Shop/DiamondFace".
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Text;
}

namespace game {

struct DiamondParam;

class DiamondFace : public Component {
public:
    // `isLimited` adds how often it can be bought.
    void Set(const DiamondParam& pack, std::string title, bool isLimited);

private:
    Ref<Text> diaContentText, diaPriceText, diaPayNumText, diaFreeNumText, diaBandText, diaRemainingText;
    Ref<Object> limit;
    std::vector<Ref<Object>> heaps; // the pictures, smallest first

    DESCRIBE(DiamondFace, (Component), diaContentText, diaPriceText, diaPayNumText, diaFreeNumText, diaBandText,
        diaRemainingText, limit, heaps)
};

} // namespace game
