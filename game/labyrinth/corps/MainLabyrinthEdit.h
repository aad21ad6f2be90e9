// The page LabyrinthEdit, where the nine parties of the corps are put together. The party on show goes to the server
// when the page is left, unless for one of the two pages that change it: those get it in the cookie.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/model/Party.h"
#include "game/model/labyrinth/LabyrinthPartyInfo.h"
#include "game/party/election/EditEquip.h"
#include "game/ui/framework/BasePageStagind.h"

namespace game {

class AutoEquipWindow;
class MainLabyrinthEditConfirm;
class MainPartyEditDetailWindow;
struct LeaveUnitEditSort;

class MainLabyrinthEdit : public BasePageStagind {
public:
    struct Cookie {
        static constexpr auto KEY = SubPage::LabyrinthEdit;

        Labyrinth::Party whenEditParty, changedNowParty;
        int targetIndex = 0; // a unit's slot or a stigma's
        bool isUnit = false, isAllChange = false;
        bool isSelectComplete = false; // the player has chosen members
        bool isSelectStigma = false; // or a stigma, and the party has been stored with it
    };

    // What opens again on return.
    struct DetailCookie {
        static constexpr auto KEY = "LabyrinthEdit_Detail";

        int detailId = 0; // a magic stone's master id, or else the slot whose panel was open
        bool isOpenEasyDetailWindow = false;
        KindParam::Category detailWindowCateogry{};
    };

    static Party::Slots SlotsOf(const Labyrinth::Party& party);
    static void SetSlots(Labyrinth::Party& party, const Party::Slots& ids);
    // Leads to the page StigmaEquip. For a party without units it tells the player so, and answers false.
    static bool ChooseStigma(MainManager& manager, const Labyrinth::Party& party, int slot);
    // Stores it as the current party if it differs. One without units is dropped instead, if the player agrees.
    static TaskOf<bool> CoMayLeave(Labyrinth::Party party);

    void Init(PageParam param) override;
    Task CoCheckExit(PageParam param) override;
    void Exit(PageParam param) override;
    void Dispose() override;

private:
    Task CoInit(PageParam param);
    Task CoCreateWindows();
    void Reopen(const DetailCookie& cookie);

    void OpenEditDetail(int slot);
    void OnClickChangeButton();
    void OnClickRemoveButton();
    void CloseEditDetail();

    void OnClickAllEditButton();
    void OnClickBack() override;
    void OnClickAutoEditButton();
    void ResultSort(const LeaveUnitEditSort& sort);
    Task OnClickAutoEquipButton();
    Task ResultEquipSort(EditEquip::IndexType priority);

    Ref<MainLabyrinthEditConfirm> partyEditWindow;
    Ref<AutoEquipWindow> autoEquipSortWindow;
    Ref<MainPartyEditDetailWindow> partyEditDetail;
    std::optional<int> detailSlot; // whose panel is open

    DESCRIBE(MainLabyrinthEdit, (BasePageStagind), partyEditWindow, autoEquipSortWindow, OnClickAllEditButton,
        OnClickAutoEditButton, OnClickAutoEquipButton)
};

} // namespace game
