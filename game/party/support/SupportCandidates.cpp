/*
 * Sorts the offers into one list for each element when it is constructed, and answers later
 * questions from those lists without sorting again. The constructor turns each offer into a
 * SupportParam, drops those it can't complete and orders the rest. ListSupportParam then copies
 * out what passes the element and the filter, while RandomSupport points into the lists
 * themselves.
 */
#include "game/party/support/SupportCandidates.h"

#include "game/core/rules/SummonParameters.h"
#include "game/model/Summon.h"

namespace game {
namespace {

std::optional<SupportParam> CandidateOf(const SupportList::SummonInfo& offer, const SupportList::Data& data)
{
    const auto* lender = data.userList.Find(offer.userId);
    Summon summon;
    // A masterId that is still 0 after this call marks a summon that wasn't found.
    Utils::SetParamSummon(summon, offer.masterId, offer.arousal);
    if (!lender || summon.masterId == 0)
        return std::nullopt;

    const SupportList::User& user = **lender;
    SupportParam candidate{.user = {user.userId, user.level, user.name, user.lastLoginUnixTime, user.ship},
        .summonName = summon.name,
        .comment = summon.treaty.description};
    // AsSupport and the sort read the master id, arousal and rarity from this icon, so it must be
    // filled before the candidate is returned.
    candidate.iconSummon.Set(offer.masterId, offer.arousal, false, 0);
    return candidate;
}

// The closest relation, the latest login, the rarest summon, the lowest id.
bool ComesBefore(const SupportParam& a, const SupportParam& b)
{
    // The sides are swapped for the first three keys, which makes them run from high to low, while
    // the id runs from low to high. With equal relations, a login at 200 comes before one at 100,
    // because 100 < 200 holds with that login as `a`. The relation is compared by the value of its
    // enumerator.
    return std::tie(b.user.friendShip, b.user.lastLoginTime, b.iconSummon.rarity, a.user.userPublicId)
        < std::tie(a.user.friendShip, a.user.lastLoginTime, a.iconSummon.rarity, b.user.userPublicId);
}

bool Passes(const SupportParam::UserParam& user, FriendShip filter)
{
    // A lender who is both friend and group member passes either single filter as well.
    switch (filter) {
    case FriendShip::FRIEND: return user.IsFriend();
    case FriendShip::GROUP: return user.IsGroupMember();
    case FriendShip::FRIEND_AND_GROUP: return user.IsFriend() || user.IsGroupMember();
    default: return true;
    }
}

} // namespace

Party::Support SupportParam::AsSupport() const
{
    return {iconSummon.masterId, iconSummon.arousal, user.userPublicId, user.IsFriend(), user.IsGroupMember()};
}

SupportCandidates::SupportCandidates(const SupportList::Data& data, Element enemyElement)
    : weakness(GetWeaknessElement(enemyElement))
{
    for (const auto& [element, offers] : data.summonInfoList) {
        // The element becomes an index into `byElement`, which has ToInt(MAX) lists, so others are
        // skipped before it is used.
        if (element < Element::FIRE || element >= Element::MAX)
            continue;
        std::vector<SupportParam>& list = byElement[ToInt(element)];
        for (const auto& offer : offers) {
            if (std::optional<SupportParam> candidate = CandidateOf(*offer, data))
                list.push_back(std::move(*candidate));
        }
        std::ranges::stable_sort(list, ComesBefore);
    }
}

SupportCandidates::Element SupportCandidates::GetWeaknessElement(Element enemy)
{
    switch (enemy) {
        using enum ElementParam::Element;
    case FIRE: return WATER;
    case WATER: return EARTH;
    case EARTH: return WIND;
    case WIND: return FIRE;
    case LIGHT: return DARK;
    case DARK: return LIGHT;
    default: return NONE;
    }
}

std::vector<SupportParam> SupportCandidates::ListSupportParam(Element element, FriendShip filter) const
{
    std::vector<SupportParam> shown;
    for (size_t step = 0; step < byElement.size(); ++step) {
        // Goes once round the lists from the weakness on. With 6 lists and a weakness of 4, the
        // order is 4, 5, 0, 1, 2, 3.
        const size_t each = (ToInt(weakness) + step) % byElement.size();
        if (element != ALL_ELEMENTS && element != static_cast<Element>(each))
            continue;
        std::ranges::copy_if(byElement[each], std::back_inserter(shown),
            [filter](const SupportParam& candidate) { return Passes(candidate.user, filter); });
    }
    return shown;
}

const SupportParam* SupportCandidates::RandomSupport() const
{
    // Tries the lists by element number, without regard to the weakness. The pointer leads into
    // `byElement`, so it must not be used after this object is gone or assigned anew.
    const auto list = std::ranges::find_if(byElement, [](const auto& each) { return !each.empty(); });
    return list != byElement.end() ? &list->front() : nullptr;
}

} // namespace game
