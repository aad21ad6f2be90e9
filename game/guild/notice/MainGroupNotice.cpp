/*
 * Runs a guild's board as three layers of one page. CoLoad takes the guild from a cookie and shows
 * the list; a tapped row is copied into post, which the sheet draws for both Detail and Create.
 * CoEdit changes post through the GroupInput window, and leaving the sheet fetches the list again.
 * UpdateLayer decides what each layer and the viewer's permission show.
 */
#include "game/guild/notice/MainGroupNotice.h"

#include "engine/controls/ScrollView.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/state/StringExtension.h"
#include "game/framework/obx/ObxExtensions.h"
#include "game/guild/GroupPages.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/GuildBoardMessages.h"
#include "game/social/common/Confirm.h"
#include "game/social/common/PlayerText.h"
#include "game/social/common/RecordList.h"
#include "game/social/common/Requests.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/Tell.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(MainGroupNotice)

namespace {

constexpr int LONGEST_SHOWN_TITLE = 48, LONGEST_SHOWN_BODY = 800;

bool IsValidateText(const std::string& title, const std::string& body)
{
    // Both parts need visible text. It switches the create button and is checked again at the tap.
    return !ObxExtensions::IsNullOrWhiteSpace(title) && !ObxExtensions::IsNullOrWhiteSpace(body);
}

} // namespace

Task MainGroupNotice::CoLoad(PageParam param)
{
    co_await PopUpPage::CoLoad(param);
    board = Main::EditCookie<Cookie>();
    groupNameText->text = OneLine(board.groupName);
    list->Bind<Image>(noticeList, DrawNode, [this](Node node) { OnClickNodeButton(std::move(node)); });
    // Has to come before SetNoticeList: it hides the list, which that task shows again once the
    // posts are in.
    UpdateLayer(SubLayer::List);
    co_await SetNoticeList(true);
}

void MainGroupNotice::UpdateLayer(SubLayer layer)
{
    currentLayer = layer;
    Hide(list->Host()); // comes back with fresh posts
    SetActive(sheet, layer != SubLayer::List);
    SetActive(createButton, layer == SubLayer::Create);
    SetActive(deleteButton, layer == SubLayer::Detail && board.hasPermission);
    // Without permission the areas stay in view but do not react, so members can still read the
    // post, while the edit buttons are hidden.
    for (const Ref<ButtonEx>& area : editAreas)
        area->SetInteravtable(board.hasPermission);
    for (const Ref<Object>& button : editButtons)
        SetActive(button, board.hasPermission);
    // The sheet is shared, so without this a post would open at the offset where the last one was
    // left.
    scrollRect->SetOffset({0, 0});
    DrawPost();
}

Task MainGroupNotice::SetNoticeList(bool scrollsToEnd)
{
    const auto reply = co_await AskServer(ForGroup<SendGuildBoardList>(board.groupId));
    noticeList.clear();
    for (const auto& entry : reply->boardList)
        noticeList.push_back({entry->boardId, OneLine(entry->title, LONGEST_SHOWN_TITLE),
            StringExtension::Validate(entry->message, LONGEST_SHOWN_BODY)});
    // The row for a new post comes last, and only if the board has room and the viewer may write.
    if (!reply->isMaxBoard && board.hasPermission)
        noticeList.push_back({.isDrawNewCreate = true});
    Show(list->Host());
    list->Refresh();
    // Follows Refresh, so that the end is that of the new rows.
    if (scrollsToEnd)
        list->ScrollToEnd();
}

void MainGroupNotice::DrawNode(Image& row, const Node& node)
{
    row.At("NewObject").SetActive(node.isDrawNewCreate);
    row.At("NoticeObject").SetActive(!node.isDrawNewCreate);
    row.At<Text>("RowTitle").text = node.title;
    row.At<Text>("RowBody").text = node.body;
}

void MainGroupNotice::OnClickNodeButton(Node node)
{
    PlaySound("OK2");
    // The node is this call's own copy, so moving it leaves noticeList intact. The row for a new
    // post carries id 0 and empty texts, so Create starts with a blank sheet.
    post = std::move(node);
    Run(CoChangeLayer(ONWARDS, [this] { UpdateLayer(post.isDrawNewCreate ? SubLayer::Create : SubLayer::Detail); }));
}

