/*
 * Runs a visit to a guild's chat room. Loading prepares the shared windows and a fresh
 * ChatConnection and then joins; the join fills the log and opens the socket, whose callbacks add
 * messages or start the question about reconnecting. JoinChatRoom leaves its result in groupConst,
 * and CoJudgeJoin reads it later, because a page that is still entering cannot be left. Texts and
 * stamps both go through Send, whose queue in the connection survives a reconnect but not Exit.
 */
#include "game/guild/chat/MainGroupChat.h"

#include "engine/controls/InputField.h"
#include "engine/ui/Text.h"
#include "game/core/state/StringExtension.h"
#include "game/guild/GroupConstJudge.h"
#include "game/guild/GroupPages.h"
#include "game/guild/block/BlackListWindow.h"
#include "game/guild/chat/ChatLog.h"
#include "game/model/BasePageParam.h"
#include "game/model/social/ChatParam.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/GuildChatMessages.h"
#include "game/social/common/PlayerText.h"
#include "game/social/common/Requests.h"
#include "game/social/stamps/StampWindow.h"
#include "game/sound/SoundManager.h"
#include "game/ui/frame/MainFooter.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/Tell.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(MainGroupChat)

namespace {

constexpr int MAX_CHAT_LINE_COUNT = 10;
constexpr auto CONNECTION_FAILED = "サーバーとの接続に失敗しました。\n再接続を行いますか。";
constexpr auto CONNECTION_LOST = "サーバーとの接続が切れました。\n再接続を行いますか。";

} // namespace

Task MainGroupChat::CoLoad(PageParam param)
{
    co_await PopUpPage::CoLoad(param);
    mainManager->footer->Out();
    const int room = Main::EditCookie<Cookie>().groupId;
    // The page remembers its last room, so a draft is still there when the player returns to the
    // same one.
    if (std::exchange(groupId, room) != room)
        inputField->SetText(""); // what was begun in another room
    Hide(backImageButton);
    OnValueChange_InputField();

    blackListWindow = co_await mainManager->mainShare->CoCreate<BlackListWindow>();
    stampWindow = co_await mainManager->mainShare->CoCreate<StampWindow>();
    stampWindow->Host().SetParent(stampRoot);
    stampWindow->Init([this](int stampId) { CallBack_StampWindowClose(stampId); }, [this] { Hide(backImageButton); });

    // A new connection starts with an empty queue. Its callbacks are set before the join, which
    // may connect.
    connection.emplace();
    connection->onMessage = [this](const ChatParam& message) { OnMessage(message); };
    connection->onLost = [this](bool hasFailed) { AskToReconnect(hasFailed); };
    // Clears the last visit's messages now, because a refused join returns before its own Init.
    log->Init(*mainManager, {});
    co_await JoinChatRoom();
}

Task MainGroupChat::CoEntered()
{
    return CoJudgeJoin();
}

void MainGroupChat::Exit(PageParam param)
{
    // Tasks such as OnClick_SendButton use the connection after each wait, so they are stopped
    // before it is destroyed.
    StopTasks();
    connection.reset();
    PopUpPage::Exit(std::move(param));
}

void MainGroupChat::Dispose()
{
    mainManager->mainShare->Release<StampWindow>();
    mainManager->mainShare->Release<BlackListWindow>();
    PopUpPage::Dispose();
}

Task MainGroupChat::JoinChatRoom()
{
    const auto reply = co_await AskServer(ForGroup<SendGuildChatJoin>(groupId));
    groupConst = reply->responseResult;
    groupNameText->text = OneLine(reply->groupName);
    if (groupConst != GroupConst::SUCCESS)
        co_return;

    // Emptied again, since after a reconnect the history would otherwise appear twice. The history
    // is added before the socket opens, so live messages come after it.
    log->Init(*mainManager, [this](const ChatParam& message) {
        blackListWindow->OpenWindow(
            *mainManager, message, Guard(this, [this, author = message.userId] { log->RemoveAllOf(author); }));
    });
    for (const auto& message : reply->chatParamList)
        log->Add(*message);
    connection->Connect(groupId);
}

