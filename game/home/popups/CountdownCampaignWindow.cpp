/*
 * Plays a campaign's countdown from one number of days to the next, then opens the reward window
 * if there is one. CoOpen waits for the animation, then for that window to close, and only then
 * hides the countdown and calls back.
 */
#include "game/home/popups/CountdownCampaignWindow.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/shop/CampaignData.h"
#include "game/home/popups/CampaignWindows.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/TouchBlock.h"

namespace game {
namespace {

constexpr int MOST_DAYS = 99;
constexpr auto ANIM_2_TO_2 = "ef_countdown_01", ANIM_2_TO_1 = "ef_countdown_02", ANIM_1_TO_1 = "ef_countdown_03",
               ANIM_LAST = "ef_countdown_last";
constexpr auto SE_NUM_SCALE_DOWN = "se_eff054", SE_NUM_EXPLODE = "LvUp", SE_PETAL = "SE_Tandem_Heal_Buff";

// By how many digits the numbers have.
const char* ClipOf(int now, int next)
{
    // From 11 to 10 both numbers have two digits, from 10 to 9 only the first has, and from 9 to 8
    // neither. Reaching 0 has a clip of its own, so it is tested first.
    if (next == 0)
        return ANIM_LAST;
    if (next > 9)
        return ANIM_2_TO_2;
    return now > 9 ? ANIM_2_TO_1 : ANIM_1_TO_1;
}

} // namespace

REGISTER(CountdownAnimation)
REGISTER(CountdownCampaignWindow)

Task CountdownAnimation::CoStartAnimation(int num)
{
    // For 1 this gives 1 and 0; 0 stays at 0 and also plays the last clip.
    const int now = std::clamp(num, 0, MOST_DAYS), next = std::max(now - 1, 0);
    const std::string chara = fmt::format("chara_{:03}", num);
    co_await CoShowPicture(imgChara, PictureAddress::In("image/anniversary/" + chara, chara));
    // The banner and the petal sound are loaded only for the last clip.
    if (next == 0) {
        co_await CoShowPicture(imgBanner, PictureAddress::In("image/campaign_bonus/anniversary_01", "anniversary_01"));
        co_await Share::Get().soundMgr->CoLoadOrDoWithout(SE_PETAL);
    }
    numNow->text = numAdd->text = std::to_string(now);
    numNext->text = std::to_string(next);

    Show(Host());
    anim->Play(ClipOf(now, next));
    co_await Until([this] { return anim->IsEndAnim(); });
}

void CountdownAnimation::Release()
{
    Hide(Host());
    // The sound is loaded only on the last day, so it is unloaded only if present.
    if (SoundManager& sounds = *Share::Get().soundMgr; sounds.IsLoaded(SE_PETAL))
        sounds.Unload(SE_PETAL);
}

void CountdownAnimation::CallSeNumberScaleDown()
{
    PlaySound(SE_NUM_SCALE_DOWN);
}

void CountdownAnimation::CallSeExplode()
{
    Share::Get().soundMgr->Stop(SE_NUM_SCALE_DOWN);
    PlaySound(SE_NUM_EXPLODE);
}

void CountdownAnimation::CallSePetal()
{
    PlaySound(SE_PETAL);
}

void CountdownCampaignWindow::Open(int id, Ref<CampaignRewardWindow> campaignRewardWindow, Callback<bool> endEvent)
{
    Run(CoOpen(id, campaignRewardWindow, std::move(endEvent)));
}

Task CountdownCampaignWindow::CoOpen(int id, Ref<CampaignRewardWindow> rewards, Callback<bool> endEvent)
{
    {
        // The inner block ends the hold before the reward window opens, as the player has to close
        // that window.
        const TouchHold hold;
        co_await obj->CoStartAnimation(Tables().GetCampaignBonusDataTable().At(id).count_down_day);
    }
    if (rewards) {
        Signal closed;
        rewards->Host().MoveToFront();
        rewards->Open(id, closed);
        co_await closed;
    }
    obj->Release();
    endEvent(true);
}

} // namespace game
