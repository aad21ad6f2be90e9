// Asks whether to use one item, on the player or on a unit or summon, has the server do so, and tells what changed.
// A refusal changes nothing. An item that resets a tree is only laid out: its OK does nothing.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
}

namespace game {

class CharaIcon;
class ItemIcon;
class MultiIconAddCounter;
struct Chara;
struct ItemListData;
struct StockItemInfo;
struct StockSummonInfo;
struct StockUnitInfo;

class ItemEffectResultWindow : public UIWindowBase {
public:
    void Open(
        std::string message, std::string valTitle, std::string beforeVal, std::string afterVal, Callback<bool> call);
    void OnClickClose() override;

private:
    Callback<bool> call;
    Ref<Text> textResultMessage, textResultValTitle, textResultBeforeVal, textResultAfterVal;
    Ref<Object> objResultParamArea;

    DESCRIBE(ItemEffectResultWindow, (UIWindowBase), textResultMessage, textResultValTitle, textResultBeforeVal,
        textResultAfterVal, objResultParamArea)
};

class ItemEffectWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("ItemEffectWindow");

    // `call` comes when all is over, and tells whether the item was used.
    void Open(const StockItemInfo& stockItem, Callback<bool> call, bool sound);
    void Open(const StockItemInfo& stockItem, Callback<bool> call, const Chara& target, bool sound);
    void Open(const StockItemInfo& stockItem, Callback<bool> call, StockUnitInfo& target, bool sound);
    void Open(const StockItemInfo& stockItem, Callback<bool> call, const StockSummonInfo& target, bool sound);
    void OnClickClose() override { Finish(false, true); }

    // Whether AP is below its maximum. If not, the player is told so.
    static bool CheckApRoom(Callback<> onTold = {});

private:
    void Begin(const StockItemInfo& stockItem, Callback<bool> call, bool sound);
    void ShowTarget(const std::string& name);
    void ShowChange(const std::string& title, int before, int rise);
    const ItemListData& Item() const;

    Task CoClickOK();
    template <class Send, class Reply>
    Task CoUseOnUnit(int Reply::* after, int StockUnitInfo::* value, const char* format);
    Task CoUseOnSummon();
    Task CoRecoverAp();
    void ResultOpen(std::string message);
    void Finish(bool result, bool sound);

    Callback<bool> callback;
    int itemId = 0;
    int64_t targetId = 0;
    std::string targetName;

    Ref<ItemIcon> iconItem;
    Ref<CharaIcon> iconTarget;
    Ref<Text> textMessage, textValTitle, textBeforeVal, textAfterVal, textStock, textWarning;
    Ref<MultiIconAddCounter> countLimit;
    Ref<Object> objArrow, objTarget, objParamArea;
    Ref<ItemEffectResultWindow> windowResult;

    DESCRIBE(ItemEffectWindow, (UIWindowBase), iconItem, iconTarget, textMessage, textValTitle, textBeforeVal,
        textAfterVal, textStock, textWarning, countLimit, objArrow, objTarget, objParamArea, windowResult, CoClickOK)
};

} // namespace game
