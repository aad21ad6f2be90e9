/*
 * Holds a fixed table with one row for each sort place, and looks a row up by the place's number.
 * The sort type found there decides which window and which settings class the place gets.
 */
#include "game/ui/sorting/SortPageData.h"

namespace game {
namespace {

using enum SortData::SortType;

// The row's position is the place's number, so a row belongs where SortPageType has its name:
// UnitEditChara is row 2 for UNIT and row 7 for SUMMON. The page's name can differ from the
// place's, as in row 4, where EvolTree_UnitSelect_Unit is on UnitSelect.
constexpr auto listPageData = std::to_array<SortPageParam>({
    {SubPage::UnitProssessionList, UNIT},
    {SubPage::UnitEquipProssessionList, UNIT},
    {SubPage::UnitEditChara, UNIT},
    {SubPage::PartnerSelect, UNIT},
    {SubPage::UnitSelect, UNIT},
    {SubPage::EnhanceSelect, UNIT},
    {SubPage::UnitProssessionList, SUMMON},
    {SubPage::UnitEditChara, SUMMON},
    {SubPage::LendingChange, SUMMON},
    {SubPage::ItemTargetList, SUMMON},
    {SubPage::EnhanceSelect, SUMMON},
    {SubPage::UnitEdit, LEAVE_UNIT_EDIT},
    {SubPage::ItemEquipProssessionList, WEAPON},
    {SubPage::UnitEquip, WEAPON},
    {SubPage::EquipSelectPage, WEAPON},
    {SubPage::PowerUpEquipSelect, WEAPON},
    {SubPage::ItemEquipProssessionList, ACCESSORY},
    {SubPage::UnitEquip, ACCESSORY},
    {SubPage::ItemMaterialProssessionList, MATERIAL},
    {SubPage::ItemEquipProssessionList, EQUIP},
    {SubPage::FriendList, USER},
    {SubPage::RequestCheck, USER},
    {SubPage::BuilderRecipe, EQUIP_BUILD},
    {SubPage::StigmaList, MAGIC_STONE},
    {SubPage::StigmaSelect, MAGIC_STONE},
    {SubPage::LabyrinthUnitElection, UNIT},
    {SubPage::LabyrinthUnitElectionConfirm, UNIT},
    {SubPage::StigmaEquip, MAGIC_STONE},
    {SubPage::GroupInvite, GROUP},
    {SubPage::GroupIconList, UNIT},
    {SubPage::GroupIconList, SUMMON},
    {SubPage::GroupApplication, USER},
    {SubPage::LabyrinthUnitElection, ELECTED_UNIT},
    {SubPage::QuestChara, CHARA_QUEST},
});
// Catches a row that was forgotten when a place was added, but not two rows in the wrong order.
static_assert(listPageData.size() == ToInt(SortPageType::MAX));

} // namespace

const SortPageParam& SortPageData::At(SortPageType place)
{
    // The bounds check of at() is what raises, also for MAX, which new settings have as their
    // pageType.
    return listPageData.at(ToInt(place));
}

} // namespace game