Task MainGroupChat::CoJudgeJoin()
{
    using enum GroupConst;
    co_await CoJudgeGroup(groupConst, {{ALREADY_KICKED, "", "このグループからは除名されています"}});
    if (groupConst == CHAT_MAINTENANCE)
        co_await Tell("チャット機能のメンテナンス中です");

    // A kicked player can still see the guild's info page, while a disbanded guild or maintenance
    // leads to the group home. With other results the page stays open.
    if (groupConst == ALREADY_KICKED)
        OpenGroupInfo(*mainManager, groupId);
    else if (groupConst == DISBANDED || groupConst == CHAT_MAINTENANCE)
        LeaveForGroupHome();
}

void MainGroupChat::OnMessage(const ChatParam& message)
{
    log->Add(message);
    // Messages of others do not scroll, so the player can go on reading further up.
    if (ChatLog::IsOwn(message))
        log->ScrollToBottom();
}

void MainGroupChat::AskToReconnect(bool hasFailed)
{
    // While one question is waiting or open, further losses and sends do not ask again.
    if (!reconnecting.IsRunning())
        reconnecting = Run(CoReconnect(hasFailed));
}

// The question waits its turn. A page that is still entering could not leave.
Task MainGroupChat::CoReconnect(bool hasFailed)
{
    co_await While([this] { return CommonDialog().IsNowOpen() || mainManager->main->IsMoving(); });
    // Drops the old line but keeps its queue, which is sent once the new join has opened a socket.
    connection->Close();
    const std::string question = hasFailed ? CONNECTION_FAILED : CONNECTION_LOST;
    if (co_await CommonDialog().PresetOpenCancelOk("確認", question) != ButtonResultID::BUTTON_2) {
        LeaveForGroupHome();
        co_return;
    }
    co_await JoinChatRoom();
    // Started as a task of its own, so that reconnecting ends here and a line lost while the
    // result is being told can raise a new question.
    Run(CoJudgeJoin());
}

void MainGroupChat::LeaveForGroupHome()
{
    mainManager->main->SetPage(SubPage::GroupHome, {}, FadeType::Page);
}

void MainGroupChat::OnValueChange_InputField()
{
    Rewrite(*inputField, StringExtension::RemoveEmoji(inputField->GetText()));
    KeepLines(*inputField, MAX_CHAT_LINE_COUNT);
    // Judged after the filters, so a text made only of emoji leaves the button disabled.
    sendButton->SetInteravtable(!inputField->GetText().empty());
}

// Touches are held during the ping and while the line opens, so that the page cannot be left with the text in mid-air.
Task MainGroupChat::OnClick_SendButton()
{
    const TouchHold hold;
    OnValueChange_InputField();
    PlaySound("OK2");
    const std::string text = inputField->GetText();
    inputField->SetText("");
    // A line can look open though the server is gone. If the ping fails, the line is closed, and
    // Send below then queues the text and asks to reconnect.
    if (connection->IsOpen()) {
        Signal<bool> answered;
        connection->Ping(answered);
        if (!co_await answered)
            connection->Close();
    }
    Send(text, ChatConnection::NO_STAMP);
    // After a lost line isOpening is false, so this ends at once and touches are free again for
    // the question.
    co_await While([this] { return connection->IsOpening(); });
}

void MainGroupChat::CallBack_StampWindowClose(int stampId)
{
    // An empty text is what marks a stamp; MainGroupChatNode tells the two apart by it.
    Send("", stampId);
    inputField->SetText("");
    Hide(backImageButton);
    PlaySound("WindowClose");
}

void MainGroupChat::Send(const std::string& text, int stampId)
{
    // Queued before the line is checked, so the text is kept whatever the player answers about
    // reconnecting. A line still opening needs no question, as onOpen sends the queue.
    connection->Send(text, stampId);
    if (!connection->IsOpen() && !connection->IsOpening())
        AskToReconnect(false);
}

void MainGroupChat::OnClick_StampButton()
{
    stampWindow->Open();
    Show(backImageButton);
}

void MainGroupChat::OnClick_CloseStampWindowButton()
{
    stampWindow->OnClickClose();
}

void MainGroupChat::OnClick_ChageGroupButton()
{
    PlaySound("OK2");
    mainManager->main->SetPage(SubPage::GroupList);
}

void MainGroupChat::OnClickBack()
{
    PlaySound("WindowClose");
    OpenGroupInfo(*mainManager, groupId);
}

} // namespace game
