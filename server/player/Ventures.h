// How far a player has got in the events, and on the expedition map.
#pragma once

#include "server/base/Stored.h"

#include <map>
#include <string>

namespace server {

struct EventRecord {
    bool hasVisited = false;
    int points = 0;
    int raidsWon = 0;
    int boxNumber = 1;
    std::map<int, int> drawn; // out of the present box, by line-up row
    STORED(EventRecord, hasVisited, points, raidsWon, boxNumber, drawn)
};

// From /raid_battle/start to the result or the pull-out.
struct RaidRun {
    int64_t raidId = 0; // 0: none
    std::string device;
    int64_t supporter = 0;
    bool isPaid = false; // with the first report of the fight
    STORED(RaidRun, raidId, device, supporter, isPaid)
};

struct Expeditions {
    int place = 0; // 0: the ship is at home
    int64_t end = 0;
    std::map<int, int> rates; // in percent, by place
    int64_t hurriedOn = 0; // the day that `hurried` counts for
    std::map<int, int> hurried; // early ends, by place
    STORED(Expeditions, place, end, rates, hurriedOn, hurried)
};

struct Ventures {
    std::map<int, EventRecord> events;
    RaidRun raid;
    Expeditions expeditions;
    STORED(Ventures, events, raid, expeditions)
};

} // namespace server
