/*
 * Checks the automatic choice of units, equipment, summons and stigmas for a party. The first two
 * tests hand a made-up list of candidates straight to the sorter. The later ones fill the model's
 * stock, the labyrinth's lists and the data tables and then ask for a result, so everything must
 * be in place before the call under test. In the results 0 stands for an empty place.
 */
#include "game/party/election/EditEquip.h"
#include "game/party/election/EditSummon.h"
#include "game/party/election/EditUnit.h"

#include "game/data/records/battle/SkillData.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/EquipConditionData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/labyrinth/LabyrinthRestrictionData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/model/labyrinth/LabyrinthUnitInfo.h"
#include "game/model/labyrinth/MagicStone.h"
#include "tests/game/core/RulesFixture.h"

namespace game {
namespace {

using enum UnitParam::Job;
using EditEquip::Equipment;
using EditEquip::IndexType;
using EditEquip::UNCHANGED;
using Element = ElementParam::Element;
using testing::ElementsAre;

// Ticks only the first of the seven element boxes. The tests pair it with FIRE, so a WATER unit or
// summon counts as unwanted.
LeaveUnitEditSort OnlyFire()
{
    LeaveUnitEditSort sort;
    sort.element.SetBoxes({true, false, false, false, false, false, false});
    return sort;
}

// Places 0 to 2 are one row and 3 to 5 the other. Knights and Warriors belong in the first,
// Archers, Mages and Healers in the second. When too many suit one row, hit points decide who
// moves: the strongest go to the first row, the weakest to the second.
TEST(UnitElection, FillsTheRowsFromTheirJobsThenFromEachOtherThenFromTheUnwanted)
{
    struct Unit {
        UnitParam::Job job;
        int hp = 0;
        Element element = Element::FIRE;
    };
    // OnlyFire does not want this unit, so it gets in only where the wanted ones leave a place
    // free.
    constexpr Unit STRANGER{Mage, 0, Element::WATER};
    // The units are numbered from 1, the best first.
    const std::pair<std::vector<Unit>, EditUnit::Units> cases[] = {
        {{{Knight}, {Archer, 300}, {Archer, 500}, {Mage, 200}, {Healer, 400}, STRANGER}, {1, 3, 6, 2, 4, 5}},
        {{{Mage, 1}, {Mage, 5}, {Mage, 2}, {Mage, 6}, {Mage, 3}, {Mage, 4}, {Mage, 9}}, {4, 2, 6, 1, 3, 5}},
        {{{Knight, 5}, {Knight, 2}, {Warrior, 4}, {Knight, 1}, {Knight, 3}, {Mage}}, {1, 3, 5, 6, 4, 2}},
        {{STRANGER, {Knight}, {Knight}, {Mage}, STRANGER, STRANGER}, {2, 3, 1, 4, 5, 6}},
        {{{Knight}, {Healer}, {Reaper}, {Warrior}, {Archer}}, {1, 4, 0, 2, 5, 0}},
    };
    // In the second case the seventh Mage stays out despite its 9 hit points, as only the six best
    // get in. Of those, units 4, 2 and 6 have the most (6, 5 and 4) and form the first row. In the
    // third case five units suit the first row, so units 4 and 2, with 1 and 2 hit points, move
    // behind the Mage. In the last case the Reaper gets neither of the two free places.
    for (const auto& [units, party] : cases) {
        std::vector<EditSort<EditUnit::Candidate>> candidates;
        for (int id = 1; const Unit& unit : units) {
            // Each unit is a character of its own, so none is dropped as a double. The value falls
            // with the number: 99 for unit 1, 98 for unit 2.
            candidates.push_back(
                {{.id = id, .charaId = id, .element = unit.element, .job = unit.job, .hp = unit.hp}, 100.0 - id});
            ++id;
        }
        EXPECT_EQ(EditUnit::GetSort(candidates, OnlyFire().element), party);
    }
}

TEST(UnitElection, TakesOfACharacterTheBestThenTheRarestThenTheFirst)
{
    using enum RarityParam::Rarity;
    // Unit 1 is the rarest but is worth only 10. Of the three worth 20, unit 2 is less rare, and 4
    // equals 3 but comes later. One character fills one place, so the other five stay 0.
    const auto units = EditUnit::GetSort(
        {{{1, 7, UR}, 10}, {{2, 7, R}, 20}, {{3, 7, SR}, 20}, {{4, 7, SR}, 20}}, LeaveUnitEditSort().element);
    EXPECT_THAT(units, ElementsAre(3, 0, 0, 0, 0, 0));
}

class Elections : public Rules {
protected:
    void Start() override
    {
        Rules::Start();
        SetTable(&LabyrinthSortieData::id, {{.sortie_count = 3}});
        // This table gets one row of default values, whereas the condition table below gets no
        // rows. The accessory test puts in the condition it needs.
        SetTable(&WeaponJob::weapon_category, {{}});
        SetTable(&EquipConditionData::id, {});
    }

