// A guild's notice board: the list of posts, one post, or a new one, which share a sheet. Every member reads; the
// master and the leaders write. The list is fetched whenever it comes on show.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/guild/notice/GroupInput.h"
#include "game/net/messages/social/GroupConst.h"
#include "game/net/messages/social/GuildBoardMessages.h"
#include "game/social/common/PopUpPage.h"

namespace engine {
class Image;
class ScrollView;
class Text;
} // namespace engine

namespace game {

class ButtonEx;
class RecordList;

class MainGroupNotice : public PopUpPage {
public:
    struct Cookie {
        static constexpr auto KEY = SubPage::GroupNotice;

        int groupId = 0;
        std::string groupName;
        bool hasPermission = false;
    };

private:
    enum class SubLayer { List, Detail, Create };

    struct Node {
        std::string& operator[](GroupInput::Part part) { return part == GroupInput::Part::Title ? title : body; }

        int id = 0;
        std::string title, body;
        bool isDrawNewCreate = false; // the row that leads to a new post
    };

    Task CoLoad(PageParam param) override;
    void UpdateLayer(SubLayer layer);
    Task SetNoticeList(bool scrollsToEnd);
    static void DrawNode(Image& row, const Node& node);
    void OnClickNodeButton(Node node);
    void ReturnToList(bool scrollsToEnd);
    void OnClickBack() override;

    void DrawPost();
    void OnClickEditTitleButton() { Run(CoEdit(GroupInput::Part::Title)); }
    void OnClickEditBodyButton() { Run(CoEdit(GroupInput::Part::Body)); }
    Task CoEdit(GroupInput::Part part);
    TaskOf<GroupConst> CoSendEdit(Node edited);
    Task OnClickCreateButton();
    Task OnClickDeleteButton();

    Cookie board;
    SubLayer currentLayer{};
    std::vector<Node> noticeList;
    Node post; // on the sheet

    Ref<Text> groupNameText, titleText, bodyText;
    Ref<RecordList> list;
    Ref<Object> sheet, titleHint, bodyHint, deleteButton;
    Ref<ScrollView> scrollRect;
    std::vector<Ref<ButtonEx>> editAreas;
    std::vector<Ref<Object>> editButtons;
    Ref<ButtonEx> createButton;
    Ref<GroupInput> groupInput;

    DESCRIBE(MainGroupNotice, (PopUpPage), groupNameText, titleText, bodyText, list, sheet, titleHint, bodyHint,
        deleteButton, scrollRect, editAreas, editButtons, createButton, groupInput, OnClickEditTitleButton,
        OnClickEditBodyButton, OnClickCreateButton, OnClickDeleteButton)
};

} // namespace game
