/*
 * Fills one row from a player's parameters: first the texts and the marks that may be hidden, then
 * the pictures. Each call sets every part anew, so a row can be used again for another player
 * without keeping anything of the last.
 */
#include "game/social/UserBanner.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/utils/Durations.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/social/UserParams.h"
#include "game/party/windows/PartySlot.h"
#include "game/social/common/PlayerPictures.h"
#include "game/social/common/PlayerText.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/CharaIcon.h"

namespace game {

REGISTER(UserBanner)

void UserBanner::UpdateBanner(const UserBannerParam& param, MainManager& manager)
{
    textName->text = fmt::format("{}　Rank {}", OneLine(param.name), param.rank);
    SetActive(objFriend, param.relevance == Relevance::FRIEND);
    // A negative power hides the whole field, while 0 is still shown. The text is set either way.
    SetActive(objPower, param.power >= 0);
    textPower->text = std::to_string(param.power);
    textLogin->text = "最終ログイン: " + Utils::GetCurrentTimeDifferenceUnix(param.lastLogin);
    ShowPictures(param, manager);
}

void UserBanner::ShowPictures(const UserBannerParam& param, MainManager& manager)
{
    if (Tables().GetUnitListDataTable().Contains(param.partnerId))
        ShowPicture(*iconPartner, PictureAddress::GetUnitIconURL(param.partnerId));
    else
        ClearPicture(*iconPartner);
    ShowDegree(*iconDegree, param.degreeId, *textDegreeVal, param.degreeVal);

    // Stays at its defaults if the table lacks the summon, and is drawn even so, to replace what
    // the slot showed before.
    SummonIconParam lent;
    if (Tables().GetSummonListDataTable().Contains(param.summonMId))
        lent.Set(param.summonMId, param.summonArousal, false, 0);
    summon->Draw(*manager.poolManager, lent);
}

} // namespace game
