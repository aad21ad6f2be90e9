// Acts on one other player. From a chat message it blocks the author or reports the message; from the block list it
// lifts the block.
#pragma once

#include "game/model/social/ChatParam.h"
#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class InputField;
class Text;
} // namespace engine

namespace game {

class MainManager;
class PartySlot;
struct UserBannerParam;

class BlackListWindow : public UIWindowBase {
public:
    // Both pages that use the window, MainBlackList and MainGroupChat, take it from mainShare by
    // type with CoCreate and give it back in their Dispose.
    static constexpr SharedObject SHARED = SharedAs("BlackListWindow");

    // From the chat. The callback may be left out; MainGroupChat passes one that takes the blocked
    // author's messages out of its log.
    void OpenWindow(MainManager& manager, const ChatParam& message, Callback<> onBlocked = {});
    // From the block list. The callback has no default here, so the caller has to say what
    // follows; MainBlackList fetches its list again.
    void OpenWindow(MainManager& manager, const UserBannerParam& user, Callback<> onRemoved);

private:
    void OpenFor(MainManager& manager, const std::string& name, int iconId, bool isChat);
    void ShowReportPanel(bool isShown);

    void OnClick_BlackListAddButton();
    Task Add_Blacklist();
    Task CoRemove_Blacklist();

    void OnClick_ReportButton();
    void OnClick_BackButton();
    void OnClick_Cancel();
    void OnChangedValue();
    void OnClick_SendButton();

    int64_t userId = 0;
    ChatParam chatParam;
    Callback<> callback;

    Ref<PartySlot> icon;
    Ref<Text> nameText, useIdText;
    Ref<Object> choiceObj, reportObj, chatChoices, removeButton;
    Ref<InputField> inputField;

    DESCRIBE(BlackListWindow, (UIWindowBase), icon, nameText, useIdText, choiceObj, reportObj, chatChoices,
        removeButton, inputField, OnClick_BlackListAddButton, CoRemove_Blacklist, OnClick_ReportButton,
        OnClick_BackButton, OnClick_Cancel, OnChangedValue, OnClick_SendButton)
};

} // namespace game
