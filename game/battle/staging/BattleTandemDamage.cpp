/*
 * Builds rows of numbers from one template, and plays a hit or a total in each. Init has to run
 * before the rows are used, as it fills `tandemNumArray`.
 */
#include "game/battle/staging/BattleTandemDamage.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"
#include "game/ui/widgets/MyNumber.h"

namespace game {

REGISTER(BattleTandemNumber)
REGISTER(BattleTandemDamage)

namespace {

constexpr const char *HIT_STATE = "TandemNumber", *TOTAL_STATE = "TandemNumber2";
constexpr Vec2 ROW_STEP{130, -20}, FIRST_ROW{-130, 60};

} // namespace

void BattleTandemNumber::SetType(BattleNumber::Type type)
{
    resistMark->SetActive(type == BattleNumber::Type::RESIST);
    weakMark->SetActive(type == BattleNumber::Type::WEAK);
    totalMark->SetActive(type == BattleNumber::Type::TOTAL_DAMAGE);
}

void BattleTandemNumber::Play(int damage, bool last)
{
    Show(Host());
    animator->Play(last ? TOTAL_STATE : HIT_STATE);
    number->Set(std::clamp(damage, 0, LARGEST));
}

float BattleTandemNumber::GetTime() const
{
    // The length of the total's motion, whichever motion this number is playing.
    return animator->LengthOf(TOTAL_STATE);
}

void BattleTandemDamage::Init()
{
    for (int row = 0; row < ROWS; ++row) {
        for (Ref<BattleTandemNumber>& number : tandemNumArray[row]) {
            number = &Copy(*tandemNumber, &Host());
            // Numbers of one row share a point; rows go right and down, from (-130, 60) to (0, 40)
            // and so on.
            number->Host().SetLocalPosition(Vec3(FIRST_ROW + ROW_STEP * static_cast<float>(row), 0));
        }
    }
}

void BattleTandemDamage::SetPosition(int damage)
{
    // Shifts by the digits of the total: 12345 moves it by five times `space`.
    Host().SetLocalPosition({x + space * static_cast<float>(std::to_string(damage).size()), y, 0});
}

} // namespace game
