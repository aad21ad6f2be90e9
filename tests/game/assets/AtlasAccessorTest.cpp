/*
 * Checks how pictures are found, both those fetched from bundles and the common sprites that come
 * with a prefab. Fetched pictures are asked for through the loader's accessor and reported to the
 * callback from Note, which writes kind, id and size to the trace. Common sprites are looked up
 * directly on an accessor spawned by Common and compared by name.
 */
#include "game/assets/AtlasAccessor.h"

#include "engine/graphics/Sprite.h"
#include "engine/graphics/Texture.h"
#include "game/assets/PictureAddress.h"
#include "game/data/records/player/BattlePowerRankData.h"
#include "tests/game/assets/LoaderFixture.h"

namespace game {
namespace {

using ElementParam::Element;
using RarityParam::Rarity;

class AtlasAccessorTest : public LoaderFixture {
public:
    // A picture arrives either as a sprite or as a texture; whatever is not a sprite is measured
    // as a texture.
    AtlasAccessor::CallbackObject Note()
    {
        return [this](const AtlasAccessor::Param& param) {
            const Vec2 size = param.AsSprite() ? param.AsSprite()->Size() : param.AsTexture()->Size();
            trace += fmt::format("{} {} {}x{}; ", param.AsSprite() ? "sprite" : "texture", param.id, RoundToInt(size.x),
                RoundToInt(size.y));
        };
    }

