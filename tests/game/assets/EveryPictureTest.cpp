// Whatever a row of the sample tables names must be among the packed bundles, or the player is sent back to the title.
#include "engine/assets/Bundle.h"
#include "engine/format/Format.h"
#include "engine/graphics/Texture.h"
#include "engine/io/Files.h"
#include "game/assets/BundleRequest.h"
#include "game/assets/PictureAddress.h"
#include "game/data/records/app/HelpData.h"
#include "game/data/records/app/LinkCollectionData.h"
#include "game/data/records/app/TipsData.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/events/EventBannerData.h"
#include "game/data/records/events/EventListData.h"
#include "game/data/records/events/UnionData.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/data/records/player/DegreeData.h"
#include "game/data/records/player/LoginBonusData.h"
#include "game/data/records/player/StampData.h"
#include "game/data/records/quests/QuestChapterData.h"
#include "game/data/records/quests/ScenarioData.h"
#include "game/data/records/shop/CampaignData.h"
#include "game/data/records/shop/GachaData.h"
#include "game/data/records/shop/LimitedShopData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/shop/exchange/ExchangeParams.h"
#include "tests/support/SampleTables.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

// Looks up each picture in the packaged bundle files themselves, without a server or a manager.
// The tests walk the sample tables and build each address through the same PictureAddress
// functions as the game wherever there is one, so a wrong row and a wrong rule for names both show
// up here.
class EveryPicture : public Stage {
public:
    EveryPicture() { LoadSampleTables(); }

    // Opens the bundle on first use and then looks for the texture in it. A missing file ends only
    // this call and leaves the slot empty, so the caller goes on with its next row, and every
    // further picture of that bundle is reported as well.
    void Expect(const PictureAddress& address)
    {
        std::shared_ptr<Bundle>& bundle = opened[address.bundle];
        if (!bundle) {
            const auto file = Files::Read(Files::PackagedFolder() + "/host/ab/v1/Android/" + address.bundle);
            ASSERT_TRUE(file) << "There is no bundle " << address.bundle;
            bundle = std::make_shared<Bundle>(address.bundle, *file);
        }
        EXPECT_TRUE(bundle->Load<Texture>(address.asset)) << address.bundle << " has no picture " << address.asset;
    }

    // For pictures that have a bundle to themselves: the last part of the bundle's name is also
    // the name of the asset.
    void Expect(const std::string& folder, const std::string& name)
    {
        Expect({BundleName("image/" + folder + "/" + name), name});
    }
    // Pads to four digits, so 7 is looked up as 0007. Where the files carry plain numbers, callers
    // have to pass text instead.
    void Expect(const std::string& folder, int number) { Expect(folder, FormatValue(number, "D4")); }

    // The row 0 stands for "nothing".
    template <class Row>
    void ExpectIconsAndBodies(PictureAddress (*icon)(int), PictureAddress (*body)(int))
    {
        // Both addresses are made from the same id, so a row with an icon but no body fails, and
        // the other way round.
        for (const Row& row : Tables().GetTable<Row>()) {
            if (row.id != 0) {
                Expect(icon(row.id));
                Expect(body(row.id));
            }
        }
    }

    // Bundles stay open for the length of one test, since many rows share an atlas that would
    // otherwise be read again for each of them.
    std::map<std::string, std::shared_ptr<Bundle>> opened;
};

TEST_F(EveryPicture, OfFiguresAndGoodsExists)
{
    ExpectIconsAndBodies<UnitListData>(PictureAddress::GetUnitIconURL, PictureAddress::GetUnitWholeBodyURL);
    ExpectIconsAndBodies<SummonListData>(PictureAddress::GetSummonIconURL, PictureAddress::GetSummonBodyURL);
    ExpectIconsAndBodies<WeaponListData>(PictureAddress::GetWeaponIconURL, PictureAddress::GetWeaponBodyURL);
    ExpectIconsAndBodies<AccessoryListData>(PictureAddress::GetAccessoryIconURL, PictureAddress::GetAccessoryBodyURL);
    ExpectIconsAndBodies<MaterialListData>(PictureAddress::GetMaterialIconURL, PictureAddress::GetMaterialBodyURL);
    ExpectIconsAndBodies<ItemListData>(PictureAddress::GetItemIconURL, PictureAddress::GetItemBodyURL);
    ExpectIconsAndBodies<MagicStoneListData>(
        PictureAddress::GetMagicStoneIconURL, PictureAddress::GetMagicStoneBodyURL);
}

