/*
 * Fills the records of a gacha and of a unit's introduction from their table rows. The single and
 * the multiple draw have the same nine columns, told apart by the number in the column name, so
 * one helper reads both.
 */
#include "game/data/records/shop/GachaData.h"

#include "game/data/master/Columns.h"

namespace game {
namespace {

// The number n takes the place of the braces: with n = 2, the ticket is read from type2_item and
// its name from type2_item_name.
void DeclareType(Columns& columns, int n, GachaData::Type& type)
{
    columns.Dashable({"type{}_ssr", n}, type.ssr);
    columns.Dashable({"type{}_sr", n}, type.sr);
    columns.Dashable({"type{}_pay", n}, type.pay);
    columns.Dashable({"type{}_diamond", n}, type.diamond);
    columns.Dashable({"type{}_drop", n}, type.drop);
    columns.Dashable({"type{}_item", n}, type.item);
    columns.Text({"type{}_item_name", n}, type.item_name);
    columns.Dashable({"type{}_add_clover", n}, type.add_clover);
    columns.Dashable({"type{}_draw_limit", n}, type.draw_limit);
}

} // namespace

void GachaData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Strict("gacha_id", gacha_id);
    columns.Text("name", name);
    columns.Strict("tab_id", tab_id);
    columns.Text("tab_type", tab_type);
    columns.Strict("clover_flag", clover_flag);
    columns.Strict("collabo_ticket_gacha_id", collabo_ticket_gacha_id);
    columns.Text("ur", ur);
    columns.Text("ssr", ssr);
    columns.Text("sr", sr);
    columns.Text("r", r);
    columns.Strict("start_time", start_time);
    columns.Strict("end_time", end_time);
    columns.Strict("banner_id", banner_id);
    columns.Strict("info_id", info_id);
    columns.Strict("info_banner_id", info_banner_id);
    columns.Strict("lineup", lineup);
    columns.Optional("step", step);
    columns.Strict("sort", sort);
    columns.Text("popup_title", popup_title);
    // The number has to match the field. Swapped, the single draw would get the price, units and
    // limit of the multiple one.
    DeclareType(columns, 1, type1);
    DeclareType(columns, 2, type2);
}

void IntroduceData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Text("name", name);
    columns.Text("msg", msg);
}

} // namespace game