    // The loader's own accessor lacks the common sprites, as the last row of the name table shows,
    // so tests of them need this prefab.
    static AtlasAccessor& Common() { return Spawn<AtlasAccessor>("Prefab/Atlas/AtlasAccessor"); }
};

TEST_F(AtlasAccessorTest, IconsOfOneAtlasCostOneTransferAndComeInOrder)
{
    // Drops what starting the loader cost, so that the single request counted below is the atlas.
    server.ForgetRequests();
    Loader().Atlas().GetUnitIcon(6, Note());
    Loader().Atlas().GetUnitIcon(2, Note());
    Settle();

    EXPECT_EQ(trace, "sprite 6 120x120; sprite 2 120x120; ");
    EXPECT_EQ(server.Requests().size(), 1u);
    // Both icons lie in the atlas 0001 and each holds a reference to it. Giving back icon 2 leaves
    // the one of icon 6.
    Loader().Atlas().UnloadUnitIcon(2);
    EXPECT_EQ(References("image/unit_icon/0001"), 1);
}

// Settling after each request fixes the order of the trace. Only the whole body reports the number
// it was asked by; the other three report 0.
TEST_F(AtlasAccessorTest, OtherKindsComeAsTheirCallersExpect)
{
    AtlasAccessor& atlas = Loader().Atlas();
    atlas.GetUnitWholeBody(2, Note());
    Settle();
    atlas.GetBg("std_bg_11", Note());
    Settle();
    atlas.GetStamp(1, 3, Note());
    Settle();
    atlas.GetAdvFace("gal_101", "002", Note());
    Settle();

    EXPECT_EQ(trace, "texture 2 480x840; texture 0 640x1136; sprite 0 160x160; texture 0 256x256; ");
    atlas.UnloadStamp("0001");
    EXPECT_EQ(References("image/new_stamp/0001"), 0);
}

TEST_F(AtlasAccessorTest, NumbersInNamesHaveAtLeastFourDigits)
{
    // 7 is padded to 0007 and 12345 is not cut. The minus sign does not count as a digit, so -5
    // becomes -0005.
    EXPECT_EQ(PictureAddress::GetUnitWholeBodyURL(7).bundle, "image/unit_body/0007.bundle");
    EXPECT_EQ(PictureAddress::GetItemBodyURL(12345).asset, "12345");
    EXPECT_EQ(PictureAddress::GetInfoBannerURL(-5).asset, "-0005");
}

TEST_F(AtlasAccessorTest, CommonSpritesAreFoundByTheirNames)
{
    AtlasAccessor& atlas = Common();
    // A null sprite is written as "none", so missing sprites can stand in the same table as found
    // ones.
    const std::vector<std::pair<std::shared_ptr<Sprite>, std::string>> cases = {
        {atlas.GetAtlasRare(Rarity::UR), "ui_std_icon_rare_09"},
        {atlas.GetAtlasRareRace(Rarity::SSR), "ui_std_icon_rare_08"},
        {atlas.GetAtlasElement(Element::WATER, UnitParam::Job::Mage), "ui_std_icon_arm_b_05"},
        {atlas.GetAtlasElement(Element::NONE, true), "ui_std_icon_attribution_07c"},
        {atlas.GetAtlasElementLink(Element::NONE), "ui_std_btn_classtab_00b"},
        {atlas.GetAtlasElementLink(Element::LIGHT), "ui_std_btn_classtab_05b"},
        {atlas.GetAtlasItemFrame(Rarity::UR), "ui_icon_equip_02e"},
        {atlas.GetAtlasIconFrontFrame(Rarity::UR), "ui_icon_ally_01hb"},
        {atlas.GetAtlasIconSkill(3), "ui_icon_skill_03c"},
        {atlas.GetAtlasLinkUIRarity(3), "ui_std_btn_classtab_02e"},
        {atlas.GetAtlasIconFrontInfo(AtlasAccessor::IconFrontInfo::CAN_NOT_CHANGE), "ui_icon_equip_03k"},
        {atlas.GetAtlasIconFrontInfo(AtlasAccessor::IconFrontInfo::NONE), "none"},
        {atlas.GetAtlasRare(Rarity::NONE), "none"},
        {Loader().Atlas().GetAtlasAccessoryIcon(), "none"},
    };
    for (const auto& [sprite, name] : cases)
        EXPECT_EQ(sprite ? sprite->name : "none", name);
    // Skill icon 0 is an error and throws, unlike the rarity NONE above, which quietly gives no
    // sprite.
    EXPECT_THROW(atlas.GetAtlasIconSkill(0), std::out_of_range);
}

TEST_F(AtlasAccessorTest, EveryKeyHasItsCommonSprite)
{
    AtlasAccessor& atlas = Common();
    // The rarities are written out because NONE has no sprite; a new rarity has to be added here
    // by hand. The loops below run up to MAX or over all values, so they pick up new elements,
    // jobs and types by themselves.
    for (const Rarity rare : {Rarity::N, Rarity::R, Rarity::SR, Rarity::SSR, Rarity::UR}) {
        EXPECT_TRUE(atlas.GetAtlasRare(rare) && atlas.GetAtlasRareRace(rare) && atlas.GetAtlasItemFrame(rare));
        EXPECT_TRUE(atlas.GetAtlasIconFrontFrame(rare) && atlas.GetAtlasIconBackFrame(rare)
            && atlas.GetAtlasIconElementFrame(rare));
    }
    for (int element = 0; element < ToInt(Element::MAX); ++element) {
        EXPECT_TRUE(atlas.GetAtlasElement(Element(element), false) && atlas.GetAtlasElementLink(Element(element)));
        for (int job = 0; job < ToInt(UnitParam::Job::MAX); ++job)
            EXPECT_TRUE(atlas.GetAtlasElement(Element(element), UnitParam::Job(job)));
    }
    for (const auto type : ValuesOf<AtlasAccessor::AtlasUPUIType>())
        EXPECT_TRUE(atlas.GetAtlasUPUI(type));
}

TEST_F(AtlasAccessorTest, BattlePowerEarnsTheFirstRankThatItReaches)
{
    AtlasAccessor& atlas = Common();
    // The limit is read from the table and not written as a number, so new balancing does not
    // break the test. Reaching it exactly earns the icon 12, one point less the icon 13, and -1
    // lies below every rank and gives null.
    const int best = Tables().GetBattlePowerRankDataTable().At(BattlePowerRank::SS).nedd_power;

    EXPECT_EQ(atlas.GetBattlePowerRankIcon(best)->name, "ui_icon_profile_12");
    EXPECT_EQ(atlas.GetBattlePowerRankIcon(best - 1)->name, "ui_icon_profile_13");
    EXPECT_EQ(atlas.GetBattlePowerRankIcon(-1), nullptr);
}

} // namespace
} // namespace game
