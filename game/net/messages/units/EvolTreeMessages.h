// Acquiring the icons of a unit's evolution tree.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/model/EvolTreeInfo.h"
#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveEvolTreeGet : ReceiveServerClass {
    int evoltreeLv = 0;
    std::array<int, EvolTreeInfo::ICONS_PER_MAP> acquires{};

    void Read(const PackValue& body);
};

struct SendEvolTreeGet : Request<ConnectID::EVOLTREE_GET, ReceiveEvolTreeGet> {
    int64_t unitId = 0;

    DESCRIBE(SendEvolTreeGet, (), unitId)
};

namespace EvolTree::Util::EvolTreeNetwork {

struct UseItemInfo {
    KindParam::Category category{}; // a material or an item
    int id = 0;
    int num = 0; // consumed

    DESCRIBE(UseItemInfo, (), category, id, num)
};

struct UseDiamondInfo {
    int currentPaidDiamond = 0;
    int currentFreeDiamond = 0;
    int useDiamond = 0;
    bool isUseDiamond = false; // the numbers are set
};

// The tree after an acquisition, and what that cost.
struct Receive {
    int evoltreeLv = 0;
    std::deque<bool> acquires; // as many as the server sent
    std::vector<UseItemInfo> useItemInfoList;
    UseDiamondInfo useDiamondInfo;
};

Receive Parse(const PackValue& body);

} // namespace EvolTree::Util::EvolTreeNetwork

struct EvolTreeReply : ReceiveServerClass {
    EvolTree::Util::EvolTreeNetwork::Receive info;

    void Read(const PackValue& body);
};

struct ReceiveEvolTreeSet : EvolTreeReply {};

struct SendEvolTreeSet : Trade<ConnectID::EVOLTREE_SET, ReceiveEvolTreeSet> {
    int64_t unitId = 0;
    EvolTreeInfo::Acquires acquires{}; // of the present map, with the new icons
    int diamondCode = 0; // 1: the player has agreed to pay with diamonds

    DESCRIBE(SendEvolTreeSet, (), unitId, acquires, diamondCode)
};

struct ReceiveEvolTreeSetAll : EvolTreeReply {};

struct SendEvolTreeSetAll : Trade<ConnectID::EVOLTREE_SET_ALL, ReceiveEvolTreeSetAll> {
    int64_t unitId = 0;
    int diamondCode = 0;

    DESCRIBE(SendEvolTreeSetAll, (), unitId, diamondCode)
};

} // namespace game
