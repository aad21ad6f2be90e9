// One choice with which a guild describes itself. The server keeps row ids; the screens work with positions, which
// count the rows of one type in the order of their ids.
#pragma once

#include "game/data/kinds/GroupPlaystyle.h"
#include "game/data/master/Record.h"

namespace game {

struct GuildData_playstyle : Record<GuildData_playstyle> {
    int id = 0;
    GroupPlaystyle playstyle_type{};
    std::string name;

    void Declare(Columns& columns);
};

namespace GroupUtils {

int ParsePlaystyleValue(int playstyleId);

// The first row's id for a position that does not exist. Raises when the type has no row at all.
int ParsePlaystyleId(GroupPlaystyle target, int playstyleValue);

} // namespace GroupUtils

} // namespace game
