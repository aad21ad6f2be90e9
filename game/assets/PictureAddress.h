// Where each kind of picture lies on the content host. Icons and titles ask the tables, and raise for an unknown id.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/KindParam.h"

namespace game {

struct HelpData;

struct PictureAddress {
    // Any other. The bundle's name has no extension.
    static PictureAddress In(std::string_view bundle, std::string asset);

    static PictureAddress GetUnitIconURL(int masterId);
    static PictureAddress GetSummonIconURL(int masterId);
    static PictureAddress GetWeaponIconURL(int masterId);
    static PictureAddress GetAccessoryIconURL(int masterId);
    static PictureAddress GetMaterialIconURL(int masterId);
    static PictureAddress GetItemIconURL(int masterId);
    static PictureAddress GetMagicStoneIconURL(int masterId);
    // A series of stamps has its first for an icon; gold and diamonds have none.
    static std::optional<PictureAddress> GetIconURL(KindParam::Category category, int masterId);

    static PictureAddress GetUnitWholeBodyURL(int masterId);
    static PictureAddress GetSummonBodyURL(int masterId);
    static PictureAddress GetWeaponBodyURL(int masterId);
    static PictureAddress GetAccessoryBodyURL(int masterId);
    static PictureAddress GetMaterialBodyURL(int masterId);
    static PictureAddress GetItemBodyURL(int masterId);
    static PictureAddress GetMagicStoneBodyURL(int masterId);

    static PictureAddress GetBgURL(const std::string& bgName);
    static PictureAddress UnionBossBannerURL(int unionId);
    static PictureAddress GetHelpBannerURL(int bannerIndex, const HelpData& data);
    static PictureAddress GetStampURL(int seriesListId, int subId);
    static PictureAddress GetStampSeriesURL(const std::string& folderName); // only the bundle
    static PictureAddress GetAdvFaceURL(const std::string& characterName, const std::string& expression);
    static PictureAddress GetInfoBannerURL(int id);
    static PictureAddress DegreeURL(int id);
    static PictureAddress GetLinkBannerURL(const std::string& bannerName);
    static PictureAddress ExchangeBannerURL(int id);
    static PictureAddress GetCampaignTextURL(const std::string& assetName);

    bool operator==(const PictureAddress&) const = default;

    std::string bundle; // as the data loader takes it
    std::string asset;
};

} // namespace game
