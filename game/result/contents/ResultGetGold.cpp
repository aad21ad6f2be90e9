/*
 * Works out the target and the step per frame, then counts up; ShowGold caps each value at
 * afterGold, so that has to be set first.
 */
#include "game/result/contents/ResultGetGold.h"

#include "engine/base/Clock.h"
#include "engine/ui/Text.h"
#include "game/core/utils/Texts.h"
#include "game/model/UserInfo.h"

namespace game {

REGISTER(ResultGetGold)

void ResultGetGold::SetParam(int getGold, int haveGold)
{
    NoteParam();
    // Added in 64 bits, as the sum of two large ints could overflow.
    afterGold = std::min<double>(int64_t{haveGold} + getGold, UserInfo::MAX_GOLD);
    valGaugeAdd = std::max(static_cast<double>(getGold) / Clock::FRAME_RATE, 1.0);
    textGetGold->text = "+" + Utils::ToStringComma(getGold);
    ShowGold(haveGold);
}

Task ResultGetGold::CoStaging()
{
    co_await CoDelay();
    co_await CoCount("Gold", [this] {
        // haveGold keeps the fraction of each step; only the text cuts it off.
        ShowGold(haveGold + valGaugeAdd);
        return haveGold < afterGold;
    });
    ShowGold(afterGold);
}

void ResultGetGold::ShowGold(double gold)
{
    haveGold = std::min(gold, afterGold);
    textHaveGold->text = Utils::ToStringComma(static_cast<int64_t>(haveGold));
}

} // namespace game
