// The two faces of automatic equipment: it asks what to make the most of, and afterwards shows what the party has
// gained. The page does the electing in between.
#pragma once

#include "game/party/election/EditEquip.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
}

namespace game {

class ButtonEXToggleGroupSingle;
class PartyWindowStatus;

class AutoEquipWindow : public UIWindowBase {
public:
    using IndexType = EditEquip::IndexType;
    using ResultAction = Callback<IndexType, bool /*isConfirmed*/>; // comes when the window has closed

    void Init() { currentIndex = 0; }
    void Open(ResultAction action);
    // What each unit of the current party wore, and wears now.
    void OpenResult(std::span<const EditEquip::Equipment> before, std::span<const EditEquip::Equipment> after,
        EditEquip::Type editType);

    void OnClickClose() override { Answer(false); }

private:
    void OpenView(bool isResult);
    void OnClickOkButton();
    void Answer(bool isConfirmed);

    Ref<Text> titleText;
    Ref<Object> sortObject, resultObject;
    Ref<ButtonEXToggleGroupSingle> buttonExToggleGroup;
    Ref<PartyWindowStatus> statusBefore, statusAfter;

    ResultAction resultAction;
    int currentIndex = 0;

    DESCRIBE(AutoEquipWindow, (UIWindowBase), titleText, sortObject, resultObject, buttonExToggleGroup, statusBefore,
        statusAfter, OnClickOkButton)
};

} // namespace game
