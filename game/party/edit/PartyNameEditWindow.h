// Renames an ordinary party or one of the labyrinth's. The caller hears of the new name when the server has answered.
#pragma once

#include "game/party/windows/PartyWindow.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class InputField;
}

namespace game {

class PartyNameEditWindow : public UIWindowBase {
public:
    static constexpr int PARTY_NAME_MAX = 15;

    // Does nothing for an index that names no party.
    void Open(
        int partyIdx, const std::string& before, PartyWindow::PartyType partyType, Callback<std::string> callSend);

private:
    void OnEndEdit(std::string text);
    void OnClickOKButton();
    template <class Send>
    Task CoSendName(std::string name);

    Ref<InputField> inputFieldName;

    int partyIdx = 0;
    PartyWindow::PartyType partyType{};
    Callback<std::string> callSend;

    DESCRIBE(PartyNameEditWindow, (UIWindowBase), inputFieldName, OnEndEdit, OnClickOKButton)
};

} // namespace game
