/*
 * Shows a unit's or a summon's figures before and after the planned training. SetCompare and
 * SetCompareSummon each show their own root and hide the other, so one panel serves both. They
 * pass pairs of figures to StatusChange, which writes the two texts and tints the arrow between
 * them.
 */
#include "game/growth/training/UnitStatus.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/ui/gauges/MultiIconCounter.h"

#include <fmt/format.h>

namespace game {

namespace {

// A maximum wins over a rise: a figure that has risen to its maximum comes out orange, not green.
std::string Marked(const auto& value, bool hasRisen, bool isMax)
{
    if (!hasRisen && !isMax)
        return fmt::format("{}", value);
    return fmt::format("<color={}>{}</color>", isMax ? "#FF9C00FF" : "#0EC610FF", value);
}

} // namespace

REGISTER(StatusChange)
REGISTER(UnitStatus)

void StatusChange::Set(std::string left, std::string right)
{
    leftText->text = std::move(left);
    rightText->text = std::move(right);
    // Takes back the tint of an earlier comparison; Compare calls Set first and tints afterwards,
    // only for a rise.
    arrow->color = Color::White();
}

void StatusChange::Compare(int64_t left, int64_t right, bool isLeftMax, bool isRightMax, const std::string& leftPattern,
    const std::string& rightPattern)
{
    // The left figure is never marked as risen. With 40 and the pattern "{}/60" the text is
    // "40/60", with colour tags around the 40 alone if it is the maximum.
    Set(fmt::format(fmt::runtime(leftPattern), Marked(left, false, isLeftMax)),
        fmt::format(fmt::runtime(rightPattern), Marked(right, right > left, isRightMax)));
    if (right > left)
        arrow->color = isRightMax ? plusMaxColor : plusColor;
}

void UnitStatus::SetCompare(const UnitNode& left, const UnitNode& right, TrainingPlan::Kind id)
{
    using enum TrainingPlan::Kind;
    Show(unitRoot);
    Hide(summonRoot);
    const bool wasCapped = id == Lv && left.IsAtCap(), isCapped = id == Lv && right.IsAtCap();
    if (id == Limit) {
        // On this tab the level cap is what grows, so the current level goes into the pattern as
        // fixed text. Level 40 with a cap going from 60 to 65 makes the pattern "40/{}" and the
        // texts "40/60" and "40/65".
        lv->Compare(left.maxLv, right.maxLv, left.limit >= left.maxLimit, right.limit >= right.maxLimit,
            fmt::format("{}/{{}}", left.lv), fmt::format("{}/{{}}", right.lv));
    } else {
        lv->Compare(left.lv, right.lv, wasCapped, isCapped, fmt::format("{{}}/{}", left.maxLv),
            fmt::format("{{}}/{}", right.maxLv));
    }
    if (id == Lv) {
        hp->Compare(left.hp, right.hp, wasCapped, isCapped);
        atk->Compare(left.attack, right.attack, wasCapped, isCapped);
    } else {
        hp->Set(std::to_string(left.hp), std::to_string(right.hp));
        atk->Set(std::to_string(left.attack), std::to_string(right.attack));
    }
    technic->Compare(left.technic, right.technic, id == Technic && left.technic >= left.maxTechnic,
        id == Technic && right.technic >= right.maxTechnic);
    SetExp(left, right, id == Lv);
    limitCounter->Host().SetActive(left.maxLimit > 0);
    limitCounter->Init();
    // The counter takes the present limit and the gain, not the new total: 2 rising to 4 is passed
    // as 2 and 2.
    limitCounter->SetAddNumber(left.limit, right.limit - left.limit);
}

void UnitStatus::SetExp(const UnitNode& left, const UnitNode& right, bool isLvTab)
{
    // ShareOfLevel and ExpToNextLevel are meant for a unit below its cap, so at the cap a full
    // gauge and 0 stand in for them.
    const bool isFull = right.IsAtCap();
    expGauge->SetAmount(isFull ? 1 : right.ShareOfLevel());
    expGauge->sprite = isFull && isLvTab ? plusMaxFill : plusFill;
    expText->text = Marked(fmt::format("次のLvまで {}", isFull ? 0 : right.ExpToNextLevel()),
        !isFull && right.exp > left.exp, isFull && isLvTab);
}

void UnitStatus::SetCompareSummon(int left, int right)
{
    Hide(unitRoot);
    Show(summonRoot);
    arousal->Compare(left, right, left >= MAX_AROUSAL, right >= MAX_AROUSAL);
}

} // namespace game
