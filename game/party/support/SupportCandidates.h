// The summons that other players offer, in the order in which the player is shown them.
// An offer whose lender the reply doesn't name, or whose summon the tables lack, is left out.
#pragma once

#include "game/model/CharaIconParam.h"
#include "game/model/Party.h"
#include "game/model/SupportList.h"

namespace game {

struct SupportParam {
    struct UserParam {
        bool IsFriend() const { return friendShip == FriendShip::FRIEND || friendShip == FriendShip::FRIEND_AND_GROUP; }
        bool IsGroupMember() const
        {
            return friendShip == FriendShip::GROUP || friendShip == FriendShip::FRIEND_AND_GROUP;
        }

        int64_t userPublicId = 0;
        int rank = 0;
        std::string name;
        int64_t lastLoginTime = 0;
        FriendShip friendShip{};
    };

    Party::Support AsSupport() const;

    UserParam user;
    SummonIconParam iconSummon;
    std::string summonName;
    std::string comment; // its treaty
};

class SupportCandidates {
public:
    using Element = ElementParam::Element;
    static constexpr Element ALL_ELEMENTS = Element::MAX;

    SupportCandidates() = default;
    SupportCandidates(const SupportList::Data& data, Element enemyElement);

    static Element GetWeaknessElement(Element enemy);

    // All elements begin with the one that the enemy is weak to. The filter OTHERS lets everybody through, and
    // FRIEND_AND_GROUP whoever is either.
    std::vector<SupportParam> ListSupportParam(Element element, FriendShip filter) const;
    // For a player who doesn't choose: the first that there is, or null.
    const SupportParam* RandomSupport() const;

private:
    std::array<std::vector<SupportParam>, ToInt(Element::MAX)> byElement;
    Element weakness = Element::NONE;
};

} // namespace game
