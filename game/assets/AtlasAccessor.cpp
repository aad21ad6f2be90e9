// The pictures that come from bundles. The common atlas is in AtlasAccessorCommon.cpp.
#include "game/assets/AtlasAccessor.h"

#include "engine/assets/Bundle.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/Texture.h"
#include "game/assets/DataLoader.h"
#include "game/assets/PictureAddress.h"
#include "game/core/state/Share.h"

namespace game {
namespace {

using CallbackObject = AtlasAccessor::CallbackObject;

// Pages wait for their background, so a bundle with neither the asset nor a placeholder answers too, with nothing.
void LoadAsItIs(
    const PictureAddress& address, int id, CallbackObject callback, OnLoadFailed failed = {}, bool isHeavyCheck = true)
{
    // The callback and the asset name are copied because the bundle can come in a later frame,
    // when the caller's address may be gone. The id plays no part in the loading and is carried
    // along only to be handed back.
    const auto deliver = [id, callback, name = address.asset](std::shared_ptr<Bundle> bundle) {
        const std::shared_ptr<Asset> asset = bundle->LoadAny(name);
        // The asset itself is preferred, and the placeholder is looked for in the same bundle only
        // when it is missing. If both are missing, obj is null, so receivers have to check it.
        callback({asset ? asset : bundle->LoadAny(DataLoader::IMAGE_DUMMY_ASSET_NAME), id});
    };
    // Only the bundle is requested from the data loader. Which asset is meant stays inside
    // deliver, so a missing asset does not reach the failed callback, which is passed on for the
    // request itself.
    Share::Get().dataloader->LoadRequest(address.bundle, deliver, failed, isHeavyCheck);
}

// Whatever the bundle holds is turned into a sprite, so the receiver need not know whether it was
// stored as a texture or as a sprite. The id is a plain 0 because this callback has no place for
// one.
void LoadSprite(const PictureAddress& address, AtlasAccessor::CallbackSprite callback)
{
    LoadAsItIs(address, 0,
        [callback](const AtlasAccessor::Param& loaded) { callback(AtlasAccessor::ConvertToSprite(loaded.obj)); });
}

// Adds the id that the version above leaves out. For id 7 the inner load runs with 0, and the
// outer callback then gets the sprite together with 7, so a receiver can tell its requests apart.
void LoadSprite(const PictureAddress& address, int id, CallbackObject callback)
{
    LoadSprite(address, [id, callback](std::shared_ptr<Sprite> sprite) { callback({std::move(sprite), id}); });
}

// Only the bundle of the address counts here, not the asset. Each unload must therefore build its
// address from the same values as the load it ends, or another bundle is released.
void Unload(const PictureAddress& address)
{
    Share::Get().dataloader->UnLoadRequest(address.bundle);
}

} // namespace

REGISTER(AtlasAccessor)

std::shared_ptr<Sprite> AtlasAccessor::Param::AsSprite() const
{
    // The result shares ownership with obj, so it stays valid after the Param has gone. A null obj
    // gives null as well.
    return std::dynamic_pointer_cast<Sprite>(obj);
}

std::shared_ptr<Texture> AtlasAccessor::Param::AsTexture() const
{
    return std::dynamic_pointer_cast<Texture>(obj);
}

std::shared_ptr<Sprite> AtlasAccessor::ConvertToSprite(const std::shared_ptr<Asset>& asset)
{
    // Null fails both casts and comes out as null, so a missing picture passes through LoadSprite
    // without a special case. A texture gets a new sprite at every call, so two loads of one
    // texture give two different sprite objects.
    if (const auto texture = std::dynamic_pointer_cast<Texture>(asset))
        return Sprite::Whole(texture);
    return std::dynamic_pointer_cast<Sprite>(asset);
}

void AtlasAccessor::GetUnitIcon(int masterId, CallbackObject callback)
{
    // Icons go through LoadSprite, so AsSprite finds them even where the bundle holds a texture.
    // The bodies below go through LoadAsItIs and keep the kind they were stored as.
    LoadSprite(PictureAddress::GetUnitIconURL(masterId), masterId, callback);
}

void AtlasAccessor::UnloadUnitIcon(int masterId)
{
    Unload(PictureAddress::GetUnitIconURL(masterId));
}

void AtlasAccessor::GetUnitWholeBody(
    int masterId, CallbackObject callback, OnLoadFailed failedCallback, bool isHeavyCheck)
{
    // This is the one picture here whose caller can hear of a failed request and choose
    // isHeavyCheck. The others use the defaults of LoadAsItIs, with no failed callback and a heavy
    // check.
    LoadAsItIs(PictureAddress::GetUnitWholeBodyURL(masterId), masterId, callback, failedCallback, isHeavyCheck);
}

void AtlasAccessor::UnloadUnitWholeBody(int masterId)
{
    Unload(PictureAddress::GetUnitWholeBodyURL(masterId));
}

void AtlasAccessor::GetSummonIcon(int masterId, CallbackObject callback)
{
    LoadSprite(PictureAddress::GetSummonIconURL(masterId), masterId, callback);
}

void AtlasAccessor::UnloadSummonIcon(int masterId)
{
    Unload(PictureAddress::GetSummonIconURL(masterId));
}

void AtlasAccessor::GetSummonBody(int masterId, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::GetSummonBodyURL(masterId), masterId, callback);
}

