#include "game/present/RewardIcon.h"

#include "engine/ui/Image.h"
#include "game/assets/Pictures.h"
#include "game/core/rules/Rewards.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/player/StampData.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/icons/ItemIcon.h"

namespace game {

REGISTER(RewardIcon)

void RewardIcon::UpdateIcon(MainPoolManager& pool, KindParam::Category category, int id, const IconParam* param)
{
    using enum KindParam::Category;
    const auto plain = param ? nullptr : Utils::GetSimpleIconParam(category == AutoItem ? Item : category, id);
    const IconParam* shown = category == Stamp ? nullptr : param ? param : plain.get();
    lender = pool;

    CharaIcon& chara = pool.Keep(iconChara, Host());
    chara.ChangeShowUpUI(false);
    SetActive(iconChara, shown && chara.UpdateAnyIcon(*shown));

    ItemIcon& item = pool.Keep(iconItem, Host());
    SetActive(iconItem, shown && item.UpdateAnyIcon(*shown));
    item.ChangeNumObj(false);
    item.ChangeStatusNumObj(false);

    ClearPicture(*imageStamp);
    if (category == Stamp)
        ShowStamp(id);
}

CharaIcon* RewardIcon::Chara() const
{
    return iconChara && iconChara->Host().IsActive() ? iconChara.Get() : nullptr;
}

void RewardIcon::ShowStamp(int seriesId)
{
    const auto& stamps = Tables().GetStampDataTable();
    if (const auto first = std::ranges::find(stamps, seriesId, &StampData::series_list_id); first != stamps.end())
        ShowPicture(*imageStamp, PictureAddress::GetStampURL(seriesId, first->sub_stamp_id), {.keepsBundle = true});
}

void RewardIcon::OnDestroy()
{
    if (lender)
        lender->ReleaseFrom(Host());
}

} // namespace game
