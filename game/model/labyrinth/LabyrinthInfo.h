// The client's picture of one labyrinth season. There is one, in the game model; the server's info reply fills it.
// Records handed out stay good after the lists have been rebuilt, but are then no longer the model's.
#pragma once

#include "game/Prelude.h"
#include "game/model/labyrinth/LabyrinthBonusInfo.h"
#include "game/model/labyrinth/LabyrinthMagicStoneInfo.h"
#include "game/model/labyrinth/LabyrinthPartyInfo.h"

namespace game {
struct PartyLabyrinthNet;
}

namespace game::Labyrinth {

struct LabyrinthUnitInfo;
struct ServerLabyrinthInfo;

struct LabyrinthInfo {
    static constexpr int MAX_STIGMA_EQUIP = Party::STIGMA_SLOTS;

    // Where the player last was.
    int labyrinthMasterDataId = 0;
    int lastLabyrinthIconDataId = 0;
    Vec2 lastAnchoredPosition;
    bool isLastHidden = false;

    LabyrinthBonusInfo bonusInfo;
    std::vector<std::shared_ptr<LabyrinthUnitInfo>> unitInfoList;
    LabyrinthPartyInfo partyInfo;
    std::vector<std::shared_ptr<LabyrinthMagicStoneInfo>> magicStoneInfoList;
    int stigmaEquipCount = 1; // open stigma slots of a party
    bool isCallInfoAPI = false; // the info has been asked for in this run

    void Clear() { *this = {}; }
    std::shared_ptr<LabyrinthUnitInfo> GetUnitInfo(int masterId) const;
    std::shared_ptr<LabyrinthMagicStoneInfo> GetMagicStoneInfo(int masterId) const;

    // Takes the server's state. A battle result that still waits is dropped, as that state holds it.
    void SetLocalData(const ServerLabyrinthInfo& info);
    // Applies the battle result that waits, and brings every unit up to date with its owned unit.
    void UpdateLocalData();
    void SearchStigmaEquipExpansionRunes();

private:
    void SetParties(const std::vector<Party>& parties);
    void ApplyBattle(const PartyLabyrinthNet& fought);
};

} // namespace game::Labyrinth
