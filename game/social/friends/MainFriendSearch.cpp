/*
 * Offers two ways to a profile: a typed id that the server looks up, and a history list fetched
 * when its tab is first opened. CoLoad resets both, then lets CoChangeTab show the right half. A
 * successful search leaves its id in foundUserId, which the result's button opens.
 */
#include "game/social/friends/MainFriendSearch.h"

#include "engine/controls/InputField.h"
#include "game/core/state/StringExtension.h"
#include "game/model/social/UserParams.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/FriendMessages.h"
#include "game/social/UserBanner.h"
#include "game/social/common/PlayerText.h"
#include "game/social/common/RecordList.h"
#include "game/social/common/Requests.h"
#include "game/social/common/UserLists.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/widgets/ToggleGroups.h"

#include <charconv>

namespace game {

REGISTER(MainFriendSearch)

namespace {

constexpr auto CONST_SEARCH_FAILED = "該当するユーザを見つけることが\nできませんでした";

// Ids are shown in groups, so blanks are let through.
std::optional<int64_t> ParseId(std::string_view typed)
{
    const std::string digits = StringExtension::RemoveWhiteSpace(typed);
    int64_t id = 0;
    // Parsing stops at the first character that is no digit, so the end is checked too: "123 456"
    // gives 123456, but "12a" is refused although 12 was read. Empty text and numbers too big for
    // 64 bits come back as an error.
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), id);
    return error == std::errc() && end == digits.data() + digits.size() ? std::optional(id) : std::nullopt;
}

} // namespace

Task MainFriendSearch::CoLoad(PageParam param)
{
    BindUsers(*history, *mainManager, listHistory,
        [this](const UserBannerParam& user) { OpenProfile(*mainManager, user.userId); });
    // Makes the next opening of the history tab fetch afresh, once for this visit.
    isHistoryInit = false;
    Rewrite(*inputfieldId, "");
    CheckStringLength();
    ShowResult(false);
    tabs->ChangeButtonFlag(static_cast<int>(FriendSearchType::ID_SEARCH), false);
    co_await CoChangeTab();
}

Task MainFriendSearch::CoChangeTab()
{
    const bool isHistory = tabs->GetTrueNum() == static_cast<int>(FriendSearchType::UB_HISTORY);
    // The exchange runs only on the history tab, so showing the id tab does not use up the fetch.
    // The flag is set before the wait, which keeps a second tab change from sending the request
    // again.
    const bool fetches = isHistory && !std::exchange(isHistoryInit, true);
    if (fetches)
        listHistory = BannersOf((co_await AskServer(SendFriendFindByHistory{}))->listUser);
    SetActive(objIDSearch, !isHistory);
    SetActive(history, isHistory);
    // Only a new list is drawn from the top; later returns to the tab leave it as it was.
    if (fetches)
        history->Refresh(0);
}

void MainFriendSearch::CheckStringLength()
{
    searchButton->SetInteravtable(!inputfieldId->GetText().empty());
}

Task MainFriendSearch::onClickIDSearch()
{
    PlaySound("OK2");
    const std::optional<int64_t> id = ParseId(inputfieldId->GetText());
    // Text that is no id ends the search without a message or a request.
    if (!id)
        co_return;
    const auto reply = co_await AskServer(ForUser<SendFriendFindById>(*id));
    if (!reply->result) {
        Tell(CONST_SEARCH_FAILED);
        co_return;
    }
    UserBannerParam user;
    user.Set(reply->user);
    // Kept for onClickResultNodeButton. A failed search returns earlier, so the last player found
    // stays on show and can still be opened.
    foundUserId = user.userId;
    ShowResult(true);
    iconUser->UpdateBanner(user, *mainManager);
}

void MainFriendSearch::ShowResult(bool isFound)
{
    SetActive(objSearchBefore, !isFound);
    SetActive(objSearchResult, isFound);
}

void MainFriendSearch::onClickResultNodeButton()
{
    OpenProfile(*mainManager, foundUserId);
}

} // namespace game
