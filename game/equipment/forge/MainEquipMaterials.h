// The slots that show what a power-up, a grant, a recipe or a magic stone needs, against what the player has, with the
// price in gold: "Prefab/Main/Item/Materials". For a slot that needs equipment the player picks the very piece, on
// another page; the picks wait in a cookie meanwhile.
#pragma once

#include "engine/scene/Component.h"
#include "game/data/kinds/ItemInfo.h"
#include "game/data/kinds/SubResult.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/ui/windows/IconListWindowA.h"

namespace game {

class MainManager;
class MaterialSlot;
struct StockMaterialInfo;

class MainEquipMaterials : public Component {
public:
    static constexpr int MAX_MATERIAL = 8;

    enum class PageType { None, Builder, PowerUp, Grant, MagicStone };

    struct Cookie {
        static constexpr auto KEY = "MainEquipMaterialsCookie";

        // Forgets the picks, unless the type stays and `force` is off.
        void Reset(PageType type, bool force);
        // Forgets those that have gone, or are locked or worn by now.
        void DropUnusable();

        PageType pageType = PageType::None;
        int64_t id = 0; // the weapon being improved, which is never its own material
        std::array<int64_t, MAX_MATERIAL> materialIds{}; // by slot; 0 for none
    };

    // On every entry of the page.
    Task CoInit(Ref<MainManager> manager);
    void Release();

    // Answers whether all is at hand, every piece picked, and the gold enough. An empty list never is.
    bool Set(std::span<const ItemInfo> items, PageType type, int gold);
    bool Set(std::span<const WeaponListData::Material> materials, PageType type, int gold);
    int ActiveCount() const; // slots that need something

    // Shows what will be used up, and asks again if that includes a weapon that was powered up.
    TaskOf<bool> CoConfirm();
    std::vector<int64_t> Picks() const;
    // Tells the player of a refusal.
    static TaskOf<bool> CoIsAccepted(SubResult subResult);
    // After a success: the picks leave the model, which takes the server's gold and stacks.
    void Consume(int gold, std::span<const std::shared_ptr<StockMaterialInfo>> stacks);

    IconListWindowA::Param confirmWindowParam;

private:
    bool SetSlot(int index, ItemInfo item);
    bool SetGold(int gold);
    bool CheckDoneEnhance() const;
    void OnClickItemButton(int index);
    void OnPressItemButton(int index);

    Ref<MainManager> mainManager;
    PageType pageType = PageType::None;
    Ref<IconListWindowA> confirmWindow;

    std::vector<Ref<MaterialSlot>> slots;
    Ref<Text> needGoldText, hasGoldText;

    DESCRIBE(MainEquipMaterials, (Component), slots, needGoldText, hasGoldText, OnClickItemButton, OnPressItemButton)
};

} // namespace game
