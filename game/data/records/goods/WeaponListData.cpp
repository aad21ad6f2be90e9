/*
 * Binds weapons, growth factors and the jobs of weapon kinds to their columns. A weapon's
 * grow_type selects one of four curves, and each WeaponStrengthData row holds the factors of all
 * four for one strength. GetGrow picks the factor that belongs to the type.
 */
#include "game/data/records/goods/WeaponListData.h"

#include "game/data/master/Columns.h"

namespace game {

void WeaponListData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Strict("picture_book_id", picture_book_id);
    columns.Lenient("event_id", event_id);
    columns.Lenient("event_point_percent", event_point_percent);
    columns.Named("rarity", rarity);
    columns.Optional("element", element);
    columns.Text("name", name);
    columns.Named("weapon_category", weapon_category);
    columns.Named("grow_type", grow_type);
    columns.Strict("max_strval", max_strval);
    columns.Strict("attack", attack);
    columns.Optional("tandem_id", tandem_id);
    columns.Optional("ability1", ability1);
    columns.Optional("ability1_base", ability1_base);
    columns.Optional("condition_id", condition_id);
    columns.Strict("sell_price", sell_price);
    columns.Text("atlas_name", atlas_name);
    // Columns carry the step first and the slot second, both from 1: cat_3_2 fills
    // powerupMaterialList[2][1], the second material for going from strength 2 to 3.
    Numbered(powerupMaterialList, 1, [&](int step, Materials& materials) {
        Numbered(materials, 1, [&](int n, Material& material) {
            columns.Lenient({"cat_{}_{}", step, n}, material.category);
            columns.Lenient({"mid_{}_{}", step, n}, material.masterId);
            columns.Lenient({"mcnt_{}_{}", step, n}, material.cnt);
        });
    });
    // The "a" stands where the step number does above: mid_a_1 fills abiMaterialList[0].masterId.
    Numbered(abiMaterialList, 1, [&](int n, Material& material) {
        columns.Lenient({"cat_a_{}", n}, material.category);
        columns.Lenient({"mid_a_{}", n}, material.masterId);
        columns.Lenient({"mcnt_a_{}", n}, material.cnt);
    });
    // abi1_type fills abilityList[0], which keeps the sheet's numbers equal to the ability numbers
    // of owned weapons.
    Numbered(abilityList, 1, [&](int n, Ability& ability) {
        columns.Lenient({"abi{}_type", n}, ability.abilityType);
        columns.Lenient({"abi{}_value", n}, ability.value);
    });
}

void WeaponStrengthData::Declare(Columns& columns)
{
    columns.Strict("str_val", str_val);
    // The fields hold whole thousandths: 1500 is a factor of 1.5.
    columns.Thousandths("grow1_fast", grow1_fast);
    columns.Thousandths("grow2_bansei", grow2_bansei);
    columns.Thousandths("grow3_normal", grow3_normal);
    columns.Thousandths("grow4_special", grow4_special);
}

int WeaponStrengthData::GetGrow(WeaponParam::GrowType type) const
{
    // A factor of exactly 1, so a type without a curve leaves a value as it is. Returning 0 would
    // wipe the value out.
    constexpr int NO_GROWTH = 1000;
    switch (type) {
    case WeaponParam::GrowType::Fast: return grow1_fast;
    case WeaponParam::GrowType::Bansei: return grow2_bansei;
    case WeaponParam::GrowType::Normal: return grow3_normal;
    case WeaponParam::GrowType::Special: return grow4_special;
    default: return NO_GROWTH;
    }
}

void WeaponJob::Declare(Columns& columns)
{
    columns.Named("weapon_category", weapon_category);
    columns.Named("job", job);
}

} // namespace game
