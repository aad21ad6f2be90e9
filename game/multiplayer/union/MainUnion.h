// The room that the player is in or is about to enter. It lives among the page cookies, and so outlasts the battle.
#pragma once

#include "engine/scene/Task.h"
#include "game/multiplayer/union/model/UnionBosses.h"

namespace game {

class Main;

struct MainUnion {
    static constexpr auto KEY = "__MainUnionBattle";

    static MainUnion& Get(Main& main);

    // No room, and the settings of the last one hosted.
    void Clear();
    // The settings only; the costs follow from the quest.
    void SetRoomDetail(const UnionBattle::RoomDetail& from);
    // Takes the boss, the title and the costs from the tables. Raises for a quest that they lack.
    void SetQuest(int questId, UnionBattle::Difficulty difficulty);
    void SetBoss(int unionId);

    // Keeps `roomStatus` up to date while a guest chooses a support summon, until it is finished or the scene ends.
    void CallStatusAPI(Main& main);
    bool IsCalledStatusAPI() const { return statusAPI.IsRunning(); }
    void FinishStatusAPI();

    UnionBattle::MyselfInfo myself;
    UnionBattle::RoomData roomData;
    ElementParam::Element bossElement = ElementParam::Element::NONE;
    UnionBattle::InRoomStatus roomStatus{}; // as polled last
    UnionBattle::UnionBossInfo unionBossInfo;
    TaskHandle statusAPI;
};

} // namespace game
