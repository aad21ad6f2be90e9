// The pictures that come from bundles. The common atlas is in AtlasAccessorCommon.cpp.
#include "game/assets/AtlasAccessor.h"

#include "engine/graphics/Sprite.h"
#include "engine/graphics/Texture.h"
#include "game/assets/DataLoader.h"
#include "game/assets/PictureAddress.h"
#include "game/core/state/Share.h"

namespace game {
namespace {

using CallbackObject = AtlasAccessor::CallbackObject;

void LoadAsItIs(
    const PictureAddress& address, int id, CallbackObject callback, OnLoadFailed failed = {}, bool isHeavyCheck = true)
{
    const auto deliver = [id, callback](std::shared_ptr<Asset> asset) { callback({std::move(asset), id}); };
    Share::Get().dataloader->LoadRequestOrDummy(address.asset, address.bundle, deliver, failed, isHeavyCheck);
}

void LoadSprite(const PictureAddress& address, AtlasAccessor::CallbackSprite callback)
{
    LoadAsItIs(address, 0,
        [callback](const AtlasAccessor::Param& loaded) { callback(AtlasAccessor::ConvertToSprite(loaded.obj)); });
}

void LoadSprite(const PictureAddress& address, int id, CallbackObject callback)
{
    LoadSprite(address, [id, callback](std::shared_ptr<Sprite> sprite) { callback({std::move(sprite), id}); });
}

void Unload(const PictureAddress& address)
{
    Share::Get().dataloader->UnLoadRequest(address.bundle);
}

} // namespace

REGISTER(AtlasAccessor)

std::shared_ptr<Sprite> AtlasAccessor::Param::AsSprite() const
{
    return std::dynamic_pointer_cast<Sprite>(obj);
}

std::shared_ptr<Texture> AtlasAccessor::Param::AsTexture() const
{
    return std::dynamic_pointer_cast<Texture>(obj);
}

std::shared_ptr<Sprite> AtlasAccessor::ConvertToSprite(const std::shared_ptr<Asset>& asset)
{
    if (const auto texture = std::dynamic_pointer_cast<Texture>(asset))
        return Sprite::Whole(texture);
    return std::dynamic_pointer_cast<Sprite>(asset);
}

void AtlasAccessor::GetUnitIcon(int masterId, CallbackObject callback)
{
    LoadSprite(PictureAddress::UnitIcon(masterId), masterId, callback);
}

void AtlasAccessor::UnloadUnitIcon(int masterId)
{
    Unload(PictureAddress::UnitIcon(masterId));
}

void AtlasAccessor::GetUnitWholeBody(
    int masterId, CallbackObject callback, OnLoadFailed failedCallback, bool isHeavyCheck)
{
    LoadAsItIs(PictureAddress::UnitBody(masterId), masterId, callback, failedCallback, isHeavyCheck);
}

void AtlasAccessor::UnloadUnitWholeBody(int masterId)
{
    Unload(PictureAddress::UnitBody(masterId));
}

void AtlasAccessor::GetSummonIcon(int masterId, CallbackObject callback)
{
    LoadSprite(PictureAddress::SummonIcon(masterId), masterId, callback);
}

void AtlasAccessor::UnloadSummonIcon(int masterId)
{
    Unload(PictureAddress::SummonIcon(masterId));
}

void AtlasAccessor::GetSummonBody(int masterId, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::SummonBody(masterId), masterId, callback);
}

void AtlasAccessor::UnloadSummonBody(int masterId)
{
    Unload(PictureAddress::SummonBody(masterId));
}

void AtlasAccessor::GetWeaponIcon(int masterId, CallbackObject callback)
{
    LoadSprite(PictureAddress::WeaponIcon(masterId), masterId, callback);
}

void AtlasAccessor::UnloadWeaponIcon(int masterId)
{
    Unload(PictureAddress::WeaponIcon(masterId));
}

void AtlasAccessor::GetWeaponBody(int masterId, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::WeaponBody(masterId), masterId, callback);
}

void AtlasAccessor::UnloadWeaponBody(int masterId)
{
    Unload(PictureAddress::WeaponBody(masterId));
}

void AtlasAccessor::GetAccessoryIcon(int masterId, CallbackObject callback)
{
    LoadSprite(PictureAddress::AccessoryIcon(masterId), masterId, callback);
}

void AtlasAccessor::UnloadAccessoryIcon(int masterId)
{
    Unload(PictureAddress::AccessoryIcon(masterId));
}

void AtlasAccessor::GetAccessoryBody(int masterId, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::AccessoryBody(masterId), masterId, callback);
}

