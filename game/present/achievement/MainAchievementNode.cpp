/*
 * Fills one row of the achievement list from the entry that the page lists at its index.
 * UpdateItem sets what both views share, then either hands an unclaimed entry to ShowChallenge or
 * writes the time of receipt for a claimed one. A press on the icon looks the entry up again in
 * the page's list.
 */
#include "game/present/achievement/MainAchievementNode.h"

#include "engine/format/Format.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/framework/kro/Date.h"
#include "game/model/present/ReceiveBaseParam.h"
#include "game/present/RewardIcon.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/MainPoolManager.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(MainAchievementNode)

void MainAchievementNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const Row* row = ShowEntryOf(page->ListItem());
    if (!row)
        return;
    const bool isChallenge = row->current == MainAchievement::Current::CHALLENGE;
    SetActive(objChallengeUIs, isChallenge);
    SetActive(objHistoryUIs, !isChallenge);
    SetActive(objBeginnerUIs, row->flagBeginner);
    // A beginner entry hides the help button even if it has a helpDataId.
    SetActive(objHelpButton, !row->flagBeginner && row->helpDataId != 0);
    textName->text = row->name;
    textDescription->text = row->description;
    textNum->text = Format(ReceiveBaseParam::NUM_FORMAT, row->objectNum);
    SetActive(textNum, row->objectType != KindParam::Category::Stamp); // it would cover the stamp's words
    nodeIcon->UpdateIcon(*page->mainManager->poolManager, row->objectType, row->objectId, row->objectParam.get());
    if (isChallenge)
        ShowChallenge(*row);
    else
        textDateTime->text = Format(ReceiveBaseParam::RECEIVED_FORMAT, Kro::Date::GetDateTime(row->unixTime));
}

void MainAchievementNode::ShowChallenge(const Row& row)
{
    const bool isOpen = !row.flagAchievement;
    SetActive(objClearGauge, !isOpen);
    SetActive(objReceiveButton, !isOpen);
    SetActive(buttonChallenge, isOpen);
    SetActive(imageNotClearGauge, isOpen);
    // An open challenge without a link keeps its button in view, but it can't be pressed.
    buttonChallenge->SetInteravtable(row.link != SubPage::Empty);
    // The cast keeps the fraction: 3 of 4 fills 0.75, where whole numbers would give 0. A maximum
    // of 0 leaves the gauge empty instead of dividing by it.
    imageNotClearGauge->SetAmount(row.progressMax == 0 ? 0 : static_cast<float>(row.progressNow) / row.progressMax);
    textProgress->text = fmt::format("{} / {}", row.progressNow, row.progressMax);
    // Here unixTime is the end of a limited challenge, while in the history it is the time of
    // receipt.
    const bool runsOut = isOpen && row.tab == MainAchievement::Tab::LIMITED;
    textRemaining->text = runsOut ? ReceiveBaseParam::TimeLeftText(row.unixTime) : "";
}

void MainAchievementNode::OnPress_Icon()
{
    const Row& row = Shown();
    if (row.current == MainAchievement::Current::CHALLENGE && row.objectType != KindParam::Category::Stamp)
        page->Run(page->CoOpenDetailWindow(row.objectType, row.objectId));
}

} // namespace game
