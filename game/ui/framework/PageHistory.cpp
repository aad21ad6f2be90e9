/*
 * Keeps the way back as two lists: a page id and, beside it, a callback that holds a copy of that
 * page's cookie. Adding a page captures the cookie, and taking the last one runs the callback to
 * restore it. Cutting shortens only the ids, so the other two operations first trim the callbacks
 * to match.
 */
#include "game/ui/framework/PageHistory.h"

#include "game/ui/framework/Main.h"
#include "game/ui/page_inputs/EnhanceInputs.h"
#include "game/ui/page_inputs/MainEvent.h"
#include "game/ui/page_inputs/QuestConfirmInput.h"
#include "game/ui/page_inputs/QuestEventInput.h"
#include "game/ui/page_inputs/QuestListInput.h"
#include "game/ui/page_inputs/UnitEquipInput.h"
#include "game/ui/page_inputs/UnitSelectInput.h"

namespace game {
namespace {

template <class Cookie>
Callback<> Keep()
{
    const Cookie* cookie = Main::GetCookie<Cookie>();
    // The lambda owns a copy, so a later change of the stored cookie cannot reach it.
    return cookie ? [kept = *cookie] { Main::SetCookie(kept); } : Callback<>();
}

Callback<> KeepCookieOf(SubPage id)
{
    using enum SubPage;
    switch (id) {
    case EventHome:
    case EventRanking:
    case EventReward:
    case EventGacha:
    case RaidList:
    case RaidConfirm: return Keep<MainEvent>();
    case UnitSelect:
    case EvolTree: return Keep<UnitSelectInput::Cookie>();
    case EnhanceConfirm: return Keep<EnhanceConfirmInput::Cookie>();
    case UnitEquip: return Keep<UnitEquipInput::Cookie>();
    case QuestEvent: return Keep<QuestEventInput::Cookie>();
    case QuestList: return Keep<QuestListInput::Cookie>();
    case QuestConfirm: return Keep<QuestConfirmInput::Cookie>();
    default: return {};
    }
}

} // namespace

void PageHistory::Add(SubPage id)
{
    // After [A, B, C] is cut at B, one page and three cookies remain; trimming to one puts the new
    // pair at index 1.
    cookies.resize(pages.size());
    pages.push_back(id);
    cookies.push_back(KeepCookieOf(id));
}

void PageHistory::TakeLast()
{
    if (pages.empty())
        return;
    cookies.resize(pages.size());
    pages.pop_back();
    cookies.back()();
    cookies.pop_back();
}

void PageHistory::CutAt(SubPage id)
{
    // An absent id finds the end and erases nothing.
    pages.erase(std::ranges::find(pages, id), pages.end());
}

} // namespace game
