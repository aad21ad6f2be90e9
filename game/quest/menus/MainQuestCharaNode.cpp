/*
 * Fills one cell of the character list and hands its tap back to the page. UpdateItem takes its
 * entry from the page's sortNodeList and derives picture, tint, name colour and badges from it;
 * the tap goes back as the cell's itemIndex.
 */
#include "game/quest/menus/MainQuestCharaNode.h"

#include "engine/format/Format.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"
#include "game/data/records/units/UnitListData.h"
#include "game/quest/menus/MainQuestChara.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(MainQuestCharaNode)

namespace {

// By MissionState.
constexpr const char* NAME_FORMATS[] = {"{0}", "<color=#13B1FFFF>{0}</color>", "<color=#FFD800FF>{0}</color>"};

} // namespace

void MainQuestCharaNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const MainQuestChara::Node* node = ShowEntryOf(orner->sortNodeList);
    // Everything below reads through node, so a cell without an entry stops here.
    if (!node)
        return;
    ShowPicture(*charaImage, PictureAddress::GetUnitIconURL(node->listData->id), {.keepsBundle = true});
    for (const Ref<Image>& image : {charaImage, frameImageFront, frameImageBack})
        image->color = node->open ? Color::White() : closeColor;
    nodeButton->SetInteractable(node->open);
    // The enum's number picks the format, so NAME_FORMATS must keep the order of MissionState:
    // AllDone is 2 and gives #FFD800FF.
    nameText->text = Format(NAME_FORMATS[ToInt(node->missionState)], node->listData->unit_name);
    SetActive(badgeObject, node->newCount > 0);
    SetActive(completeObject, node->missionState == MainQuestChara::Node::MissionState::AllDone);
}

void MainQuestCharaNode::OnClickNodeButton()
{
    orner->OnClickNodeButton(itemIndex);
}

} // namespace game