void MainGroupNotice::ReturnToList(bool scrollsToEnd)
{
    Run(CoChangeLayer(BACKWARDS, [this, scrollsToEnd] {
        UpdateLayer(SubLayer::List);
        // Started as a task of its own, so the change of layer does not wait for the server.
        Run(SetNoticeList(scrollsToEnd));
    }));
}

void MainGroupNotice::OnClickBack()
{
    // Back leaves the page only from the list. From the sheet it returns to the list, and a new
    // post not yet sent is dropped.
    if (currentLayer == SubLayer::List)
        return PopUpPage::OnClickBack();
    PlaySound("WindowClose");
    ReturnToList(false);
}

void MainGroupNotice::DrawPost()
{
    titleText->text = post.title;
    bodyText->text = post.body;
    SetActive(titleHint, post.title.empty());
    SetActive(bodyHint, post.body.empty());
    // With a title but an empty body, the body's hint shows and the button stays off.
    createButton->SetInteravtable(IsValidateText(post.title, post.body));
}

// A new post is only sent as a whole; a change to one that stands is sent at once.
Task MainGroupNotice::CoEdit(GroupInput::Part part)
{
    // In Create nothing is sent, so this first value has to equal SUCCESS for the typed text to be
    // kept.
    GroupConst result{};
    do {
        Signal<std::optional<std::string>> typed;
        // Opens with the text in post, which a refusal leaves unchanged: after BANNED_WORD the
        // editor returns with the former text, not the refused one. A cancel yields no text and
        // ends the loop.
        groupInput->Open(part, post[part], typed);
        const std::optional<std::string> text = co_await typed;
        if (!text)
            co_return;
        // Edited as a copy, so that post changes only after a success.
        Node edited = post;
        edited[part] = *text;
        if (currentLayer == SubLayer::Detail) {
            (part == GroupInput::Part::Title ? titleText : bodyText)->text = "";
            result = co_await CoSendEdit(edited);
        }
        if (result == GroupConst::SUCCESS)
            post = edited;
        // Fills the text emptied before sending: with the new one after a success, otherwise with
        // the old.
        DrawPost();
    } while (result == GroupConst::BANNED_WORD);
}

TaskOf<GroupConst> MainGroupNotice::CoSendEdit(Node edited)
{
    auto request = ForGroup<SendGuildBoardEdit>(board.groupId);
    request.boardId = edited.id;
    request.title = edited.title;
    request.message = edited.body;
    const GroupConst result = (co_await AskServer(request))->responseResult;
    co_await CoJudgeOrLeave(mainManager, board.groupId, result);
    // Returned although already judged, because CoEdit needs it to keep the text or ask again.
    co_return result;
}

Task MainGroupNotice::OnClickCreateButton()
{
    if (!IsValidateText(post.title, post.body)) {
        Tell("タイトルもしくは本文が未入力です");
        co_return;
    }
    auto request = ForGroup<SendGuildBoardCreate>(board.groupId);
    request.title = post.title;
    request.message = post.body;
    const auto reply = co_await AskServer(request);
    // On a refusal post keeps what was typed, and the list is not brought back.
    if (!co_await CoJudgeOrLeave(mainManager, board.groupId, reply->responseResult))
        co_return;
    PlaySound("OK2");
    ReturnToList(true);
}

Task MainGroupNotice::OnClickDeleteButton()
{
    if (!co_await CoConfirm("掲示板を削除しますか？"))
        co_return;
    auto request = ForGroup<SendGuildBoardDelete>(board.groupId);
    request.boardId = post.id;
    const auto reply = co_await AskServer(request);
    if (!co_await CoJudgeOrLeave(mainManager, board.groupId, reply->responseResult))
        co_return;
    // Awaited, so the list returns only after the message, unlike the hint in OnClickCreateButton,
    // which is not waited for.
    co_await Tell("掲示板を削除しました");
    ReturnToList(true);
}

} // namespace game
