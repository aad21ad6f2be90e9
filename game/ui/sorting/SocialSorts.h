// The sort settings of the lists of players and guilds.
#pragma once

#include "game/ui/sorting/SortData.h"

namespace game {

struct UserSort : SortData {
    NESTED_ENUM(Content, LAST_LOGIN, RANK, POWER, MAX)

    struct SortParam {
        std::any obj;
        uint64_t id = 0;
        int64_t login = 0;
        int rank = 0, power = 0;
    };

    void SetContentNum(int num) override { SetKnown(content, num); }
    int GetContentNum() const override { return ToInt(content); }

    Content content = Content::LAST_LOGIN;
};

struct GroupSort : SortData {
    NESTED_ENUM(Content, MEMBER_NUM, LEADER_POWER, MAX)

    struct SortParam {
        std::any obj;
        int id = 0, memberNum = 0;
        int64_t leaderPower = 0;
        int request = 0;
    };

    void SetContentNum(int num) override { SetKnown(content, num); }
    int GetContentNum() const override { return ToInt(content); }
    std::vector<SortFilter*> Filters() override { return {&request}; }

    Content content = Content::MEMBER_NUM;
    SortFilter request{2}; // guilds that approve by themselves, and by hand
};

} // namespace game
