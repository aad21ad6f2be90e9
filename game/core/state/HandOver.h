// The records that carry data across a change of scene. The game model holds one of each; none is saved.
#pragma once

#include "game/model/BasePageParam.h"
#include "game/model/MainSceneData.h"
#include "game/model/Party.h"
#include "game/model/StockInfo.h"
#include "game/model/UserUnit.h"
#include "game/model/labyrinth/LabyrinthBonusInfo.h"
#include "game/model/labyrinth/LabyrinthNet.h"
#include "game/model/union/UnionParam.h"

namespace game {

// Filled by the Main scene right before a battle, and read once by the battle's set-up.
struct MainToGame {
    struct Raid {
        int64_t bossUniqueId = 0; // -1 once cleared
        int bossLevel = 0;
        int bossDataId = 0;
        SubPage afterSubPage = SubPage::Empty;
    };

    struct Labyrinth {
        SubPage afterSubPage = SubPage::Empty;
        int iconId = 0;
        int time = 0;
    };

    int questId = 0;
    int serverQuestType = 0;
    bool isHard = false;
    int64_t unionSessionId = -1;
    bool unionHost = false;
    std::array<UserUnit, Party::UNIT_SLOTS> userUnitArray;
    UnionParam unionParam;
    StockSummonInfo userSummon;
    StockSummonInfo friendSummon;
    int partyNo = 0;
    std::array<bool, 3> mission{}; // achieved in an earlier play
    float unionIntervalTime = 0; // seconds between two exchanges with the server
    Raid raid;
    Labyrinth labyrinth;

    void Clear();
};

// What a battle or a story leaves for the Main scene.
struct GameToMain {
    struct Labyrinth {
        std::vector<PartyLabyrinthNet> partyList;
        game::Labyrinth::LabyrinthBonusInfo bonusInfo;
        bool isGetBonus = false;

        void Clear() { *this = {}; }
    };

    SubPage subpage = SubPage::MypageHome;
    std::shared_ptr<BasePageParam> param = std::make_shared<BasePageParam>();
    Labyrinth labyrinth;

    void Clear(); // all but `labyrinth`, which its screens clear once they have used it
};

struct ToAdv {
    std::string scenarioKey;
    std::string returnSceneName;
    bool useAssetBundle = false;

    void Clear() { *this = {}; }
};

} // namespace game
