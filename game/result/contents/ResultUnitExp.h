// The experience of the party's units runs into their gauges, each in the place of its slot.
// A unit that the player doesn't own, or whose place is none of the six, is left out.
#pragma once

#include "game/model/result/BootyParam.h"
#include "game/result/BaseResultContent.h"
#include "game/result/contents/ExpCounter.h"

namespace engine {
class Text;
}

namespace game {

class MainPoolManager;
class PartySlot;

class ResultUnitGrow : public Component {
public:
    void SetParam(MainPoolManager& pool, const PartyExpParam* line); // null for an empty slot
    bool UpdateExp(); // one frame's; false when there was nothing left to count
    void SkipExp() { Draw(counter.Finish()); }

    bool IsShown() const { return growth->IsActive(); }

private:
    void Draw(bool isNewLevel);

    Ref<PartySlot> slot;
    Ref<Object> growth, objBeforeGauge, objMaxGauge;
    Ref<Text> textUnitLv, textRiseExp;
    Ref<Gauge> gauge;
    Ref<AnimatorWrapper> animLvUp;

    ExpCounter counter;
    int maxLevel = 0;

    DESCRIBE(ResultUnitGrow, (Component), slot, growth, objBeforeGauge, objMaxGauge, textUnitLv, textRiseExp, gauge,
        animLvUp)
};

class ResultUnitExp : public BaseResultContent {
public:
    void SetParam(std::span<const PartyExpParam> partyExp);

private:
    Task CoStaging() override;

    std::vector<Ref<ResultUnitGrow>> unitGrows; // by slot

    DESCRIBE(ResultUnitExp, (BaseResultContent), unitGrows)
};

} // namespace game
