// What a duplicate has brought, shown over the end of its reveal: limit-break stars, medals, technic and gems.
// Its counts go by frames, whatever the scale of time.
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Object.h"
#include "game/gacha/page/GachaRecords.h"

namespace engine {
class Text;
}

namespace game {

class ItemIcon;
class MultiIconAddCounter;

class EffectGachaUI : public Component {
public:
    // Hides all, until `Advance`.
    void Set(const GachaUnitParam& unit);
    void Clear();
    void Advance(); // one frame
    void SkipCounts();
    bool HasCounted() const { return technicCount.IsOver() && gemCount.IsOver(); }

private:
    struct Count {
        bool IsOver() const { return shown >= last; }
        void Advance();
        void Skip();

        int shown = 0, last = 0, frame = 0;
    };

    bool hasGains = false;
    Count technicCount, gemCount;

    Ref<Object> obj, medalObj, gemObj, technicParent, technicArrow, boostedWord;
    Ref<ItemIcon> itemIconMedal, itemIconGem;
    Ref<MultiIconAddCounter> stars;
    Ref<Text> medalNum, gemNum, technicBefore, technicAfter;
    Color gainColor, boostedColor;

    DESCRIBE(EffectGachaUI, (Component), obj, medalObj, gemObj, technicParent, technicArrow, boostedWord, itemIconMedal,
        itemIconGem, stars, medalNum, gemNum, technicBefore, technicAfter, gainColor, boostedColor)
};

} // namespace game
