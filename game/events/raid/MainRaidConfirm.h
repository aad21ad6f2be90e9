// The page RaidConfirm, the last before a raid battle: the party, the borrowed summon and the price. It checks nothing
// itself; the server says whether the battle may start. The boss is the one in the RaidConfirmCookie.
#pragma once

#include "game/events/EventPage.h"

namespace engine {
class Text;
} // namespace engine

namespace game {

class DepartingParty;
struct RaidListing;

class MainRaidConfirm : public EventPage {
public:
    void Init(PageParam param) override;
    void Dispose() override;

private:
    Task CoInit(PageParam param);
    Task CoClickBattleButton();
    void GotoRaidBattle(const RaidListing& boss);
    void OnClickEditButton() { Go(SubPage::UnitEdit, FadeType::Page); }

    Ref<DepartingParty> party;
    Ref<Text> bossText, costAPText;

    DESCRIBE(MainRaidConfirm, (EventPage), party, bossText, costAPText, CoClickBattleButton, OnClickEditButton)
};

} // namespace game
