// Turns an id or a name into a picture.
//
// Pictures from bundles come in a later frame, or never if the bundle cannot be had. Each delivery holds its bundle
// until the matching Unload, and the picture stays good after that. An id that the tables lack raises at once.
//
// The small sprites of the common atlas are answered at once, or null if there is none. Only an accessor made from the
// template "Prefab/Atlas/AtlasAccessor" has them; the data loader's own has not.
#pragma once

#include "engine/scene/Component.h"
#include "game/assets/BundleRequest.h"
#include "game/data/kinds/BattlePowerRank.h"
#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/RarityParam.h"
#include "game/data/kinds/UnitParam.h"

namespace engine {
class Sprite;
class Texture;
} // namespace engine

namespace game {

struct HelpData;

class AtlasAccessor : public Component {
public:
    struct Param {
        // Null when `obj` is of the other kind. Icons and stamps are sprites, all else is a texture.
        std::shared_ptr<Sprite> AsSprite() const;
        std::shared_ptr<Texture> AsTexture() const;

        std::shared_ptr<Asset> obj;
        int id = 0; // of the request, for icons, bodies and titles
    };

    using CallbackObject = Callback<const Param&>;
    using CallbackSprite = Callback<std::shared_ptr<Sprite>>;
    using CallbackHelpBanner = Callback<std::shared_ptr<Sprite>, int /*pageIndex*/, int /*bannerIndex*/>;

    NESTED_ENUM(AtlasUPUIType, LV, HP, ATTACK, SPEED, SKILL, POWER, LIMIT)
    NESTED_ENUM(IconFrontInfo, NONE, EDIT, PROTECT, EQUIP, UN_EQUIP, SELECT, EQUIP_ITEM, FLEXIBLE, LEES, ELEMENT_ONLY,
        CHARA_ONLY, TECHNIC_ONLY, EDIT_PARTY, EDIT_SAME, CAN_NOT_CHANGE, MAX)

    // Icons, 120 across. Many share a bundle.
    void GetUnitIcon(int masterId, CallbackObject callback);
    void GetSummonIcon(int masterId, CallbackObject callback);
    void GetWeaponIcon(int masterId, CallbackObject callback);
    void GetAccessoryIcon(int masterId, CallbackObject callback);
    void GetMaterialIcon(int masterId, CallbackObject callback);
    void GetItemIcon(int masterId, CallbackObject callback);
    void GetMagicStoneIcon(int masterId, CallbackObject callback);
    void UnloadUnitIcon(int masterId);
    void UnloadSummonIcon(int masterId);
    void UnloadWeaponIcon(int masterId);
    void UnloadAccessoryIcon(int masterId);
    void UnloadMaterialIcon(int masterId);
    void UnloadItemIcon(int masterId);
    void UnloadMagicStoneIcon(int masterId);

    // Full pictures: units 480 by 840, summons 480 and goods 256 across.
    void GetUnitWholeBody(
        int masterId, CallbackObject callback, OnLoadFailed failedCallback = {}, bool isHeavyCheck = true);
    void GetSummonBody(int masterId, CallbackObject callback);
    void GetWeaponBody(int masterId, CallbackObject callback);
    void GetAccessoryBody(int masterId, CallbackObject callback);
    void GetMaterialBody(int masterId, CallbackObject callback);
    void GetItemBody(int masterId, CallbackObject callback);
    void GetMagicStoneBody(int masterId, CallbackObject callback);
    void UnloadUnitWholeBody(int masterId);
    void UnloadSummonBody(int masterId);
    void UnloadWeaponBody(int masterId);
    void UnloadAccessoryBody(int masterId);
    void UnloadMaterialBody(int masterId);
    void UnloadItemBody(int masterId);
    void UnloadMagicStoneBody(int masterId);

    void GetBg(const std::string& bgName, CallbackObject callback);
    void GetUnionBossBanner(int unionId, CallbackSprite callback);
    void GetHelpBanner(int pageIndex, int bannerIndex, const HelpData& data, CallbackHelpBanner callback);
    void GetStamp(int seriesListId, int subId, CallbackObject callback);
    void GetAdvFace(const std::string& characterName, const std::string& exp, CallbackObject callback);
    void GetInfoBanner(int id, CallbackObject callback);
    void GetDegree(int id, CallbackObject callback);
    void GetLinkBanner(const std::string& bannerName, CallbackSprite callback);
    void GetExchangeBanner(int id, CallbackObject callback);
    void UnloadBg(const std::string& bgName);
    void UnloadUnionBossBanner(int unionId);
    void UnloadHelpBanner(int bannerIndex, const HelpData& data);
    void UnloadStamp(const std::string& folderPath);
    void UnloadAdvFace(const std::string& characterName);
    void UnloadInfoBanner(int id);
    void UnloadDegree(int id);
    void UnloadLinkBanner(const std::string& bannerName);
    void UnloadExchangeBanner(int id);

    // A sprite as it is, a new one over the whole of a texture, null for anything else.
    static std::shared_ptr<Sprite> ConvertToSprite(const std::shared_ptr<Asset>& asset);

    // The common atlas. A key outside its enumeration raises.
    std::shared_ptr<Sprite> GetAtlasUPUI(AtlasUPUIType type);
    std::shared_ptr<Sprite> GetAtlasIconFrontInfo(IconFrontInfo type);
    std::shared_ptr<Sprite> GetAtlasRare(RarityParam::Rarity rare);
    std::shared_ptr<Sprite> GetAtlasRareRace(RarityParam::Rarity rare);
    std::shared_ptr<Sprite> GetAtlasElement(ElementParam::Element element, UnitParam::Job job);
    std::shared_ptr<Sprite> GetAtlasElement(ElementParam::Element element, bool isBoss);
    std::shared_ptr<Sprite> GetAtlasElementLink(ElementParam::Element element);
    std::shared_ptr<Sprite> GetAtlasItemFrame(RarityParam::Rarity rare);
    std::shared_ptr<Sprite> GetAtlasAccessoryIcon();
    std::shared_ptr<Sprite> GetAtlasIconFrontFrame(RarityParam::Rarity rare);
    std::shared_ptr<Sprite> GetAtlasIconBackFrame(RarityParam::Rarity rare);
    std::shared_ptr<Sprite> GetAtlasIconElementFrame(RarityParam::Rarity rare);
    std::shared_ptr<Sprite> GetAtlasIconSkill(int id);
    std::shared_ptr<Sprite> GetBattlePowerRankIcon(BattlePowerRank rank);
    std::shared_ptr<Sprite> GetBattlePowerRankIcon(int64_t total);
    std::shared_ptr<Sprite> GetAtlasLinkUIRarity(int id);
    std::shared_ptr<Sprite> SearchAtlas(std::string_view name) const;

private:
    // Searches once for each name, found or not.
    std::shared_ptr<Sprite> Remembered(const std::string& name);

    std::vector<std::shared_ptr<Sprite>> spriteCommonData;
    std::unordered_map<std::string, std::shared_ptr<Sprite>> searched;
    DESCRIBE(AtlasAccessor, (Component), spriteCommonData)
};

} // namespace game
