// The page UnitEditChara, where the player picks the unit or summon for one slot of a party, or all six units. It is
// opened with an EditCookie, and hands the choice back in one. It stores nothing of its own choice: if the player
// leaves for another page, the party goes to the server as it was handed over, and the choice waits for a return.
#pragma once

#include "game/party/edit/EditCookie.h"
#include "game/party/edit/UnitChoices.h"
#include "game/ui/framework/BasePageStagind.h"
#include "game/ui/framework/PageJumps.h"

namespace game {

class IconGrid;
class IconGridCell;
class PageSort;
class PartySlot;

class MainCharaEdit : public BasePageStagind {
public:
    void Init(PageParam param) override;
    Task CoCheckExit(PageParam param) override;
    void Exit(PageParam param) override;

protected:
    // What the labyrinth's form of this page does differently.
    struct Manner {
        std::string background = "std_bg_01";
        FadeType wayBack = FadeType::None;
        bool leadsWithParty = true; // its units stand first in the list
        bool celebrates = true; // the three of the anniversary
        bool sortScrollsToTop = true;
    };

    virtual void Restore(bool cameBack); // fills `cookie`
    virtual void ListUnits() { units.SetPossessionUnit(); }
    virtual UnitChoices::Look LookOf(int index) const; // of a unit or a summon
    virtual void DrawCell(IconGridCell& cell) const;
    virtual void OpenUnitDetail(int64_t id);
    void FollowUnitDetail(int64_t uniqueId, UnitDetailTransition type);
    bool IsSummon() const { return cookie.typeChara == PartyEdit::EditCookie::CharaType::SUMMON; }

    Manner manner;
    PartyEdit::CharaEditCookie cookie;
    UnitChoices units;
    std::vector<SummonIconParam> summons;
    float unitScrollPos = 0, summonScrollPos = 0;
    bool isBack = false;

private:
    bool IsAll() const { return cookie.typePage == PartyEdit::EditCookie::PageType::ALL; }
    float& ScrollPosition() { return IsSummon() ? summonScrollPos : unitScrollPos; }

    Task CoInit(PageParam param);
    void LayOut();
    void Callback_Sort();
    void ShowSorted();
    void ShowMarks();

    void OnClick_Chara(int index);
    void UnitChange(int64_t id);
    void ToggleUnit(const MainCharaEditUnitParam& unit);
    void RemoveFooterCharaIcon(int slot);
    void OnClick_Clear();
    void OnClick_OK() { ExitPage(false); }
    void OnClickBack() override { ExitPage(true); }
    void ExitPage(bool isBack);

    void OpenDetail(int64_t id);
    void RememberDetail(int64_t id);

    Ref<IconGrid> grid;
    Ref<PageSort> sort;
    Ref<Object> objOne, objAll;
    Ref<Object> sortPlaceOne, sortPlaceAll;
    std::vector<Ref<PartySlot>> footerNodes;
    float footerHeight = 0; // what the six slots take from the grid

    DESCRIBE(MainCharaEdit, (BasePageStagind), grid, sort, objOne, objAll, sortPlaceOne, sortPlaceAll, footerNodes,
        footerHeight, RemoveFooterCharaIcon, OnClick_Clear, OnClick_OK, Callback_Sort)
};

} // namespace game
