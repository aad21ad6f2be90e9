/*
 * Turns the chosen button into a place through arrayRank, reports it to the owner and closes.
 */
#include "game/social/ranking/MainRankingWindow.h"

#include "engine/ui/Text.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(MainRankingWindow)

std::string RankingText(int64_t ranking)
{
    return ranking != 0 ? fmt::format("{}位", ranking) : "圏外";
}

void MainRankingWindow::Open(int64_t ownRanking)
{
    textMyRanking->text = RankingText(ownRanking);
    SetActive(objOffMyRank, ownRanking == 0);
    UIWindowBase::Open();
}

void MainRankingWindow::onClickRank()
{
    using enum SplitLoadScrollBase::ScrollSetType;
    if (!obj->IsShown())
        return;
    // arrayRank needs an entry for each button. An entry of 0 centres the player's own place, and
    // another, such as 50, goes to the top.
    const int64_t ranking = arrayRank.at(singlesRankButton->GetTrueNum());
    onClickRankEvent(ranking != 0 ? TARGET_TOP : TARGET_CENTER, ranking);
    Close({}, false);
}

} // namespace game
