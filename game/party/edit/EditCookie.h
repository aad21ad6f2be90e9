// What carries the edit of a party between the party page and the page that chooses a unit or summon.
#pragma once

#include "game/model/Party.h"

namespace game::PartyEdit {

struct EditCookie {
    static constexpr auto KEY = "_IhR_pIcgfBseUd";

    enum class CharaType { UNIT, SUMMON };
    enum class PageType { ONE, ALL }; // one slot is being changed, or all six units

    Party::Slots listBaseCharaUId{}; // as the server has it
    Party::Slots listChangeCharaUId{}; // as edited
    int index = 0; // the slot being changed
    int currentNo = 0; // the party's index
    CharaType typeChara = CharaType::UNIT;
    PageType typePage = PageType::ONE;
};

// The choice page's own, kept while the player visits a detail page from there.
struct CharaEditCookie : EditCookie {
    static constexpr auto KEY = "UnitEditChara";

    Party::Slots listCharaUId{}; // as the party page handed it over
    int64_t detailUId = 0;
    bool flagDetail = false; // open that detail again on return
};

} // namespace game::PartyEdit
