// Where each kind of picture lies on the content host. Icons and titles ask the tables, and raise for an unknown id.
#pragma once

#include "game/Prelude.h"

namespace game {

struct HelpData;

struct PictureAddress {
    static PictureAddress UnitIcon(int masterId);
    static PictureAddress SummonIcon(int masterId);
    static PictureAddress WeaponIcon(int masterId);
    static PictureAddress AccessoryIcon(int masterId);
    static PictureAddress MaterialIcon(int masterId);
    static PictureAddress ItemIcon(int masterId);
    static PictureAddress MagicStoneIcon(int masterId);

    static PictureAddress UnitBody(int masterId);
    static PictureAddress SummonBody(int masterId);
    static PictureAddress WeaponBody(int masterId);
    static PictureAddress AccessoryBody(int masterId);
    static PictureAddress MaterialBody(int masterId);
    static PictureAddress ItemBody(int masterId);
    static PictureAddress MagicStoneBody(int masterId);

    static PictureAddress Background(const std::string& bgName);
    static PictureAddress UnionBossBanner(int unionId);
    static PictureAddress HelpBanner(int bannerIndex, const HelpData& data);
    static PictureAddress Stamp(int seriesListId, int subId);
    static PictureAddress StampSeries(const std::string& folderName); // only the bundle
    static PictureAddress AdvFace(const std::string& characterName, const std::string& expression);
    static PictureAddress InfoBanner(int id);
    static PictureAddress Degree(int id);
    static PictureAddress LinkBanner(const std::string& bannerName);
    static PictureAddress ExchangeBanner(int id);

    std::string bundle; // as the data loader takes it
    std::string asset;
};

} // namespace game
