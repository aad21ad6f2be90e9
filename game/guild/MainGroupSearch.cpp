/*
 * Searches guilds and shows the form and the results as two states of one page. A button handler
 * stores its request in paramSearch or nameSearch and runs CoSearch, whose reply goes to
 * UpdateList. That keeps the rows and both cursors, and switches to the list. Pulling the list
 * past an end goes through onLoadScroll and UpdateNet into the same CoSearch with one of the
 * cursors.
 */
#include "game/guild/MainGroupSearch.h"

#include "engine/controls/InputField.h"
#include "game/data/kinds/GroupPlaystyle.h"
#include "game/data/records/player/GuildData.h"
#include "game/guild/GroupBanner.h"
#include "game/guild/GroupPages.h"
#include "game/net/api/AskServer.h"
#include "game/social/common/RecordList.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/widgets/ToggleGroups.h"

#include <fmt/ranges.h>

namespace game {

REGISTER(MainGroupSearch)

namespace {

// Indexed by the position in styleToggles, so the order must match and each toggle group needs a
// name here.
constexpr std::array STYLE_NAMES{"主な活動時間", "雰囲気", "経験"};

using enum SplitLoadScrollBase::ScrollSetType;

} // namespace

Task MainGroupSearch::CoLoad(PageParam param)
{
    co_await PopUpPage::CoLoad(param);
    BindGroups(*list, *mainManager, listGroup, [this](const GroupInfoData& group) {
        PlaySound("OK2");
        OpenGroupInfo(*mainManager, group.groupId);
    });
    // The exchange yields false only on the first load, so the form is reset once. Later loads
    // keep the toggles and the text, and the next line restores the state that was left.
    if (!std::exchange(isOnce, true))
        ResetForm();
    SetStateUI(searchState);
}

void MainGroupSearch::ResetForm()
{
    for (const auto& toggles : styleToggles)
        toggles->ResetButtonFlag(false);
    // The two handlers are called by hand so that the visible panel and the name button agree with
    // the form from the start.
    OnClick_TabButton();
    OnValueChanged();
}

void MainGroupSearch::SetStateUI(SearchState newState)
{
    searchState = newState;
    const bool isList = searchState == SearchState::LIST;
    SetActive(form, !isList);
    SetActive(list, isList);
    if (isList)
        list->Refresh();
    ShowTitle(isList ? "検索結果" : "検索");
}

MainGroupSearch::TabType MainGroupSearch::TabStatus() const
{
    // The toggle order in the tab group must follow TabType, as the position is cast directly.
    return static_cast<TabType>(tabs->GetTrueNum());
}

void MainGroupSearch::OnClick_TabButton()
{
    SetActive(windowGroupSearch, TabStatus() == TabType::CONDITIONAL);
    SetActive(searchGroupName, TabStatus() == TabType::GROUP_NAME);
}

void MainGroupSearch::OnValueChanged()
{
    // Keeps an empty name from being searched: the button works only while there is text.
    buttonNameSearch->SetInteravtable(!searchGroupNameInput->GetText().empty());
}

void MainGroupSearch::OnClickBack()
{
    // Only the form leaves the page; from the results, back returns to the form.
    if (searchState == SearchState::SEARCH)
        return PopUpPage::OnClickBack();
    PlaySound("WindowClose");
    ChangeState(SearchState::SEARCH);
}

void MainGroupSearch::ChangeState(SearchState newState)
{
    Run(CoChangeLayer(IN_PLACE, [this, newState] { SetStateUI(newState); }));
}

void MainGroupSearch::OnClick_OkButton()
{
    std::vector<int> ids;
    std::vector<std::string> unanswered;
    for (int kind = 0; kind < std::ssize(styleToggles); ++kind) {
        // Several toggles of one kind may be on, and each adds its own id, built from the kind and
        // its position.
        const std::vector<bool> flags = styleToggles[kind]->GetGroupFlag();
        for (int position = 0; position < std::ssize(flags); ++position) {
            if (flags[position])
                ids.push_back(GroupUtils::ParsePlaystyleId(static_cast<GroupPlaystyle>(kind), position));
        }
        if (styleToggles[kind]->GetAllSameFlag(false))
            unanswered.push_back(STYLE_NAMES.at(kind));
    }
    if (!unanswered.empty()) {
        // All unanswered kinds are named in one message: with the first and third missing it reads
        // "主な活動時間、経験を選択してください".
        Tell(fmt::format("{}を選択してください", fmt::join(unanswered, "、")));
        return;
    }
    PlaySound("OK2");
    SetConditionalSearch(ids, applicationToggle->GetTrueNum() == 0);
}

void MainGroupSearch::OnClick_GroupNameSearch()
{
    PlaySound("OK2");
    SetGroupNameSearch(searchGroupNameInput->GetText());
}

void MainGroupSearch::onLoadScroll(ScrollSetType typeSet)
{
    // TOP stands for going forward: it sends nextTime with isNext true, and the new block is shown
    // from its top. The other direction sends beforeTime with isNext false.
    Run(UpdateNet(typeSet == TOP ? nextTime : beforeTime, typeSet));
}

template <class Send>
Task MainGroupSearch::CoSearch(Send request, int64_t time, ScrollSetType typeSet)
{
    // The request is a copy, so the cursor and direction set here do not get into the stored
    // search.
    request.offset = time;
    request.limit = static_cast<int>(blocks->numLoadBlock);
    request.isNext = typeSet == TOP;
    // Marks the scroll area as loading for just as long as the request is under way.
    blocks->loadNet = true;
    const auto reply = co_await AskServer(request);
    blocks->loadNet = false;
    UpdateList(*reply, typeSet);
}

void MainGroupSearch::SetConditionalSearch(std::vector<int> playStyleIds, bool autoApplication)
{
    paramSearch.playStyle = std::move(playStyleIds);
    paramSearch.application = autoApplication;
    // A new search has no cursor yet, so it starts at 0 and goes forward.
    Run(CoSearch(paramSearch, 0, TOP));
}

void MainGroupSearch::SetGroupNameSearch(std::string name)
{
    nameSearch.groupName = std::move(name);
    Run(CoSearch(nameSearch, 0, TOP));
}

Task MainGroupSearch::UpdateNet(int64_t time, ScrollSetType typeSet)
{
    return TabStatus() == TabType::GROUP_NAME ? CoSearch(nameSearch, time, typeSet)
                                              : CoSearch(paramSearch, time, typeSet);
}

void MainGroupSearch::UpdateList(const GuildSearchReply& reply, ScrollSetType typeSet)
{
    if (reply.infoDataList.empty()) {
        Tell("該当するグループが見つかりませんでした");
        // The old rows and cursors stay when nothing came. The list is put back at the end that
        // was pulled: its bottom after going forward, its top after going back.
        if (searchState == SearchState::LIST)
            blocks->SetScrollPosition(typeSet == TOP ? BOTTOM : TOP);
        return;
    }
    beforeTime = reply.beforeTime;
    nextTime = reply.nextTime;
    // Replaces the rows rather than adding to them, so the cursors above belong to exactly this
    // block.
    listGroup = reply.infoDataList;

    const auto show = [this, typeSet] {
        SetStateUI(SearchState::LIST);
        blocks->SetScrollPosition(typeSet);
    };
    // With the list already on show the new rows appear at once; from the form they are put in
    // during the layer change. The lambda copies typeSet because it may run after this method has
    // returned.
    if (searchState == SearchState::LIST)
        show();
    else
        Run(CoChangeLayer(IN_PLACE, show));
}

} // namespace game
