// The choice of a weapon or an accessory for one unit: what it wears, what the player has picked, and the grid of all
// pieces. It changes nothing: when the player has decided, it tells its page. Template "Prefab/Main/Item/EquipChoice".
#pragma once

#include "engine/scene/Component.h"
#include "game/assets/AtlasAccessor.h"
#include "game/equipment/OwnedEquipment.h"
#include "game/model/Chara.h"
#include "game/model/StockInfo.h"
#include "game/ui/sorting/SortPageType.h"

namespace game {

class ButtonEx;
class IconGrid;
class IconGridCell;
class IconWindow;
class MainEquipStatus;
class PageSort;

class MainEquipScroll : public Component {
public:
    struct Choice {
        StockUnitInfo unit; // wearing that outfit
        EquipType type = EquipType::WEAPON;
        SortPageType sortPlace{};
        Outfit outfit = Outfit::Everyday;
        Callback<int64_t> onChosen; // with the piece to put on, or 0 to take the present one off
    };

    // On every entry of the page.
    Task CoInitScroll(Ref<MainManager> manager, Choice choice);
    void ReleaseWindows();

    // As a tap on its icon does, and the equip button.
    void onClickEquipButton(int64_t equipUId);
    Task CoClickChangeButton();

private:
    bool IsCorps() const { return choice.outfit == Outfit::Labyrinth; }
    void SetEquipment();
    void ShowList(bool equippableFirst);
    bool LeadsWithRemoval() const;
    size_t CellCount() const { return listScroll.size() + LeadsWithRemoval(); }
    std::shared_ptr<EquipEntry> EntryAt(int cellIndex) const; // null for the cell that takes the piece off
    bool CanPick(EquipEntry& entry) const;
    void DrawCell(IconGridCell& cell);
    AtlasAccessor::IconFrontInfo CorpsBadge(const EquipEntry& entry) const;
    void OnClickNode(int cellIndex);
    void OnPressNode(int cellIndex);
    void CallBackSort() { ShowList(IsCorps()); }
    TaskOf<bool> CoAskToReplace(std::shared_ptr<EquipEntry> entry);

    Ref<MainManager> mainManager;
    Choice choice;
    Chara chara;
    EquipList list;
    std::vector<int> listScroll; // the places of those on show
    int64_t nowEquipUId = 0;
    std::shared_ptr<EquipEntry> picked;
    Ref<IconWindow> windowIcon;

    Ref<IconGrid> grid;
    Ref<PageSort> sort;
    Ref<MainEquipStatus> statusEquipOld, statusEquipNew;
    Ref<ButtonEx> buttonChange;

    DESCRIBE(MainEquipScroll, (Component), grid, sort, statusEquipOld, statusEquipNew, buttonChange, CallBackSort,
        CoClickChangeButton)
};

} // namespace game
