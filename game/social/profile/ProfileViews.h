// The two panels of a profile that show what a player fights with: the first party, and the summons to lend.
#pragma once

#include "engine/graphics/Sprite.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/model/OtherUnitInfo.h"
#include "game/net/messages/info/ProfileMessages.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class ButtonEXToggleGroupSingle;
class MainManager;
class PartySlot;

// Empty for a unit that the tables lack.
OtherUnitInfo UnitOf(const ReceiveProfileGet::OtherUnit& unit);

class ProfileParty : public Component {
public:
    void Draw(const ReceiveProfileGet& profile, MainManager& manager);

private:
    std::vector<Ref<PartySlot>> slots;
    Ref<Text> textPower, textHP, textAtk;
    Ref<Image> iconPowerRank;

    DESCRIBE(ProfileParty, (Component), slots, textPower, textHP, textAtk, iconPowerRank)
};

class ProfileLending : public Component {
public:
    void Draw(const ReceiveProfileGet& profile, MainManager& manager);
    // Without a master id while the tab is locked or empty.
    ReceiveProfileGet::OtherSummon Selected() const;

    Ref<ButtonEXToggleGroupSingle> tabs;

private:
    // The elements come first.
    enum LendTabType { NOT_SET = 7, NOT_RELEASE };

    void ChangeLendInfo();

    Ref<MainManager> mainManager;
    std::vector<ReceiveProfileGet::OtherSummon> lend; // of the unlocked tabs

    Ref<PartySlot> iconLend;
    Ref<Text> textLendName, textLendDesc;
    std::vector<std::shared_ptr<Sprite>> sprsLendTab; // by LendTabType

    DESCRIBE(ProfileLending, (Component), tabs, iconLend, textLendName, textLendDesc, sprsLendTab, ChangeLendInfo)
};

} // namespace game
