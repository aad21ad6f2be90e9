/*
 * Fills the small text pieces that the battle windows share. The treasure counts are read from the
 * saved battle on each enable, while the other pieces change only when a window calls them.
 * ContinueOffer writes the cost and the continues left, then draws the player's diamonds through
 * OwnedDiamonds, a step that can be repeated alone after a purchase.
 */
#include "game/battle/hud/windows/WindowParts.h"

#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/master/Common.h"

namespace game {

REGISTER(TreasureCounts)
REGISTER(RankRow)
REGISTER(OwnedDiamonds)
REGISTER(ContinueOffer)

void TreasureCounts::OnEnable()
{
    // The position in counts is the grade asked for, so the texts must be listed in the order of
    // the grades.
    for (int grade = 0; grade < std::ssize(counts); ++grade)
        counts[grade]->text = std::to_string(SaveQB().GetTreasureCount(grade));
}

void RankRow::RankTextFormat(const std::string& name, int64_t point, bool isOwn)
{
    nameText->text = name;
    pointText->text = Format("{0, 11} pt", point);
    for (Text* text : {rankText, nameText, pointText})
        text->color = isOwn ? USER_COLOR : OTHER_COLOR;
}

void RankRow::SetPlace(int order)
{
    rankText->text = Format("{0}位", order);
}

int OwnedDiamonds::Count()
{
    return Share::Get().param.userInfo.TotalDiamond();
}

void OwnedDiamonds::Set(int count, bool isEnough)
{
    diamondCountText->text = Format("{0}個", count);
    diamondCountText->color = isEnough ? green : red;
}

void ContinueOffer::Set(bool isUnion, int continuesLeft)
{
    cautionText->text = Format("ダイヤ{0}個を消費して復活しますか？", Common::CONTINUE_DIAMOND_COST());
    if (!isUnion)
        cautionText->text += "\nすべてのユニットHPが全回復し、\nスキルゲージがMAXの状態になります";
    // A negative number means no limit; 0 is shown as none left.
    cautionUnionText->text = continuesLeft < 0 ? "※コンティニュー回数は無制限です"
                                               : Format("※コンティニュー回数は残り{0}回です", continuesLeft);
    GetDiamondcount();
}

void ContinueOffer::GetDiamondcount()
{
    // Owning exactly the cost is enough and shows green.
    diamonds->Set(OwnedDiamonds::Count(), OwnedDiamonds::Count() >= Common::CONTINUE_DIAMOND_COST());
}

} // namespace game
