/*
 * Fills one row of a ranking from its record and writes the period line that the ranking page and
 * the reward page share.
 */
#include "game/social/ranking/MainBattlePowerRankingNode.h"

#include "engine/base/Clock.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/core/utils/Durations.h"
#include "game/party/windows/PartySlot.h"
#include "game/social/common/PlayerPictures.h"
#include "game/social/common/PlayerText.h"
#include "game/social/ranking/MainRankingWindow.h"
#include "game/ui/framework/MainManager.h"

namespace game {

REGISTER(MainBattlePowerRankingNode)

void MainBattlePowerRankingNode::UpdateNode(const BattlePowerRankingParam& param, MainManager& manager)
{
    textRank->text = fmt::format("Rank {}", param.rank);
    textName->text = OneLine(param.name);
    textTargetValue->text = std::to_string(param.targetValue);
    textRanking->text = RankingText(param.ranking);

    // The number of sprites decides how many places get a picture: with three, places 1 to 3 use
    // sprites 0 to 2 and place 4 shows text. The lower bound keeps place 0, out of the ranking,
    // from indexing before the first sprite.
    const bool isTop = param.ranking >= 1 && param.ranking <= std::ssize(sprTopRanker);
    SetActive(textRanking, !isTop);
    SetActive(imageTopRanker, isTop);
    if (isTop)
        imageTopRanker->sprite = sprTopRanker[param.ranking - 1];

    SetActive(objMySelfFrame, param.isSelf);
    ShowFace(*icon, manager, param.partnerMId);
    ShowDegree(*iconDegree, param.degreeId, *textDegreeVal, param.degreeVal);
}

std::string PeriodText(const BattlePowerRankingNetParam::Info& info)
{
    const auto day = [](const DateTime& date) {
        return fmt::format("{}月{}日({})", date.month, date.day, Utils::GetWeekDay(date.Weekday()));
    };
    // Both ends are turned into local time before the day and weekday are taken, since the date
    // itself may differ. The end also shows its time, padded as in 09:05.
    const DateTime end = Clock::ToLocal(info.timeEnd);
    return fmt::format(
        "開催期間：{} 〜 {} {:02}:{:02}", day(Clock::ToLocal(info.timeStart)), day(end), end.hour, end.minute);
}

} // namespace game