void AtlasAccessor::UnloadAccessoryBody(int masterId)
{
    Unload(PictureAddress::AccessoryBody(masterId));
}

void AtlasAccessor::GetMaterialIcon(int masterId, CallbackObject callback)
{
    LoadSprite(PictureAddress::MaterialIcon(masterId), masterId, callback);
}

void AtlasAccessor::UnloadMaterialIcon(int masterId)
{
    Unload(PictureAddress::MaterialIcon(masterId));
}

void AtlasAccessor::GetMaterialBody(int masterId, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::MaterialBody(masterId), masterId, callback);
}

void AtlasAccessor::UnloadMaterialBody(int masterId)
{
    Unload(PictureAddress::MaterialBody(masterId));
}

void AtlasAccessor::GetItemIcon(int masterId, CallbackObject callback)
{
    LoadSprite(PictureAddress::ItemIcon(masterId), masterId, callback);
}

void AtlasAccessor::UnloadItemIcon(int masterId)
{
    Unload(PictureAddress::ItemIcon(masterId));
}

void AtlasAccessor::GetItemBody(int masterId, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::ItemBody(masterId), masterId, callback);
}

void AtlasAccessor::UnloadItemBody(int masterId)
{
    Unload(PictureAddress::ItemBody(masterId));
}

void AtlasAccessor::GetMagicStoneIcon(int masterId, CallbackObject callback)
{
    LoadSprite(PictureAddress::MagicStoneIcon(masterId), masterId, callback);
}

void AtlasAccessor::UnloadMagicStoneIcon(int masterId)
{
    Unload(PictureAddress::MagicStoneIcon(masterId));
}

void AtlasAccessor::GetMagicStoneBody(int masterId, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::MagicStoneBody(masterId), masterId, callback);
}

void AtlasAccessor::UnloadMagicStoneBody(int masterId)
{
    Unload(PictureAddress::MagicStoneBody(masterId));
}

void AtlasAccessor::GetBg(const std::string& bgName, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::Background(bgName), 0, callback);
}

void AtlasAccessor::UnloadBg(const std::string& bgName)
{
    Unload(PictureAddress::Background(bgName));
}

void AtlasAccessor::GetUnionBossBanner(int unionId, CallbackSprite callback)
{
    LoadSprite(PictureAddress::UnionBossBanner(unionId), callback);
}

void AtlasAccessor::UnloadUnionBossBanner(int unionId)
{
    Unload(PictureAddress::UnionBossBanner(unionId));
}

void AtlasAccessor::GetHelpBanner(int pageIndex, int bannerIndex, const HelpData& data, CallbackHelpBanner callback)
{
    LoadSprite(PictureAddress::HelpBanner(bannerIndex, data),
        [=](std::shared_ptr<Sprite> sprite) { callback(sprite, pageIndex, bannerIndex); });
}

void AtlasAccessor::UnloadHelpBanner(int bannerIndex, const HelpData& data)
{
    Unload(PictureAddress::HelpBanner(bannerIndex, data));
}

void AtlasAccessor::GetStamp(int seriesListId, int subId, CallbackObject callback)
{
    LoadSprite(PictureAddress::Stamp(seriesListId, subId), 0, callback);
}

void AtlasAccessor::UnloadStamp(const std::string& folderPath)
{
    Unload(PictureAddress::StampSeries(folderPath));
}

void AtlasAccessor::GetAdvFace(const std::string& characterName, const std::string& exp, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::AdvFace(characterName, exp), 0, callback);
}

void AtlasAccessor::UnloadAdvFace(const std::string& characterName)
{
    Unload(PictureAddress::AdvFace(characterName, ""));
}

void AtlasAccessor::GetInfoBanner(int id, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::InfoBanner(id), 0, callback);
}

void AtlasAccessor::UnloadInfoBanner(int id)
{
    Unload(PictureAddress::InfoBanner(id));
}

void AtlasAccessor::GetDegree(int id, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::Degree(id), id, callback);
}

void AtlasAccessor::UnloadDegree(int id)
{
    Unload(PictureAddress::Degree(id));
}

void AtlasAccessor::GetLinkBanner(const std::string& bannerName, CallbackSprite callback)
{
    LoadSprite(PictureAddress::LinkBanner(bannerName), callback);
}

void AtlasAccessor::UnloadLinkBanner(const std::string& bannerName)
{
    Unload(PictureAddress::LinkBanner(bannerName));
}

void AtlasAccessor::GetExchangeBanner(int id, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::ExchangeBanner(id), 0, callback);
}

void AtlasAccessor::UnloadExchangeBanner(int id)
{
    Unload(PictureAddress::ExchangeBanner(id));
}

} // namespace game
