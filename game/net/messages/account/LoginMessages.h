// The login, whose reply hands over all that the player owns. The request's key is a secret.
#pragma once

#include "game/data/master/Common.h"
#include "game/model/Party.h"
#include "game/model/StockInfo.h"
#include "game/model/TutorialPopupID.h"
#include "game/net/messages/base/Message.h"

namespace game {

// After a refusal only `subResult` is set.
struct ReceiveMainLogin : ReceiveServerClass {
    SubResult subResult{};
    SharedList<StockUnitInfo> unitList;
    SharedList<StockSummonInfo> summonList;
    SharedList<StockItemInfo> itemList;
    SharedList<StockMaterialInfo> materialList;
    SharedList<StockWeaponInfo> weaponList;
    SharedList<StockAccessoryInfo> accessoryList;
    Party::Table edit{};
    Party::Names partyName;
    std::array<int, Common::LEND_RELEACE_RANK.size()> supportSummons{};

    int64_t publicId = 0;
    int64_t partnerUid = 0;
    std::string userName;
    int64_t userExp = 0;
    std::string userComment;
    int gold = 0;
    int payDiamond = 0;
    int freeDiamond = 0;
    int maxEquip = 0;
    int64_t apTime = 0;
    int nowAp = 0;
    int maxAp = 0;
    std::vector<int> stampIds;

    bool agreementFlag = false; // the terms are still to be accepted
    int tutorialId = 0;
    std::array<bool, TUTORIAL_POPUP_COUNT> popTutorialFlags{}; // shown already, by the pop-up's id minus 1

    // The battles under way. A terminal names the device that began one.
    int64_t unionSessionId = 0;
    int unionStatus = 0;
    bool isQuest = false;
    int nowQuestId = 0;
    std::string nowQuestTerminal;
    bool isRaid = false;
    int64_t nowRaidBossUniqueId = 0;
    std::string nowRaidTerminal;
    bool isLabyrinth = false;
    int nowLabyrinthIconId = 0;
    std::string nowLabyrinthTerminal;

    void Read(const PackValue& body);
    void Log() const;

private:
    void ReadPositions(const PackValue& body);
};

struct SendMainLogin : Request<ConnectID::MAIN_LOGIN, ReceiveMainLogin> {
    int64_t userId = 0;
    Bytes loginKey;
    std::string notificationToken;

    Bytes Pack() const override;
};

} // namespace game
