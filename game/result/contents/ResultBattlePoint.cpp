/*
 * Fills the fixed rows of a result with players sorted by points. Both contents share FillRows,
 * which sorts the caller's list in place; the raid then looks for the player's own entry in that
 * same list.
 */
#include "game/result/contents/ResultBattlePoint.h"

#include "engine/text/Markup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/master/Common.h"
#include "game/result/contents/ResultFriendRequest.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {
namespace {

void FillRows(const auto& rows, std::vector<ResultBattlePointParam>& players, auto... settings)
{
    // Stable, so players with equal points keep the order they came in.
    std::ranges::stable_sort(players, std::greater(), &ResultBattlePointParam::point);
    for (size_t index = 0; index < rows.size(); ++index) {
        SetActive(rows[index], index < players.size());
        if (index < players.size())
            rows[index]->Set(players[index], settings...);
    }
}

} // namespace

REGISTER(ResultBattlePointNode)
REGISTER(ResultBattlePoint)
REGISTER(ResultRaidPointNode)
REGISTER(ResultRaidPoint)

void ResultBattlePointNode::Set(const ResultBattlePointParam& param, bool isRaid)
{
    userParam = param;
    texName->text = param.name;
    texPoint->text = std::to_string(param.point);
    // Only NO_POINT hides the number; a player with 0 points shows a 0.
    SetActive(texPoint, param.point != ResultBattlePointParam::NO_POINT);
    // In a raid the others get nullopt, which equals no index in ShowRelevance, so all their marks
    // are hidden, the friend button among them.
    const bool isMarked = !isRaid || param.typeRelevance == Relevance::MYSELF;
    ShowRelevance(isMarked ? std::optional(param.typeRelevance) : std::nullopt);
}

void ResultBattlePointNode::ShowRelevance(std::optional<Relevance> relevance)
{
    for (size_t index = 0; index < objsRelevance.size(); ++index)
        SetActive(objsRelevance[index], relevance == static_cast<Relevance>(index));
}

Task ResultBattlePointNode::CoClickFriendRequest()
{
    // The request goes out only after the second button was pressed, and the mark changes only if
    // CoFriendApply reports success. Otherwise the button stays for another try.
    if (co_await CommonDialog().PresetOpenCancelOk(
            Common::COMMON_TITLE, Literal(userParam.name) + "に\nフレンド申請を送りますか？")
            == ButtonResultID::BUTTON_2
        && co_await CoFriendApply(userParam.userId, userParam.name))
        ShowRelevance(Relevance::APPLYING);
}

void ResultBattlePoint::SetParam(std::vector<ResultBattlePointParam> battlePoints, bool isRaid)
{
    NoteParam();
    FillRows(nodePoints, battlePoints, isRaid);
}

void ResultRaidPointNode::Set(const ResultBattlePointParam& param)
{
    ResultBattlePointNode::Set(param, true);
    // With three sprites, place 3 takes the sprite at index 2, place 4 shows its number, and place
    // 0 shows neither.
    const bool hasMedal = param.rank >= 1 && param.rank <= std::ssize(sprsRank);
    SetActive(imageRank, hasMedal);
    SetActive(textRank, param.rank > std::ssize(sprsRank));
    imageRank->sprite = hasMedal ? sprsRank[param.rank - 1] : nullptr;
    textRank->text = fmt::format("{}位", param.rank);
}

void ResultRaidPoint::SetParam(std::vector<ResultBattlePointParam> battlePoints)
{
    NoteParam();
    FillRows(nodePoints, battlePoints);
    // The whole list is searched, not just the rows, so a player in place 50 still gets the
    // separate row.
    const auto own = std::ranges::find(battlePoints, Relevance::MYSELF, &ResultBattlePointParam::typeRelevance);
    SetActive(nodePointsMySelf, own != battlePoints.end());
    if (own != battlePoints.end())
        nodePointsMySelf->Set(*own);
}

} // namespace game