    // Puts the unit into the stock and enters a labyrinth unit made from it, since the labyrinth
    // keeps its own list. The result refers to the listed object, so a test can still change its
    // state.
    static Labyrinth::LabyrinthUnitInfo& Elect(StockUnitInfo unit)
    {
        auto& elected = *Model().labyrinthInfo.unitInfoList.emplace_back(new Labyrinth::LabyrinthUnitInfo);
        elected.Set(Own(unit), 0, false);
        return elected;
    }
};

// The plain unit stands first and gets weapon 2, the best, although a unit outside the party wears
// it. The gifted unit gets weapon 1, which it already wears. Slot 0 is empty and 404 is not owned,
// so both get nothing.
TEST_F(Elections, EarlierSlotsGetTheBetterPiecesWhoeverWearsThem)
{
    Model().AddStockWeapon({.uniqueId = 1, .masterId = sword});
    Model().AddStockWeapon({.uniqueId = 2, .masterId = sword, .strVal = 2});
    Model().AddStockWeapon({.uniqueId = 3, .masterId = sword});
    Own({.masterId = plainUnit});
    Own({.masterId = giftedUnit, .weaponUid = 1});
    Own({.masterId = giftedUnitsTwin, .weaponUid = 2});

    const std::array party{0, 404, plainUnit, giftedUnit};
    const auto after = EditEquip::GetElectionResult(party, IndexType::ATTACK, EditEquip::Type::Normal);
    EXPECT_THAT(after, ElementsAre(Equipment{}, Equipment{}, Equipment{2, 0}, Equipment{1, 0}));

    // Runs slot by slot alongside the party. The gifted unit has weapon 1 before and after and is
    // not listed as a change. The plain unit's accessory stays 0, which is reported as UNCHANGED,
    // because a 0 in a change takes the piece off.
    const std::vector<Equipment> before{{}, {}, {}, {1, 0}};
    const EditEquip::Changes changes = EditEquip::GetChanges(party, before, after);
    EXPECT_EQ(changes.size(), 1);
    EXPECT_EQ(changes.At(plainUnit), (Equipment{2, UNCHANGED}));
}

TEST_F(Elections, ThePriorityAndTheConditionsDecideAmongAccessories)
{
    // Adds the accessory to the stock and returns its table row, so that both share one id.
    const auto accessory = [](int id, StatusType ability, int value, int condition = 0) {
        Model().AddStockAccessory({.uniqueId = id, .masterId = id});
        return AccessoryListData{.id = id, .ability1 = ability, .ability1_base = value, .condition_id = condition};
    };
    // With element NONE and job MAX only the technic decides here: accessory 3 is barred at 4 and
    // allowed at 5.
    SetTable(&EquipConditionData::id, {{.id = 1, .element = Element::NONE, .technic = 5, .job = MAX}});
    SetTable(&AccessoryListData::id,
        {accessory(1, StatusType::HP_SMALL, 50), accessory(2, StatusType::ATTACK_SMALL, 20),
            accessory(3, StatusType::ATTACK_SMALL, 90, 1)});
    StockUnitInfo& unit = Own({.masterId = plainUnit});

    for (const auto [priority, technic, best] : {std::tuple{IndexType::POWER, 4, 1}, {IndexType::ATTACK, 4, 2},
             {IndexType::POWER, 5, 3}, {IndexType::HP, 5, 1}}) {
        // Own returned a reference into the stock, so this changes what the election reads.
        unit.technic = technic;
        EXPECT_THAT(EditEquip::GetElectionResult(std::array{plainUnit}, priority, EditEquip::Type::Normal),
            ElementsAre(Equipment{0, best}));
    }
}

TEST_F(Elections, InTheLabyrinthWhatWasCarriedIntoBattleStaysAndOtherWearersLose)
{
    Model().AddStockWeapon({.uniqueId = 1, .masterId = sword});
    Model().AddStockWeapon({.uniqueId = 2, .masterId = sword, .strVal = 2});
    Model().AddStockAccessory({.uniqueId = 3, .masterId = ring});
    Elect({.masterId = plainUnit});
    // The flag ties weapon 2 to this unit. Otherwise the plain unit would get it, being first in
    // the party.
    Elect({.masterId = giftedUnit, .weaponUid = 2}).isEquipWeapon = false;
    Elect({.masterId = giftedUnitsTwin, .weaponUid = 1, .accessoryUid = 3});

    EXPECT_THAT(
        EditEquip::GetElectionResult(std::array{plainUnit, giftedUnit}, IndexType::POWER, EditEquip::Type::Labyrinth),
        ElementsAre(Equipment{1, 3}, Equipment{2, 0}));
    // The twin loses just what the plain unit takes: here the weapon, in the next line both
    // pieces. If the twin has a change of its own, as in the last line, that one stands.
    EXPECT_EQ(EditEquip::GetChangedUnits({{plainUnit, {1, UNCHANGED}}}).At(giftedUnitsTwin), (Equipment{0, UNCHANGED}));
    EXPECT_EQ(EditEquip::GetChangedUnits({{plainUnit, {1, 3}}}).At(giftedUnitsTwin), Equipment{});
    EXPECT_EQ(EditEquip::GetChangedUnits({{plainUnit, {1, 3}}, {giftedUnitsTwin, {2, 0}}}).At(giftedUnitsTwin),
        (Equipment{2, 0}));
}

TEST_F(Elections, ASummonOfAWantedElementBeatsABetterOneAndTiesGoToTheHigherId)
{
    EXPECT_EQ(EditSummon::GetSortResult({}), 0);
    SetTable(&SkillData::id, {{.id = 1, .statuses = {{{.type = StatusType::BUFF_SPEED}}}}});
    SetTable(&SummonListData::id,
        {{.id = 1, .element = Element::WATER, .treaties = {{{1, 5, 0}}}}, {.id = 2, .element = Element::FIRE},
            {.id = 3, .element = Element::FIRE}});
    Model().AddStockSummon(1, 0, 0);
    // Summon 1 is unwanted, but it still beats an empty place.
    EXPECT_EQ(EditSummon::GetSortResult(OnlyFire()), 1);
    Model().AddStockSummon(3, 0, 0);
    // Added after 3, so that 3 can win only by its id and not by being the newest.
    Model().AddStockSummon(2, 0, 0);
    EXPECT_EQ(EditSummon::GetSortResult(OnlyFire()), 3);
    EXPECT_EQ(EditSummon::GetSortResult({}), 1);
}

TEST_F(Elections, StigmasOfAWantedElementShutTheOthersOut)
{
    using enum MagicStoneType;
    SetTable(
        &MagicStoneUnitConditionData::id, {{.id = 1, .condition_type = RestrictionType::Element, .value = "010000"}});
    SetTable(&MagicStoneEnhanceData::id, {});
    SetTable(&MagicStoneListData::id,
        {{.id = 1, .magic_stone_type = Rune, .abilities = {StatusType::BUFF_SPEED}},
            {.id = 2, .magic_stone_type = Stigma, .abilities = {StatusType::SPEED_SMALL}},
            {.id = 3, .magic_stone_type = Stigma, .abilities = {StatusType::ATTACK_UP}},
            {.id = 4, .magic_stone_type = Stigma, .condition_ids = {1}}});
    Labyrinth::LabyrinthInfo& labyrinth = Model().labyrinthInfo;
    for (const int id : {1, 2, 3, 4})
        labyrinth.magicStoneInfoList.emplace_back(new Labyrinth::LabyrinthMagicStoneInfo{id, 1});

    // Two places may be filled, hence the 0 at the end of both results. The rune is not eligible.
    // With an unset filter stone 4, the one with an element condition, is taken alone: the second
    // place stays empty rather than go to 2 or 3.
    labyrinth.stigmaEquipCount = 2;
    EXPECT_THAT(EditStigma::GetSortResult(OnlyFire()), ElementsAre(2, 3, 0));
    EXPECT_THAT(EditStigma::GetSortResult({}), ElementsAre(4, 0, 0));
}

using SampleElections = Game;

TEST_F(SampleElections, LabyrinthUnitsWithoutSortiesOrHitPointsStayBehind)
{
    SetTable(&LabyrinthSortieData::id, {{.sortie_count = 3}});
    for (const int id : {2, 9, 21}) {
        auto& unit = *Model().labyrinthInfo.unitInfoList.emplace_back(new Labyrinth::LabyrinthUnitInfo);
        unit.Set(*Model().GetStockUnitInfo(id), 0, false);
    }
    // Unit 2 has no sorties left. Unit 9 has merely one fewer, so its missing hit points are what
    // rules it out.
    Model().labyrinthInfo.GetUnitInfo(2)->sortieCount = 0;
    --Model().labyrinthInfo.GetUnitInfo(9)->sortieCount;
    Model().labyrinthInfo.GetUnitInfo(9)->hp = 0;
    EXPECT_THAT(EditUnit::GetSortResult({}), ElementsAre(21, 0, 0, 0, 0, 0));
}

} // namespace
} // namespace game
