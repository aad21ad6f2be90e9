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
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"

namespace game {
namespace {

std::string FourDigits(int id)
{
    return FormatValue(id, "D4");
}

PictureAddress Among(std::string_view folder, const std::string& bundle, std::string asset)
{
    return {BundleName(fmt::format("image/{}/{}", folder, bundle)), std::move(asset)};
}

PictureAddress Alone(std::string_view folder, const std::string& name)
{
    return Among(folder, name, name);
}

template <class Row>
PictureAddress Icon(std::string_view folder, int masterId, std::string Row::* atlasName)
{
    return Among(folder, Tables().GetTable<Row>().At(masterId).*atlasName, FourDigits(masterId));
}

} // namespace

PictureAddress PictureAddress::UnitIcon(int masterId)
{
    return Icon("unit_icon", masterId, &UnitListData::icon_atlas_name);
}

PictureAddress PictureAddress::SummonIcon(int masterId)
{
    return Icon("summon_icon", masterId, &SummonListData::atlas_name);
}

PictureAddress PictureAddress::WeaponIcon(int masterId)
{
    return Icon("weapon_icon", masterId, &WeaponListData::atlas_name);
}

PictureAddress PictureAddress::AccessoryIcon(int masterId)
{
    return Icon("accessory_icon", masterId, &AccessoryListData::atlas_name);
}

PictureAddress PictureAddress::MaterialIcon(int masterId)
{
    return Icon("material_icon", masterId, &MaterialListData::atlas_name);
}

PictureAddress PictureAddress::ItemIcon(int masterId)
{
    return Icon("item_icon", masterId, &ItemListData::atlas_name);
}

PictureAddress PictureAddress::MagicStoneIcon(int masterId)
{
    return Icon("magic_stone_icon", masterId, &MagicStoneListData::atlas_name);
}

PictureAddress PictureAddress::UnitBody(int masterId)
{
    return Alone("unit_body", FourDigits(masterId));
}

PictureAddress PictureAddress::SummonBody(int masterId)
{
    return Alone("summon_body", FourDigits(masterId));
}

PictureAddress PictureAddress::WeaponBody(int masterId)
{
    return Alone("weapon_body", FourDigits(masterId));
}

PictureAddress PictureAddress::AccessoryBody(int masterId)
{
    return Alone("accessory_body", FourDigits(masterId));
}

PictureAddress PictureAddress::MaterialBody(int masterId)
{
    return Alone("material_body", FourDigits(masterId));
}

PictureAddress PictureAddress::ItemBody(int masterId)
{
    return Alone("item_body", FourDigits(masterId));
}

PictureAddress PictureAddress::MagicStoneBody(int masterId)
{
    return Alone("magic_stone_body", FourDigits(masterId));
}

PictureAddress PictureAddress::Background(const std::string& bgName)
{
    return Alone("background", bgName);
}

PictureAddress PictureAddress::UnionBossBanner(int unionId)
{
    return Alone("union_stage", FourDigits(unionId));
}

PictureAddress PictureAddress::HelpBanner(int bannerIndex, const HelpData& data)
{
    return Alone("help_banner", data.GetBannersName().at(bannerIndex));
}

PictureAddress PictureAddress::Stamp(int seriesListId, int subId)
{
    return {StampSeries(FourDigits(seriesListId)).bundle, FourDigits(subId)};
}

PictureAddress PictureAddress::StampSeries(const std::string& folderName)
{
    return Among("new_stamp", folderName, "");
}

PictureAddress PictureAddress::AdvFace(const std::string& characterName, const std::string& expression)
{
    // Two characters have a second costume without faces of its own.
    const bool borrowsFaces = characterName == "gal_101" || characterName == "sha_101";
    const std::string face = borrowsFaces ? Replace(characterName, "_101", "_001") : characterName;
    return {"image/adv_face/" + face, fmt::format("f_{}_{}", face, expression)};
}

PictureAddress PictureAddress::InfoBanner(int id)
{
    return Alone("info_banner", FourDigits(id));
}

PictureAddress PictureAddress::Degree(int id)
{
    return Alone("degree", Tables().GetDegreeDataTable().At(id).asset_name);
}

PictureAddress PictureAddress::LinkBanner(const std::string& bannerName)
{
    return Alone("link_banner", bannerName);
}

PictureAddress PictureAddress::ExchangeBanner(int id)
{
    return Alone("exchange_banner", FourDigits(id));
}

} // namespace game
