/*
 * Holds the rows of an invitation window and the choice made among them. Taps and select-all
 * change the flags in inviteList, and DrawUpdate derives the buttons and the list from those
 * flags, so it must follow each change. The invite button passes the chosen ids to the derived
 * class's Invite, which reports back through ShowInvited to mark the rows.
 */
#include "game/social/invite/InviteWindowBase.h"

#include "game/guild/GroupBanner.h"
#include "game/social/UserBanner.h"
#include "game/social/common/RecordList.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(InviteWindowNode)

int64_t InviteParam::Id() const
{
    const auto* user = std::get_if<UserBannerParam>(&data);
    // The variant holds one or the other, so an id is unique only among rows of the same kind.
    return user ? user->userId : std::get<GroupInfoData>(data).groupId;
}

void InviteWindowNode::UpdateItem(const InviteParam& node, MainManager& manager)
{
    const auto* user = std::get_if<UserBannerParam>(&node.data);
    // Both banners are set each time, so a row that showed a guild before can show a user next.
    SetActive(userBanner, user != nullptr);
    SetActive(groupBanner, user == nullptr);
    if (user)
        userBanner->UpdateBanner(*user, manager);
    else
        groupBanner->SetParam(manager, std::get<GroupInfoData>(node.data));
    SetActive(checkMarkObject, node.isNowSelect);
    SetActive(alreadyInviteObject, node.isAlreadyInvite);
}

void InviteWindowBase::Init(MainManager& manager)
{
    const auto draw = [&manager](InviteWindowNode& row, const InviteParam& node) { row.UpdateItem(node, manager); };
    // The list is bound to the member itself; derived classes replace its contents and then
    // redraw.
    list->Bind<InviteWindowNode>(inviteList, draw, [this](const InviteParam& node) {
        if (node.isAlreadyInvite)
            return;
        PlaySound("OK2");
        SelectItem(node.Id());
        DrawUpdate();
    });
}

void InviteWindowBase::SelectItem(int64_t id)
{
    // Flips the matching row and leaves the others, which allows any number of ticks.
    for (InviteParam& node : inviteList)
        node.isNowSelect ^= node.Id() == id;
}

void InviteWindowBase::DrawUpdate(std::optional<float> position)
{
    SetActive(allSelectMark, IsAllSelect());
    inviteButton->SetInteravtable(!ChosenIds().empty());
    list->Refresh(position);
}

void InviteWindowBase::ApplySort(InviteSortData sort)
{
    const int direction = sort.enumOrder == InviteSortData::Order::ASC ? 1 : -1;
    // Negating the key turns the order round: ranks 10 and 30 become -10 and -30 when descending,
    // so 30 comes first. The sort is stable, so equal keys keep their former order. Each row must
    // hold a user, or std::get throws.
    std::ranges::stable_sort(inviteList, {}, [&](const InviteParam& node) {
        const auto& user = std::get<UserBannerParam>(node.data);
        return direction * (sort.enumContent == InviteSortData::Content::Rank ? user.rank : LoginKey(user));
    });
}

void InviteWindowBase::ShowInvited(size_t count, const std::vector<int64_t>& rowIds)
{
    Tell(fmt::format("{}人招待しました", count));
    // Marks add up over several invitations. A marked row may keep its tick, but ChosenIds leaves
    // it out, so it is not sent twice.
    for (InviteParam& node : inviteList)
        node.isAlreadyInvite |= std::ranges::count(rowIds, node.Id()) > 0;
    DrawUpdate();
}

std::vector<int64_t> InviteWindowBase::ChosenIds() const
{
    std::vector<int64_t> ids;
    for (const InviteParam& node : inviteList) {
        if (node.isNowSelect && !node.isAlreadyInvite)
            ids.push_back(node.Id());
    }
    return ids;
}

bool InviteWindowBase::IsAllSelect() const
{
    // Invited rows count as selected, so they do not stop the mark from showing. An empty list
    // also gives true.
    return std::ranges::all_of(
        inviteList, [](const InviteParam& node) { return node.isNowSelect || node.isAlreadyInvite; });
}

void InviteWindowBase::OnClickAllSelectButton()
{
    PlaySound("OK2");
    // Decided before the loop, whose changes would alter the answer. If one free row lacks a tick,
    // all free rows get one; otherwise all are cleared.
    const bool selects = !IsAllSelect();
    for (InviteParam& node : inviteList) {
        if (!node.isAlreadyInvite)
            node.isNowSelect = selects;
    }
    DrawUpdate();
}

void InviteWindowBase::OnClickInviteButton()
{
    PlaySound("OK2");
    Invite(ChosenIds());
}

void InviteWindowBase::OnClickSortButton()
{
    sortWindow->Open([this](InviteSortData sort) {
        // A dismissed sort window leaves the rows in their present order.
        if (!sort.flagChange)
            return;
        ApplySort(sort);
        DrawUpdate();
    });
}

} // namespace game