void AtlasAccessor::UnloadSummonBody(int masterId)
{
    Unload(PictureAddress::GetSummonBodyURL(masterId));
}

void AtlasAccessor::GetWeaponIcon(int masterId, CallbackObject callback)
{
    LoadSprite(PictureAddress::GetWeaponIconURL(masterId), masterId, callback);
}

void AtlasAccessor::UnloadWeaponIcon(int masterId)
{
    Unload(PictureAddress::GetWeaponIconURL(masterId));
}

void AtlasAccessor::GetWeaponBody(int masterId, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::GetWeaponBodyURL(masterId), masterId, callback);
}

void AtlasAccessor::UnloadWeaponBody(int masterId)
{
    Unload(PictureAddress::GetWeaponBodyURL(masterId));
}

void AtlasAccessor::GetAccessoryIcon(int masterId, CallbackObject callback)
{
    LoadSprite(PictureAddress::GetAccessoryIconURL(masterId), masterId, callback);
}

void AtlasAccessor::UnloadAccessoryIcon(int masterId)
{
    Unload(PictureAddress::GetAccessoryIconURL(masterId));
}

void AtlasAccessor::GetAccessoryBody(int masterId, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::GetAccessoryBodyURL(masterId), masterId, callback);
}

void AtlasAccessor::UnloadAccessoryBody(int masterId)
{
    Unload(PictureAddress::GetAccessoryBodyURL(masterId));
}

void AtlasAccessor::GetMaterialIcon(int masterId, CallbackObject callback)
{
    LoadSprite(PictureAddress::GetMaterialIconURL(masterId), masterId, callback);
}

void AtlasAccessor::UnloadMaterialIcon(int masterId)
{
    Unload(PictureAddress::GetMaterialIconURL(masterId));
}

void AtlasAccessor::GetMaterialBody(int masterId, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::GetMaterialBodyURL(masterId), masterId, callback);
}

void AtlasAccessor::UnloadMaterialBody(int masterId)
{
    Unload(PictureAddress::GetMaterialBodyURL(masterId));
}

void AtlasAccessor::GetItemIcon(int masterId, CallbackObject callback)
{
    LoadSprite(PictureAddress::GetItemIconURL(masterId), masterId, callback);
}

void AtlasAccessor::UnloadItemIcon(int masterId)
{
    Unload(PictureAddress::GetItemIconURL(masterId));
}

void AtlasAccessor::GetItemBody(int masterId, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::GetItemBodyURL(masterId), masterId, callback);
}

void AtlasAccessor::UnloadItemBody(int masterId)
{
    Unload(PictureAddress::GetItemBodyURL(masterId));
}

void AtlasAccessor::GetMagicStoneIcon(int masterId, CallbackObject callback)
{
    LoadSprite(PictureAddress::GetMagicStoneIconURL(masterId), masterId, callback);
}

void AtlasAccessor::UnloadMagicStoneIcon(int masterId)
{
    Unload(PictureAddress::GetMagicStoneIconURL(masterId));
}