TEST_F(EveryPicture, OfStoriesAndBattlesExists)
{
    for (const AdvCharacterData& row : Tables().GetAdvCharacterDataTable()) {
        // The same column numbers either a unit or a summon; is_unit decides which folder it
        // refers to.
        Expect((row.is_unit ? PictureAddress::GetUnitWholeBodyURL : PictureAddress::GetSummonBodyURL)(row.asset_name));
        // Only characters with facial expressions have faces, and of those just the first, 001, is
        // looked for.
        if (row.facial_exp)
            Expect(PictureAddress::GetAdvFaceURL(row.key, "001"));
    }
    // Cut-ins are filed under plain numbers, so the id goes in as text: 7 stays 7 and does not
    // become 0007.
    for (const UnitListData& row : Tables().GetUnitListDataTable())
        Expect("unit_cutin", std::to_string(row.id));
    // Summons name their cut-in in a column of its own, not by their id. Monsters use the same
    // folder, and there 0 means that the monster has none.
    for (const SummonListData& row : Tables().GetSummonListDataTable())
        Expect("monster_cutin", std::to_string(row.cutin_id));
    for (const MonsterData& row : Tables().GetMonsterDataTable()) {
        if (row.cutin_id != 0)
            Expect("monster_cutin", std::to_string(row.cutin_id));
    }
    for (const QuestStageData& row : Tables().GetQuestStageDataTable()) {
        // One bg_id names two pictures, the full background and the small one for the list of
        // stages.
        Expect(PictureAddress::GetBgURL(row.bg_id));
        Expect("quest/stage", row.bg_id);
    }
}

TEST_F(EveryPicture, OfMenusExists)
{
    for (const DegreeData& row : Tables().GetDegreeDataTable())
        Expect(PictureAddress::DegreeURL(row.id));
    // A stamp needs two numbers, the series that selects the bundle and the stamp within it.
    for (const StampData& row : Tables().GetStampDataTable())
        Expect(PictureAddress::GetStampURL(row.series_list_id, row.sub_stamp_id));
    for (const LinkCollectionData& row : Tables().GetLinkCollectionDataTable())
        Expect(PictureAddress::GetLinkBannerURL(row.banner_name));
    for (const TipsBgData& row : Tables().GetTipsBgDataTable())
        Expect("tips", row.asset_name);
    for (const LoginBonusData& row : Tables().GetLoginBonusDataTable())
        Expect("login_bonus_stamp", row.stamp_name);
    // A help page may have several banners or none, so each index below GetBannerNum is looked up.
    for (const HelpData& row : Tables().GetHelpDataTable()) {
        for (int index = 0; index < row.GetBannerNum(); ++index)
            Expect(PictureAddress::GetHelpBannerURL(index, row));
    }
}

TEST_F(EveryPicture, OfEventsAndShopsExists)
{
    // An event's bundle holds several pictures, so the asset is not named like the bundle and the
    // address is written out. Event 12 would need quest_banner_12 in image/event/12, and a row of
    // the top table needs the top banner in the same bundle.
    for (const EventListData& row : Tables().GetEventListDataTable())
        Expect({BundleName(fmt::format("image/event/{}", row.event_id)), fmt::format("quest_banner_{}", row.event_id)});
    for (const EventTopData& row : Tables().GetEventTopDataTable()) {
        Expect({BundleName(fmt::format("image/event/{}", row.event_id)), EventTopData::ASSET_TOP_BANNER});
        Expect(PictureAddress::GetBgURL(row.bg_asset));
    }
    for (const EventBannerData& row : Tables().GetEventBannerDataTable())
        Expect("event_banner", row.id);
    for (const UnionBattleBossListData& row : Tables().GetTable<UnionBattleBossListData>())
        Expect(PictureAddress::UnionBossBannerURL(row.union_id));
    for (const CampaignData& row : Tables().GetCampaignDataTable())
        Expect("campaign_text", row.asset_name);
    for (const ExchangeEventData& row : Tables().GetExchangeEventDataTable()) {
        // The parameter object is filled with just the row, because its Banner gives the address
        // that is wanted.
        ExchangeEventParam exchange;
        exchange.row = row;
        Expect(exchange.Banner());
    }
    // The column holds the number as text. Converting it selects the overload that pads, so "3" is
    // looked up as 0003; text that does not begin with a number would make stoi throw and end the
    // test.
    for (const LimitedShopData& row : Tables().GetLimitedShopDataTable())
        Expect("shop_campaign", std::stoi(row.asset_name));
    for (const GachaData& row : Tables().GetGachaDataTable()) {
        // Each gacha has two banners with separate numbers, its own and the one for the
        // information page.
        Expect("gacha_banner", row.banner_id);
        Expect(PictureAddress::GetInfoBannerURL(row.info_banner_id));
    }
}

} // namespace
} // namespace game
