// A gacha, or one step of a step-up series; and the words with which a rare unit introduces itself.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct GachaData : Record<GachaData> {
    // What a draw costs and gives.
    struct Type {
        int ssr = 0; // 1 or more: gives that rarity for certain
        int sr = 0;
        int pay = 0; // the price in paid diamonds
        int diamond = 0; // the price in any diamonds
        int drop = 0; // units
        int item = 0; // the ticket that pays for it; 0: none
        std::string item_name;
        int add_clover = 0;
        int draw_limit = 0;
    };

    int id = 0;
    int gacha_id = 0; // shared by the steps of a series
    std::string name;
    int tab_id = 0; // 0: for tickets only
    std::string tab_type;
    int clover_flag = 0;
    int collabo_ticket_gacha_id = 0;
    std::string ur; // the rates as shown, without the percent sign
    std::string ssr;
    std::string sr;
    std::string r;
    int64_t start_time = 0;
    int64_t end_time = 0;
    int banner_id = 0;
    int info_id = 0;
    int info_banner_id = 0;
    int lineup = 0;
    int step = 0;
    int sort = 0;
    std::string popup_title;
    Type type1; // the single draw
    Type type2; // the multiple draw

    void Declare(Columns& columns);
};

struct IntroduceData : Record<IntroduceData> {
    int id = 0; // the unit
    std::string name;
    std::string msg;

    void Declare(Columns& columns);
};

} // namespace game
