// The chat room of one guild. A join fetches the history and then opens the socket; after a lost line the player is
// asked, once, whether to join again, and what was written meanwhile is sent then. Leaving ends all of it.
#pragma once

#include "game/guild/chat/ChatConnection.h"
#include "game/net/messages/social/GroupConst.h"
#include "game/social/common/PopUpPage.h"
#include "game/ui/page_inputs/GroupChatInput.h"

namespace engine {
class InputField;
class Text;
} // namespace engine

namespace game {

class BlackListWindow;
class ButtonEx;
class ChatLog;
class StampWindow;
struct ChatParam;

class MainGroupChat : public PopUpPage, public GroupChatInput {
public:
    void Exit(PageParam param) override;
    void Dispose() override;

private:
    Task CoLoad(PageParam param) override;
    Task CoEntered() override;
    Task JoinChatRoom();
    Task CoJudgeJoin();
    void OnMessage(const ChatParam& message);
    void AskToReconnect(bool hasFailed);
    Task CoReconnect(bool hasFailed);
    void LeaveForGroupHome();

    void OnValueChange_InputField();
    Task OnClick_SendButton();
    void CallBack_StampWindowClose(int stampId);
    void Send(const std::string& text, int stampId);
    void OnClick_StampButton();
    void OnClick_CloseStampWindowButton();
    void OnClick_ChageGroupButton();
    void OnClickBack() override;

    int groupId = 0;
    GroupConst groupConst{}; // of the last join
    std::optional<ChatConnection> connection; // during a visit
    TaskHandle reconnecting;
    Ref<StampWindow> stampWindow;
    Ref<BlackListWindow> blackListWindow;

    Ref<Text> groupNameText;
    Ref<ChatLog> log;
    Ref<InputField> inputField;
    Ref<ButtonEx> sendButton;
    Ref<Object> stampRoot, backImageButton;

    DESCRIBE(MainGroupChat, (PopUpPage), groupNameText, log, inputField, sendButton, stampRoot, backImageButton,
        OnValueChange_InputField, OnClick_SendButton, OnClick_StampButton, OnClick_CloseStampWindowButton,
        OnClick_ChageGroupButton)
};

} // namespace game
