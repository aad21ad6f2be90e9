// The four members of a union battle as the battle sees them. It fills them from its own exchange with the server.
#pragma once

#include <array>

namespace game {

struct UserUnion {
    enum class ConnectState { Normal, Disconnect, Retire };
    enum class EntryState { SummonSelect, Ready, Battle, Retire };

    bool entry = false; // takes part
    int hpMax = 0; // of the whole party
    int hp = 0;
    ConnectState connectState = ConnectState::Normal;
    EntryState entryState = EntryState::SummonSelect;
    std::array<int, 2> summonIdArray{}; // the member's own, then the support
    std::array<bool, 2> summonStateArray{}; // ready
    std::array<int, 2> crystalSpriteIndex{}; // -1 for none
    int summonEntryIdx = 0; // which of the two is in the joint summon; -1 for none
    int damagePoint = 0;
    int stampId = 0;
    int cheerCount = 0;

    void Clear() { *this = {.crystalSpriteIndex = {-1, -1}, .summonEntryIdx = -1}; }
};

struct UnionParam {
    std::array<UserUnion, 4> userUnionArray;
    int selfIndex = 0;

    UserUnion& GetSelfUserUnion() { return userUnionArray.at(selfIndex); }

    void Clear()
    {
        for (UserUnion& member : userUnionArray)
            member.Clear();
        selfIndex = 0;
    }
};

} // namespace game
