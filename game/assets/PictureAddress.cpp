/*
 * Turns ids and names into a bundle name and an asset name; nothing is loaded here. Icons lie
 * together in atlases: the table row names the bundle, and the id names the asset inside it.
 * Larger pictures and banners mostly have a bundle each, with the same name for bundle and asset.
 * The public functions choose a path pattern and pass it to the helper for that layout.
 */
#include "game/assets/PictureAddress.h"

#include "engine/format/Format.h"
#include "engine/format/Strings.h"
#include "game/assets/BundleRequest.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/app/HelpData.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/data/records/player/DegreeData.h"
#include "game/data/records/player/StampData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"

namespace game {
namespace {

// Each pattern takes one name, of an atlas, a folder or a single picture. None carries the
// extension; `Among` adds it through `BundleName`.
constexpr std::string_view FORMAT_PATH_UNIT_ICON = "image/unit_icon/{}";
constexpr std::string_view FORMAT_PATH_SUMMON_ICON = "image/summon_icon/{}";
constexpr std::string_view FORMAT_PATH_WEAPON_ICON = "image/weapon_icon/{}";
constexpr std::string_view FORMAT_PATH_ACCESSORY_ICON = "image/accessory_icon/{}";
constexpr std::string_view FORMAT_PATH_MATERIAL_ICON = "image/material_icon/{}";
constexpr std::string_view FORMAT_PATH_ITEM_ICON = "image/item_icon/{}";
constexpr std::string_view FORMAT_PATH_MAGIC_STONE_ICON = "image/magic_stone_icon/{}";
constexpr std::string_view FORMAT_PATH_UNIT_BODY = "image/unit_body/{}";
constexpr std::string_view FORMAT_PATH_SUMMON_BODY = "image/summon_body/{}";
constexpr std::string_view FORMAT_PATH_WEAPON_BODY = "image/weapon_body/{}";
constexpr std::string_view FORMAT_PATH_ACCESSORY_BODY = "image/accessory_body/{}";
constexpr std::string_view FORMAT_PATH_MATERIAL_BODY = "image/material_body/{}";
constexpr std::string_view FORMAT_PATH_ITEM_BODY = "image/item_body/{}";
constexpr std::string_view FORMAT_PATH_MAGIC_STONE_BODY = "image/magic_stone_body/{}";
constexpr std::string_view FORMAT_PATH_BG = "image/background/{}";
constexpr std::string_view FORMAT_PATH_UNION_STAGE = "image/union_stage/{}";
constexpr std::string_view FORMAT_PATH_HELP_BANNER = "image/help_banner/{}";
constexpr std::string_view FORMAT_PATH_STAMP = "image/new_stamp/{}";
constexpr std::string_view FORMAT_PATH_INFO_BANNER = "image/info_banner/{}";
constexpr std::string_view FORMAT_PATH_DEGREE = "image/degree/{}";
constexpr std::string_view FORMAT_PATH_LINK_BANNER = "image/link_banner/{}";
constexpr std::string_view FORMAT_PATH_EXCHANGE_BANNER = "image/exchange_banner/{}";
constexpr std::string_view FORMAT_PATH_CAMPAIGN_TEXT = "image/campaign_text/{}";
constexpr std::string_view FORMAT_PATH_ADV_FACE = "image/adv_face/{}";

// Pads with zeros to four digits: 7 becomes "0007". A longer id such as 12345 keeps all its
// digits.
std::string GetAssetNameFromD4(int id)
{
    return FormatValue(id, "D4");
}

// For a bundle that holds several pictures. The pattern comes in as an argument, so `fmt::runtime`
// is needed and a malformed pattern is noticed only when the call runs.
PictureAddress Among(std::string_view path, const std::string& bundle, std::string asset)
{
    return {BundleName(fmt::format(fmt::runtime(path), bundle)), std::move(asset)};
}

// For a bundle with one picture named like itself: "0012" under the unit body path gives the
// bundle `image/unit_body/0012`, plus extension, and the asset "0012".
PictureAddress Alone(std::string_view path, const std::string& name)
{
    return Among(path, name, name);
}

// `atlasName` points to the column that names the atlas, since the tables do not all call it the
// same. If the row of unit 12 names an atlas "a", the bundle is `image/unit_icon/a`, plus
// extension, and the asset "0012". `At` raises when the id has no row.
template <class Row>
PictureAddress Icon(std::string_view path, int masterId, std::string Row::* atlasName)
{
    return Among(path, Tables().GetTable<Row>().At(masterId).*atlasName, GetAssetNameFromD4(masterId));
}

// Takes the first row of the series in table order, which need not be the one with the lowest
// `sub_stamp_id`. A series without rows gives nothing instead of raising.
std::optional<PictureAddress> FirstStampOf(int seriesListId)
{
    const auto& stamps = Tables().GetStampDataTable();
    const auto first = std::ranges::find(stamps, seriesListId, &StampData::series_list_id);
    if (first == stamps.end())
        return std::nullopt;
    return PictureAddress::GetStampURL(seriesListId, first->sub_stamp_id);
}

} // namespace

PictureAddress PictureAddress::In(std::string_view bundle, std::string asset)
{
    return {BundleName(bundle), std::move(asset)};
}

PictureAddress PictureAddress::GetUnitIconURL(int masterId)
{
    // Units name their icon atlas in `icon_atlas_name`; the other kinds use `atlas_name`.
    return Icon(FORMAT_PATH_UNIT_ICON, masterId, &UnitListData::icon_atlas_name);
}

PictureAddress PictureAddress::GetSummonIconURL(int masterId)
{
    return Icon(FORMAT_PATH_SUMMON_ICON, masterId, &SummonListData::atlas_name);
}

PictureAddress PictureAddress::GetWeaponIconURL(int masterId)
{
    return Icon(FORMAT_PATH_WEAPON_ICON, masterId, &WeaponListData::atlas_name);
}

PictureAddress PictureAddress::GetAccessoryIconURL(int masterId)
{
    return Icon(FORMAT_PATH_ACCESSORY_ICON, masterId, &AccessoryListData::atlas_name);
}

PictureAddress PictureAddress::GetMaterialIconURL(int masterId)
{
    return Icon(FORMAT_PATH_MATERIAL_ICON, masterId, &MaterialListData::atlas_name);
}

PictureAddress PictureAddress::GetItemIconURL(int masterId)
{
    return Icon(FORMAT_PATH_ITEM_ICON, masterId, &ItemListData::atlas_name);
}

PictureAddress PictureAddress::GetMagicStoneIconURL(int masterId)
{
    return Icon(FORMAT_PATH_MAGIC_STONE_ICON, masterId, &MagicStoneListData::atlas_name);
}

// An empty result has two causes: a category without icons, or a stamp series without stamps. An
// unknown id in one of the other categories raises, as in the function it is passed to.
std::optional<PictureAddress> PictureAddress::GetIconURL(KindParam::Category category, int masterId)
{
    using enum KindParam::Category;
    switch (category) {
    case Unit: return GetUnitIconURL(masterId);
    case Summon: return GetSummonIconURL(masterId);
    case Weapon: return GetWeaponIconURL(masterId);
    case Accessory: return GetAccessoryIconURL(masterId);
    case Material: return GetMaterialIconURL(masterId);
    // Both categories take their ids from the item table, so they share its icons.
    case Item:
    case AutoItem: return GetItemIconURL(masterId);
    // For stamps `masterId` is the id of the series, not of a single stamp.
    case Stamp: return FirstStampOf(masterId);
    case MagicStone: return GetMagicStoneIconURL(masterId);
    default: return std::nullopt;
    }
}

// The body pictures are addressed from the id alone, without asking the tables. An unknown id
// therefore still gives an address, and the mistake shows only when it is loaded.
PictureAddress PictureAddress::GetUnitWholeBodyURL(int masterId)
{
    return Alone(FORMAT_PATH_UNIT_BODY, GetAssetNameFromD4(masterId));
}

PictureAddress PictureAddress::GetSummonBodyURL(int masterId)
{
    return Alone(FORMAT_PATH_SUMMON_BODY, GetAssetNameFromD4(masterId));
}

PictureAddress PictureAddress::GetWeaponBodyURL(int masterId)
{
    return Alone(FORMAT_PATH_WEAPON_BODY, GetAssetNameFromD4(masterId));
}

PictureAddress PictureAddress::GetAccessoryBodyURL(int masterId)
{
    return Alone(FORMAT_PATH_ACCESSORY_BODY, GetAssetNameFromD4(masterId));
}

PictureAddress PictureAddress::GetMaterialBodyURL(int masterId)
{
    return Alone(FORMAT_PATH_MATERIAL_BODY, GetAssetNameFromD4(masterId));
}

PictureAddress PictureAddress::GetItemBodyURL(int masterId)
{
    return Alone(FORMAT_PATH_ITEM_BODY, GetAssetNameFromD4(masterId));
}

PictureAddress PictureAddress::GetMagicStoneBodyURL(int masterId)
{
    return Alone(FORMAT_PATH_MAGIC_STONE_BODY, GetAssetNameFromD4(masterId));
}

// The name is used as it stands, without padding, for both bundle and asset.
PictureAddress PictureAddress::GetBgURL(const std::string& bgName)
{
    return Alone(FORMAT_PATH_BG, bgName);
}

PictureAddress PictureAddress::UnionBossBannerURL(int unionId)
{
    return Alone(FORMAT_PATH_UNION_STAGE, GetAssetNameFromD4(unionId));
}

// The banner's name comes from the help record, and `at` raises for an index the record does not
// have.
PictureAddress PictureAddress::GetHelpBannerURL(int bannerIndex, const HelpData& data)
{
    return Alone(FORMAT_PATH_HELP_BANNER, data.GetBannersName().at(bannerIndex));
}

// The series names the bundle and the sub id the asset: series 3 with sub id 12 gives
// `image/new_stamp/0003`, plus extension, and "0012". Stamps of one series thus share a bundle.
PictureAddress PictureAddress::GetStampURL(int seriesListId, int subId)
{
    return {GetStampSeriesURL(GetAssetNameFromD4(seriesListId)).bundle, GetAssetNameFromD4(subId)};
}

PictureAddress PictureAddress::GetStampSeriesURL(const std::string& folderName)
{
    return Among(FORMAT_PATH_STAMP, folderName, "");
}

PictureAddress PictureAddress::GetAdvFaceURL(const std::string& characterName, const std::string& expression)
{
    // Two characters have a second costume without faces of its own.
    const bool borrowsFaces = characterName == "gal_101" || characterName == "sha_101";
    // "gal_101" becomes "gal_001" in both the bundle and the asset, so the expression "smile" asks
    // for "f_gal_001_smile". Other names pass unchanged.
    const std::string face = borrowsFaces ? Replace(characterName, "_101", "_001") : characterName;
    return {fmt::format(FORMAT_PATH_ADV_FACE, face), fmt::format("f_{}_{}", face, expression)};
}

PictureAddress PictureAddress::GetInfoBannerURL(int id)
{
    return Alone(FORMAT_PATH_INFO_BANNER, GetAssetNameFromD4(id));
}

// Unlike the other banners by id, the picture's name is read from the table, so it need not
// resemble the id. `At` raises for an unknown one.
PictureAddress PictureAddress::DegreeURL(int id)
{
    return Alone(FORMAT_PATH_DEGREE, Tables().GetDegreeDataTable().At(id).asset_name);
}

PictureAddress PictureAddress::GetLinkBannerURL(const std::string& bannerName)
{
    return Alone(FORMAT_PATH_LINK_BANNER, bannerName);
}

PictureAddress PictureAddress::ExchangeBannerURL(int id)
{
    return Alone(FORMAT_PATH_EXCHANGE_BANNER, GetAssetNameFromD4(id));
}

PictureAddress PictureAddress::GetCampaignTextURL(const std::string& assetName)
{
    return Alone(FORMAT_PATH_CAMPAIGN_TEXT, assetName);
}

} // namespace game