void AtlasAccessor::GetMagicStoneBody(int masterId, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::GetMagicStoneBodyURL(masterId), masterId, callback);
}

void AtlasAccessor::UnloadMagicStoneBody(int masterId)
{
    Unload(PictureAddress::GetMagicStoneBodyURL(masterId));
}

void AtlasAccessor::GetBg(const std::string& bgName, CallbackObject callback)
{
    // A background is known by its name, so the id in the answer is 0 and says nothing about the
    // request.
    LoadAsItIs(PictureAddress::GetBgURL(bgName), 0, callback);
}

void AtlasAccessor::UnloadBg(const std::string& bgName)
{
    Unload(PictureAddress::GetBgURL(bgName));
}

void AtlasAccessor::GetUnionBossBanner(int unionId, CallbackSprite callback)
{
    LoadSprite(PictureAddress::UnionBossBannerURL(unionId), callback);
}

void AtlasAccessor::UnloadUnionBossBanner(int unionId)
{
    Unload(PictureAddress::UnionBossBannerURL(unionId));
}

void AtlasAccessor::GetHelpBanner(int pageIndex, int bannerIndex, const HelpData& data, CallbackHelpBanner callback)
{
    // The address is built before the request starts, so data need not outlive this call. The page
    // index has no part in the address. It is copied with the banner index and handed back, so the
    // receiver can place a late banner on the right page.
    LoadSprite(PictureAddress::GetHelpBannerURL(bannerIndex, data),
        [=](std::shared_ptr<Sprite> sprite) { callback(sprite, pageIndex, bannerIndex); });
}

void AtlasAccessor::UnloadHelpBanner(int bannerIndex, const HelpData& data)
{
    Unload(PictureAddress::GetHelpBannerURL(bannerIndex, data));
}

void AtlasAccessor::GetStamp(int seriesListId, int subId, CallbackObject callback)
{
    // Two numbers choose the stamp and Param has room for one, so the answer carries 0. A caller
    // with several stamps under way has to remember in its own callback which one it asked for.
    LoadSprite(PictureAddress::GetStampURL(seriesListId, subId), 0, callback);
}

void AtlasAccessor::UnloadStamp(const std::string& folderPath)
{
    // Takes the folder path of the series, not the two ids of GetStamp, so whoever unloads has to
    // keep that path.
    Unload(PictureAddress::GetStampSeriesURL(folderPath));
}

void AtlasAccessor::GetAdvFace(const std::string& characterName, const std::string& exp, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::GetAdvFaceURL(characterName, exp), 0, callback);
}

void AtlasAccessor::UnloadAdvFace(const std::string& characterName)
{
    // No expression is needed from the caller, since Unload reads the bundle of the address and
    // ignores the asset.
    Unload(PictureAddress::GetAdvFaceURL(characterName, ""));
}

void AtlasAccessor::GetInfoBanner(int id, CallbackObject callback)
{
    // The id chooses the address but is not handed back; the answer carries 0. GetExchangeBanner
    // does the same, while GetDegree returns its id.
    LoadAsItIs(PictureAddress::GetInfoBannerURL(id), 0, callback);
}

void AtlasAccessor::UnloadInfoBanner(int id)
{
    Unload(PictureAddress::GetInfoBannerURL(id));
}

void AtlasAccessor::GetDegree(int id, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::DegreeURL(id), id, callback);
}

void AtlasAccessor::UnloadDegree(int id)
{
    Unload(PictureAddress::DegreeURL(id));
}

void AtlasAccessor::GetLinkBanner(const std::string& bannerName, CallbackSprite callback)
{
    // The sprite comes without an id or a name, so the caller's callback has to know which banner
    // it belongs to.
    LoadSprite(PictureAddress::GetLinkBannerURL(bannerName), callback);
}

void AtlasAccessor::UnloadLinkBanner(const std::string& bannerName)
{
    Unload(PictureAddress::GetLinkBannerURL(bannerName));
}

void AtlasAccessor::GetExchangeBanner(int id, CallbackObject callback)
{
    LoadAsItIs(PictureAddress::ExchangeBannerURL(id), 0, callback);
}

void AtlasAccessor::UnloadExchangeBanner(int id)
{
    Unload(PictureAddress::ExchangeBannerURL(id));
}

} // namespace game
