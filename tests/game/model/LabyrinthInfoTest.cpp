/*
 * Checks how the season's model takes in a unit's outfit, the outcome of a battle and the state
 * sent by the server. The fixture elects one unit wearing the ring; the tests change it through
 * Set or hand it to SetLocalData, and UpdateLocalData then books what the battle left in
 * gameToMain.
 */
#include "tests/game/core/RulesFixture.h"

#include "game/data/records/labyrinth/LabyrinthRestrictionData.h"
#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/model/labyrinth/ServerLabyrinthInfo.h"

namespace game::Labyrinth {
namespace {

class LabyrinthModel : public Rules {
protected:
    void Start() override
    {
        Rules::Start();
        // Stone 1 is left without this ability, so that the tests can tell owning a stone from
        // opening a slot.
        constexpr std::array<StatusType, 3> EXPANSION{StatusType::NONE, StatusType::STIGMA_EQUIP_EXPANSION};
        SetTable(&MagicStoneListData::id,
            {{.id = 1}, {.id = 2, .abilities = EXPANSION}, {.id = 3, .abilities = EXPANSION},
                {.id = 4, .abilities = EXPANSION}});
        SetTable(&LabyrinthSortieData::id, {{.sortie_count = 3}});
        Model().AddStockWeapon(1, sword, 0);
        Model().AddStockAccessory({.uniqueId = 2, .masterId = ring});
        elected.Set(Own({.masterId = plainUnit, .accessoryUid = 2}), 0, false);
    }

    static LabyrinthInfo& Season() { return Model().labyrinthInfo; }

    LabyrinthUnitInfo elected;
};

TEST_F(LabyrinthModel, BeforeItsFirstSortieAUnitIsAlwaysWhole)
{
    EXPECT_EQ(std::tuple(elected.hp, elected.maxHp, elected.sortieCount), std::tuple(1030, 1030, 3));
    elected.hp = 1;
    // The sword replaces the ring. The unit has not fought yet, so its 1 HP is filled up to the
    // new maximum.
    elected.Set(elected, 1, 0);
    EXPECT_EQ(std::tuple(elected.hp, elected.maxHp, elected.accessoryMId), std::tuple(1040, 1040, 0));
}

TEST_F(LabyrinthModel, ABattleFixesWhatWasCarriedAndKeepsTheWounds)
{
    Season().SetLocalData({.unitInfoList = {elected}});
    // Unit 99 is not in the corps and must be passed over.
    Model().gameToMain.labyrinth = {
        .partyList = {{.masterId = 99}, {plainUnit, 400, 1030, 2}}, .bonusInfo = {.red = 5}, .isGetBonus = true};
    Season().UpdateLocalData();

    LabyrinthUnitInfo& unit = *Season().GetUnitInfo(plainUnit);
    EXPECT_EQ(std::tuple(unit.chara.hp, unit.isEquipWeapon, unit.isEquipAccessory), std::tuple(400, true, false));
    EXPECT_EQ(Season().bonusInfo.red, 5);
    EXPECT_TRUE(Model().gameToMain.labyrinth.partyList.empty());

    // The ring was carried into battle, so the 0 cannot take it off, while the free weapon slot
    // accepts the sword: 1000 + 30 + 40 = 1070. The 400 HP stay.
    unit.Set(unit, 1, 0);
    EXPECT_EQ(std::tuple(unit.hp, unit.maxHp), std::tuple(400, 1070));
}

TEST_F(LabyrinthModel, TheServersStateFillsPartiesAndOpensSlots)
{
    Season().partyInfo.currentPartyIndex = 4;
    // Index 40 lies outside the parties and is ignored.
    Season().SetLocalData(
        {.partyInfoList = {{.partyIndex = 4, .summon = 7}, {.partyIndex = 40}}, .magicStoneInfoList = {{1}, {2}}});
    EXPECT_EQ(Season().partyInfo.Current().summon, 7);
    EXPECT_EQ(Season().partyInfo.parties[8].partyName, "パーティ9");
    EXPECT_EQ(Season().stigmaEquipCount, 2);

    // One slot is open from the start and each expansion adds one, up to three: 1 + 1 = 2 above,
    // while 1 + 3 is held at 3 here.
    Season().SetLocalData({.magicStoneInfoList = {{2}, {3}, {4}}});
    EXPECT_EQ(Season().stigmaEquipCount, 3);
}

} // namespace
} // namespace game::Labyrinth
