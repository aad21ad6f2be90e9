/*
 * Sets the looks of the home page's large buttons from one reply, each by its own method. The
 * quest button's effect starts a second later, in a task whose handle is kept so that a further
 * Set replaces it.
 */
#include "game/home/HomeModes.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/shop/CampaignData.h"
#include "game/home/ExpeditionButton.h"
#include "game/net/messages/home/HomeMessages.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {
namespace {

void GetRawImage(const CampaignData& data, TextureImage& image)
{
    ShowPicture(image, PictureAddress::GetCampaignTextURL(data.asset_name), {.nativeSize = true});
}

} // namespace

REGISTER(HomeModes)

void HomeModes::Set(const ReceiveMainMypage& reply)
{
    expedition->Set(reply.explore.status, reply.explore.endTime);
    SetQuest(reply.questStatus == 1);
    SetUnionBattle(reply.unionStatus == 1);
    SetLabyrinth(reply.holdingLabyFlag, reply.openLabyFlag);
    SetCampaigns(reply.campaignList);
}

void HomeModes::SetQuest(bool highlighted)
{
    // The flag serves as the index: false takes sprite 0, the plain one, and true takes sprite 1.
    questButtonImage->sprite = questButtonEffectImage->sprite = questButtonSprites.at(highlighted);
    Hide(questButtonEffectAnim);
    // Without the stop, a second Set within the second would leave two tasks, each starting the
    // effect.
    questEffect.Stop();
    questEffect = Run(CoQuestButtonAnim());
}

Task HomeModes::CoQuestButtonAnim()
{
    co_await Seconds(1);
    Show(questButtonEffectAnim);
    questButtonEffectAnim->Play("MypQuestEffect");
}

void HomeModes::SetUnionBattle(bool invited)
{
    unionBattleButtonImage->sprite = unionBattleButtonSprites.at(invited);
    unionBattleBadge->SetActive(invited);
}

void HomeModes::SetLabyrinth(bool inSeason, bool open)
{
    // Out of season the whole layout is hidden, whatever `open` says. In season but not open, the
    // closed mark shows and the button takes no taps.
    labyLayout->SetActive(inSeason);
    labyrinthClose->SetActive(!open);
    labyrinthButton->SetInteractable(open);
}

// The text of a campaign that has ended stays for as long as the page does.
void HomeModes::SetCampaigns(const std::vector<int>& ids)
{
    for (const CampaignData& campaign : Tables().GetCampaignDataTable()) {
        const auto type = static_cast<size_t>(campaign.campaign_type);
        // The bounds come first, as the type is the index below; a negative one has become a huge
        // number by the cast and is skipped too.
        if (type >= campaignTextImages.size() || !std::ranges::count(ids, campaign.id))
            continue;
        Show(campaignTextImages[type]);
        GetRawImage(campaign, *campaignTextImages[type]);
    }
}

} // namespace game
