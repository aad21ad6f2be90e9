/*
 * Fills one chapter banner from the page's nodeList entry and passes a click back with its index.
 * The mode is asked from the page on every update, so a change of difficulty needs no more than a
 * refresh of the list.
 */
#include "game/quest/menus/MainQuestChapterNode.h"

#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/quest/QuestMarks.h"
#include "game/quest/menus/MainQuestChapter.h"
#include "game/quest/menus/MainQuestMap.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(MainQuestChapterNode)

void MainQuestChapterNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const MainQuestChapter::Node* node = ShowEntryOf(orner->nodeList);
    // Without an entry there is nothing to fill in.
    if (!node)
        return;
    const bool isLocked = orner->IsHard() && !node->hard;
    // Stands in for a hard mode that isn't open, with the mission total of the normal mode: a
    // chapter with 30 missions shows 0 / 30 behind its lock.
    const MainQuestData::Capter untouched{.no = node->normal.no, .maxMission = node->normal.maxMission};
    const MainQuestData::Capter chapter = orner->IsHard() ? node->hard.value_or(untouched) : node->normal;
    ShowPicture(*bannerImage, MainQuestMap::PictureOf(chapter.no, MainQuestMap::Part::Banner));
    numberText->text = fmt::format("第{}章", chapter.no);
    missionText->text = fmt::format("{} / {}", chapter.clearMission, chapter.maxMission);
    // The parent is switched so that the whole mission display goes, not just the text.
    SetActive(missionText->Host().Parent(), chapter.maxMission > 0);
    marks->Set(chapter.badge);
    SetActive(lockImage, isLocked);
    button->SetInteractable(!isLocked);
}

void MainQuestChapterNode::OnClickNodeButton()
{
    orner->OnClickNodeButton(itemIndex);
}

} // namespace game
