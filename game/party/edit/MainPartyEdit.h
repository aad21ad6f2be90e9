// The page UnitEdit, where the player puts the twenty parties together, by hand or automatically. The party on show is
// stored when the page is left, and the page cannot be left with a party that has no unit.
#pragma once

#include "game/party/election/EditEquip.h"
#include "game/ui/framework/BasePageStagind.h"

namespace game {

class AutoEquipWindow;
class MainPartyEditDetailWindow;
class PartyEditWindow;
struct LeaveUnitEditSort;

class MainPartyEdit : public BasePageStagind {
public:
    void Init(PageParam param) override;
    Task CoCheckExit(PageParam param) override;
    void Dispose() override;

private:
    struct Cookie {
        static constexpr auto KEY = SubPage::UnitEdit;
        std::optional<int> detailSlot; // opens again on return
    };

    Task CoInit(PageParam param);
    Task CoCreateWindows();
    void Resume();

    void CallbackOnClickSlot(int slot);
    void ShowDetail(int slot);
    void OnClick_Change();
    void OnClick_Remove();
    void OnDetailClosed();

    void OnClick_BulkChange();
    void OnClick_Auto();
    void AutoCreateParty(const LeaveUnitEditSort& sort);
    Task CoClickAutoEquip();
    Task CoAutoEquip(EditEquip::IndexType priority);
    bool CheckAnyUnit() const; // tells the player if there is none

    Ref<AutoEquipWindow> windowAutoEquip;
    Ref<PartyEditWindow> windowPartyEdit;
    Ref<MainPartyEditDetailWindow> windowDetailPartyEdit;
    std::optional<int> detailSlot; // whose details are open

    DESCRIBE(MainPartyEdit, (BasePageStagind), windowAutoEquip, OnClick_BulkChange, OnClick_Auto, CoClickAutoEquip)
};

} // namespace game
