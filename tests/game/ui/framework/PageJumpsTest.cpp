/*
 * Checks where the jumps from a unit, a summon or goods lead, and what they leave in the cookies
 * of the pages concerned. A case calls a jump from the hub; Arrival then settles the change, reads
 * the page and the fade its spy was told, and goes back to MypageHome so that the next case starts
 * from the same place. The cookies outlast the trip home and are therefore read after Arrival.
 */
#include "game/ui/framework/PageJumps.h"

#include "game/core/state/Param.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/page_inputs/EnhanceInputs.h"
#include "game/ui/page_inputs/GachaHomeInput.h"
#include "game/ui/page_inputs/MagicStoneEnhanceParam.h"
#include "game/ui/page_inputs/QuestListInput.h"
#include "game/ui/page_inputs/UnitEquipInput.h"
#include "game/ui/page_inputs/UnitSelectInput.h"
#include "tests/game/ui/framework/SpyPages.h"

namespace game {
namespace {

using enum SubPage;

class PageJumps : public SpyPages {
protected:
    void Start() override
    {
        SpyPages::Start();
        EnterMain();
    }

    // Tells where the jump has led, and goes home again.
    std::pair<SubPage, FadeType> Arrival()
    {
        Settle();
        // Both values must be read before Open, because Current and Spy refer to whatever page is
        // on show.
        const std::pair arrival(Current(), Spy().entered.fadeType);
        EXPECT_FALSE(AreTouchesBlocked());
        Open(MypageHome);
        return arrival;
    }

    template <class Cookie>
    static const Cookie& CookieOf(SubPage id)
    {
        return Main::EditCookie<Cookie>();
    }
};

TEST_F(PageJumps, LeadFromAUnitOrSummonToItsPages)
{
    using enum UnitDetailTransition;
    const std::tuple<UnitDetailTransition, SubPage, FadeType> cases[] = {{ACCESSORY, UnitEquip, FadeType::None},
        {EVOLTREE, EvolTree, FadeType::Page}, {TRAINING, EnhanceConfirm, FadeType::None},
        {LABYRINTH_WEAPON, LabyrinthUnitEquip, FadeType::Page}};
    for (const auto& [type, page, fade] : cases) {
        Utils::TransPageByUnitDetail(Hub(), 17, type);
        EXPECT_EQ(Arrival(), std::pair(page, fade));
    }
    // Read after the loop, so what the first case chose must have survived the three jumps that
    // followed it.
    EXPECT_EQ(CookieOf<UnitEquipInput::Cookie>(UnitEquip).typeEquip, UnitEquipInput::EquipType::ACCESSORY);
    // The unit's id is expected in the cookie of UnitSelect, although none of the four jumps ends
    // on that page.
    EXPECT_EQ(CookieOf<UnitSelectInput::Cookie>(UnitSelect).uniqueId, 17);

    // Training a summon ends on the same page as training a unit, but behind a page fade, and the
    // Summon toggle tells the two apart.
    Utils::TransPageBySummonDetail(Hub(), 3, SummonDetailTransition::TRAINING, true);
    EXPECT_EQ(Arrival(), std::pair(EnhanceConfirm, FadeType::Page));
    EXPECT_EQ(CookieOf<EnhanceConfirmInput::Cookie>(EnhanceConfirm).masterId, 3);
    EXPECT_EQ(CookieOf<EnhanceSelectInput::Cookie>(EnhanceSelect).toggleId, EnhanceSelectInput::ToggleID::Summon);
}

TEST_F(PageJumps, LeadFromGoodsToWhereTheyAreUsedOrFound)
{
    using enum ItemUseType;
    const std::pair<ItemUseType, SubPage> uses[] = {{TECHNIC_RISE, EnhanceSelect}, {GACHA_TICKET, GachaHome},
        {MEDAL, ExchangePage}, {WEEK_QUEST_KEY, QuestEvent}, {QUEST_KEY, QuestHome}, {AP_RECOVERY, MypageHome}};
    for (const auto& [use, page] : uses) {
        // The table holds a single item in each round, so the same call with id 20 leads elsewhere
        // only because of its use type. AP_RECOVERY expects MypageHome, which is also where its
        // round starts.
        SetTable(&ItemListData::id, {{.id = 20, .typeUse = use}});
        Utils::TransPageByItemDetail(Hub(), 20, ItemDetailType::ITEM);
        EXPECT_EQ(Arrival().first, page);
    }
    EXPECT_EQ(CookieOf<GachaHomeInput::Cookie>(GachaHome).itemId, 20);
    EXPECT_EQ(
        CookieOf<EnhanceSelectInput::Cookie>(EnhanceSelect).confirmToggleId, EnhanceConfirmInput::ToggleID::Technic);

    Utils::TransPageByItemDetail(Hub(), 710, ItemDetailType::MATERIAL);
    EXPECT_EQ(Arrival(), std::pair(QuestList, FadeType::Page));
    EXPECT_EQ(QuestListInput::GetCookie().contents.itemId, 710);

    using Stone = Labyrinth::LabyrinthMagicStoneInfo;
    // Only the stone with masterId 1 is owned. Asking for 2 finds nothing and ends at MypageHome;
    // asking for 1 opens StigmaEnhance with the owned stone's level, 2, in the cookie.
    Model().labyrinthInfo.magicStoneInfoList = {std::make_shared<Stone>(Stone{.masterId = 1, .level = 2})};
    Utils::TransPageByItemDetail(Hub(), 2, ItemDetailType::MAGIC_STONE);
    EXPECT_EQ(Arrival().first, MypageHome);
    Utils::TransPageByItemDetail(Hub(), 1, ItemDetailType::MAGIC_STONE);
    EXPECT_EQ(Arrival().first, StigmaEnhance);
    EXPECT_EQ(CookieOf<MagicStoneEnhanceParam>(StigmaEnhance).enhanceData.level, 2);
}

TEST_F(PageJumps, AJumpToThePageOnTheScreenLeavesTouchesFree)
{
    Open(UnitEquip);
    // The page asked for is already open, so the jump must not leave touches blocked while it
    // waits for a change that does not come.
    Utils::TransPageByUnitDetail(Hub(), 17, UnitDetailTransition::WEAPON);
    Settle();
    EXPECT_FALSE(AreTouchesBlocked());
}

} // namespace
} // namespace game
