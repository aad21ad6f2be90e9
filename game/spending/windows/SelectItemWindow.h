// Lets the player pick one of up to three recovery items. It answers when it has closed, and spends nothing.
// A player who has none of them is offered the shop. An id that the tables lack is logged and left out.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
}

namespace game {

class SelectItemWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("SelectItemWindow");

    enum class ItemTypeID { APITEM, EPITEM };

    struct Result {
        enum class Code { Close, Cancel, UseItem, Shop };

        Code code = Code::Close;
        int itemId = 0; // with UseItem
    };

    static std::vector<int> GetId(ItemTypeID typeId);
    static std::string GetMessage(ItemTypeID typeId, bool isLessMessage);

    // `openSound` may be empty.
    void Open(ItemTypeID typeId, bool isLessMessage, std::string openSound, Callback<Result> onResult);
    void Open(std::vector<int> ids, std::string message, std::string openSound, Callback<Result> onResult);
    void OnClickClose() override { Answer({}); }

private:
    void OnClickCancelButton() { Answer({Result::Code::Cancel}); }
    void OnClickShopButton() { Answer({Result::Code::Shop}); }
    bool FillRow(Object& row, int id);
    void Answer(Result result);

    Ref<Text> messageText;
    std::vector<Ref<Object>> itemObjectList;
    Ref<Object> shopButton;

    Callback<Result> onResult;

    DESCRIBE(SelectItemWindow, (UIWindowBase), messageText, itemObjectList, shopButton, OnClickCancelButton,
        OnClickShopButton)
};

} // namespace game
