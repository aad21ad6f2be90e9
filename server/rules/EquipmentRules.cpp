// Crafting, powering up and selling equipment, and selling materials.

#include "server/rules/Labyrinth.h"
#include "server/rules/Records.h"
#include "server/rules/Stock.h"

#include <fmt/format.h>

namespace server {
namespace {

// Turns requests about weapons, accessories and materials into changes of the player's stock.
// Crafting and improving share one path: a recipe or a weapon's design gives the list of
// ingredients, which is paid together with gold and the pieces that the request names, and the
// result is granted after that. Ordinary refusals, such as too little gold, come back as a
// SubResult, while a request that breaks a rule fails in a Require. Pieces that are consumed or
// sold leave through the same gate, which refuses locked and worn ones.
constexpr int IngredientSlots = 8;
constexpr int GrantableAbilities = 8;

const Row& DesignOf(Call& call, const Equipment& piece)
{
    return call.tables.At(piece.kind == Kind::Weapon ? Master::Weapons : Master::Accessories, piece.id);
}

void Discard(Player& player, int64_t uniqueId)
{
    const auto wears = [&](const auto& unit) {
        return unit.second.weapon == uniqueId || unit.second.accessory == uniqueId;
    };
    // The reference dies with the erase below, so the design's id has to go into formerEquipment
    // first.
    const Equipment& piece = player.equipment.at(uniqueId);
    Require(!piece.isFavorite, "the piece is locked");
    Require(std::ranges::none_of(player.units, wears), "the piece is being worn");
    player.formerEquipment[piece.kind].insert(piece.id);
    player.equipment.erase(uniqueId);
}

// The request names at position 1 the pieces that fill the ingredients' equipment slots, exactly.
void ConsumePieces(Call& call, std::vector<Goods> ingredients)
{
    std::erase_if(ingredients, [](const Goods& goods) { return !IsEquipment(goods.kind); });
    for (const Value& uniqueId : call.request[1].Items()) {
        const Equipment& piece = call.OwnedEquipment(uniqueId.Long());
        // Each piece takes one slot away, so that two slots for the same design need two pieces.
        // With slots for weapon 5, weapon 5 and accessory 7, the request has to name exactly three
        // pieces, in whatever order.
        const auto slot = std::ranges::find_if(
            ingredients, [&](const Goods& goods) { return goods.kind == piece.kind && goods.id == piece.id; });
        Require(slot != ingredients.end(), "the piece is no ingredient");
        ingredients.erase(slot);
        Discard(call.player, uniqueId.Long());
    }
    Require(ingredients.empty(), "a piece of equipment is missing from the ingredients");
}

// Takes the ingredients by value: the gold added here stays out of the caller's list, which is
// used afterwards to report the stacks.
SubResult Consume(Call& call, std::vector<Goods> ingredients, int gold)
{
    // Tested before anything is paid, so that this refusal and the next cost nothing.
    if (CorpsWearsAny(call, call.request[1]))
        return SubResult::LabyrinthEquip;
    // Pay would refuse for want of gold too, but its refusal is reported as NoItem. This test
    // keeps the two apart.
    if (call.player.gold < gold)
        return SubResult::NoGold;
    ingredients.push_back({Kind::Gold, 0, gold});
    if (!Pay(call.player, ingredients))
        return SubResult::NoItem;
    ConsumePieces(call, ingredients);
    return SubResult::Success;
}

Equipment& TargetWeapon(Call& call)
{
    Equipment& weapon = call.OwnedEquipment(call.request[0].Long());
    Require(weapon.kind == Kind::Weapon, "only weapons can be improved");
    // Consume erases the pieces listed at position 1. Were the target among them, the reference
    // returned here would point at an erased piece when the caller improves it.
    Require(std::ranges::count(call.request[1].Items(), call.request[0]) == 0, "a weapon cannot consume itself");
    return weapon;
}

Value Craft(Call& call)
{
    const Row& recipe = call.tables.At(Master::Recipes, call.request[0].Int());
    const auto ingredients = recipe.Slots(IngredientSlots, "mat{}_kind", "mat{}_id", "mat{}_cnt");
    // What counts is the net growth. A recipe that uses up two pieces asks for room for 1 - 2 =
    // -1, and one without pieces for 1.
    if (!HasRoomForEquipment(call.player, 1 - static_cast<int>(call.request[1].Size())))
        return List(SubResult::EquipmentMax);
    if (const SubResult result = Consume(call, ingredients, recipe.Int("create_gold")); result != SubResult::Success)
        return List(result);

    const Receipt made = Give(call, {recipe.KindAt("equip_kind"), recipe.Int("equip_id")}).front();
    return List(SubResult::Success, made.uniqueId, made.goods.kind == Kind::Weapon ? 1 : 2, made.goods.id, call.now,
        call.player.gold, StackRecords(call, ingredients, Kind::Material));
}

Value PowerUp(Call& call)
{
    Equipment& weapon = TargetWeapon(call);
    const Row& design = DesignOf(call, weapon);
    if (weapon.strength >= design.Int("max_strval"))
        return List(SubResult::SystemMax);

    // The design has a set of columns for each step. A weapon of strength 2 is charged by
    // cat_3_{}, mid_3_{} and mcnt_3_{}, where the braces are left for the slot's number, and by
    // weapon_powerup_gold_3 of its rarity.
    const std::string step = std::to_string(weapon.strength + 1);
    const auto ingredients =
        design.Slots(IngredientSlots, "cat_" + step + "_{}", "mid_" + step + "_{}", "mcnt_" + step + "_{}");
    const int gold = call.tables.OfRarity(design.GetRarity()).Int("weapon_powerup_gold_" + step);
    if (const SubResult result = Consume(call, ingredients, gold); result != SubResult::Success)
        return List(result);

    // The stacks are read after the payment, so the reply shows what is left of them.
    return List(SubResult::Success, ++weapon.strength, call.player.gold,
        StackRecords(call, ingredients, Kind::Material), StackRecords(call, ingredients, Kind::Item));
}

// Never the ability that the weapon has, unless there is no other.
int DrawAbility(Call& call, const Row& design, int present)
{
    // Only numbers whose type is not 0 can be drawn. With types at 1, 2 and 4 and ability 2
    // present, the roll is between 1 and 4; with a type at 2 alone, the weapon keeps 2. A weapon
    // without an ability must have at least one to draw.
    std::vector<int> candidates;
    for (int number = 1; number <= GrantableAbilities; ++number) {
        if (number != present && design.Int(fmt::format("abi{}_type", number)) != 0)
            candidates.push_back(number);
    }
    Require(!candidates.empty() || present != 0, "the weapon has no ability to grant");
    return candidates.empty() ? present : candidates[call.Roll(candidates.size())];
}

Value GrantAbility(Call& call)
{
    Equipment& weapon = TargetWeapon(call);
    const Row& design = DesignOf(call, weapon);
    const auto ingredients = design.Slots(IngredientSlots, "cat_a_{}", "mid_a_{}", "mcnt_a_{}");
    const int gold = call.tables.OfRarity(design.GetRarity()).Int("weapon_grant_gold");
    if (const SubResult result = Consume(call, ingredients, gold); result != SubResult::Success)
        return List(result);

    weapon.ability = DrawAbility(call, design, weapon.ability);
    return List(SubResult::Success, weapon.ability, call.player.gold, StackRecords(call, ingredients, Kind::Material));
}

Value Sell(Call& call)
{
    // Looks at the whole list before the first sale, so that one piece worn by the corps stops all
    // of them.
    if (CorpsWearsAny(call, call.request))
        return List(SubResult::LabyrinthEquip, call.player.gold);
    for (const Value& uniqueId : call.request.Items()) {
        // The price comes from the piece's design and must be read before Discard erases the
        // piece.
        Give(call, {Kind::Gold, 0, DesignOf(call, call.OwnedEquipment(uniqueId.Long())).Int("sell_price")});
        Discard(call.player, uniqueId.Long());
    }
    return List(SubResult::Success, call.player.gold);
}

Value SellMaterials(Call& call)
{
    // The gain is reported as the difference in gold at the end, so it tells what the player
    // really received over all the entries.
    const int before = call.player.gold;
    Value stacks = List();
    for (const Value& entry : call.request.Items()) {
        const Goods sold{Kind::Material, entry[0].Int(), entry[1].Int()};
        Require(Pay(call.player, {sold}), "the player has not that many");
        // Reckoned in 64 bits, since a large stack at a high price can exceed an int. The next
        // line caps the sum instead of letting it wrap.
        const int64_t price = sold.count * call.tables.At(Master::Materials, sold.id).Long("sell_price");
        Give(call, {Kind::Gold, 0, static_cast<int>(std::min<int64_t>(price, std::numeric_limits<int>::max()))});
        stacks.Add(List(sold.id, Count(call.player, Kind::Material, sold.id)));
    }
    return List(List(call.player.gold, call.player.gold - before), stacks);
}

Value Expand(Call& call)
{
    Player& player = call.player;
    const int slots = player.equipmentSlots + call.tables.Constant("EQUIPMENT_EXPAND_SIZE");
    SubResult result = SubResult::Success;
    // The limit is tested before the diamonds are taken. A step that would pass it is refused
    // whole: with 495 slots, a step of 10 and a limit of 500, the player stays at 495 and pays
    // nothing.
    if (slots > call.tables.Constant("EQUIPMENT_MAX"))
        result = SubResult::SystemMax;
    else if (PayDiamonds(player, call.tables.Constant("EQUIPMENT_DIAMOND_COST")))
        player.equipmentSlots = slots;
    else
        result = SubResult::NoDiamond;
    return List(result, player.equipmentSlots, player.paidDiamonds, player.freeDiamonds);
}

Value SetFavorite(Call& call)
{
    // The lock is what Discard checks, so it guards the piece against being sold and against being
    // consumed as an ingredient.
    call.OwnedEquipment(call.request[0].Long()).isFavorite = call.request[1].Bool();
    return List();
}

Value ListEquipment(Call& call)
{
    return List(EquipmentRecords(call.player, Kind::Weapon), EquipmentRecords(call.player, Kind::Accessory));
}

// A recipe is new the first time that it is listed.
Value ListRecipes(Call& call)
{
    // Listing changes the player: insert tells whether the id was still absent and marks it as
    // seen in the same step, so the next listing answers false.
    std::set<int>& seen = call.player.progress.seenRecipes;
    return ListOf(call.tables.Rows(Master::Recipes),
        [&](const auto& recipe) { return List(recipe.first, seen.insert(recipe.first).second); });
}

} // namespace

const Subject equipmentRules({
    {"/equipment/getList", ListEquipment},
    {"/equipment/getRecipe", ListRecipes},
    {"/equipment/create", Craft},
    {"/equipment/enhance", PowerUp},
    {"/equipment/grant", GrantAbility},
    {"/equipment/sell", Sell},
    {"/equipment/expand", Expand},
    {"/equipment/favorite", SetFavorite},
    {"/material/sell", SellMaterials},
});

} // namespace server
