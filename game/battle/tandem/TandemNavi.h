// What a chain looks like while it is drawn: the strip with the Tandem's name and pattern, the members lit and the
// others dimmed, a line along the chain, and arrows to where the finger may go next.
#pragma once

#include "game/battle/hud/HudPart.h"
#include "game/battle/tandem/TandemChain.h"

namespace engine {
class Text;
}

namespace game {

class BattleUnitInfo;
class TandemPatternView;

class TandemNavi : public HudPart {
public:
    void SetTandemNavi(const TandemSkillData& tandem);
    void ShowTandemLine(const TandemChain& chain);
    void HideBackDrop(); // the Tandem is about to start
    void Clear();

private:
    void ShowMember(const TandemChain& chain, int slot);
    void ArrowNode(const TandemChain& chain);
    void PlaceBetween(Object& piece, int from, int to) const;

    Ref<Object> backDrop, strip;
    Ref<Text> TandemText, TandemDescriptionText, ConsumeCount;
    Ref<TandemPatternView> pattern;
    std::vector<Ref<BattleUnitInfo>> boxes;
    std::vector<Ref<Object>> tandemArrow, links; // unturned, they point to the right
    Color enoughColor, lackingColor; // of the cost

    DESCRIBE(TandemNavi, (HudPart), backDrop, strip, TandemText, TandemDescriptionText, ConsumeCount, pattern, boxes,
        tandemArrow, links, enoughColor, lackingColor)
};

} // namespace game
