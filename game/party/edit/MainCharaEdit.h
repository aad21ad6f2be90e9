// The page UnitEditChara, where the player picks the unit or summon for one slot of a party, or all six units. It is
// opened with an EditCookie, and hands the choice back in one. It stores nothing of its own choice: if the player
// leaves for another page, the party goes to the server as it was handed over, and the choice waits for a return.
#pragma once

#include "game/model/EditCookie.h"
#include "game/party/edit/UnitChoices.h"
#include "game/ui/framework/BasePageStagind.h"

namespace game {

class CharaIcon;
class IconGrid;
class PageSort;
class PartySlot;

class MainCharaEdit : public BasePageStagind {
public:
    void Init(PageParam param) override;
    Task CoCheckExit(PageParam param) override;
    void Exit(PageParam param) override;

private:
    bool IsSummon() const { return cookie.typeChara == PartyEdit::EditCookie::CharaType::SUMMON; }
    bool IsAll() const { return cookie.typePage == PartyEdit::EditCookie::PageType::ALL; }
    float& ScrollPosition() { return IsSummon() ? summonScrollPos : unitScrollPos; }

    void Restore(bool cameBack);
    Task CoInit(PageParam param);
    void LayOut();
    void Callback_Sort();
    void ShowSorted();
    void ShowMarks();
    void DrawCell(int index, CharaIcon& icon) const;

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

    PartyEdit::CharaEditCookie cookie;
    UnitChoices units;
    std::vector<SummonIconParam> summons;
    float unitScrollPos = 0, summonScrollPos = 0;
    bool isBack = false;

    DESCRIBE(MainCharaEdit, (BasePageStagind), grid, sort, objOne, objAll, sortPlaceOne, sortPlaceAll, footerNodes,
        footerHeight, RemoveFooterCharaIcon, OnClick_Clear, OnClick_OK, Callback_Sort)
};

} // namespace game
