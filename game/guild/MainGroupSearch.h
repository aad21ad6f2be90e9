// Finds guilds by play style or by name. The results come twenty at a time: pulling the list past an end asks for more,
// by the search of the tab that is chosen then. A cached page reopens as it was left.
#pragma once

#include "game/data/kinds/ExchangeParam.h"
#include "game/model/social/GroupInfoData.h"
#include "game/net/messages/social/GuildMessages.h"
#include "game/social/common/PopUpPage.h"
#include "game/ui/lists/SplitLoadScrollBase.h"

namespace engine {
class InputField;
} // namespace engine

namespace game {

class ButtonEXToggleGroupMulti;
class ButtonEXToggleGroupSingle;
class ButtonEx;
class RecordList;

class MainGroupSearch : public PopUpPage {
public:
    enum class SearchState { SEARCH, LIST };

    // Slides over to the form or the results, which stay as they are.
    void ChangeState(SearchState newState);
    // Each searches from the start, and is the search that its tab pages by from then on.
    void SetConditionalSearch(std::vector<int> playStyleIds, bool autoApplication);
    void SetGroupNameSearch(std::string name);

private:
    enum class TabType { CONDITIONAL, GROUP_NAME };
    using ScrollSetType = SplitLoadScrollBase::ScrollSetType;

    Task CoLoad(PageParam param) override;
    void ResetForm();
    void SetStateUI(SearchState newState);
    TabType TabStatus() const;
    void OnClick_TabButton();
    void OnValueChanged();
    void OnClickBack() override;

    void OnClick_OkButton();
    void OnClick_GroupNameSearch();
    void onLoadScroll(ScrollSetType typeSet);
    Task UpdateNet(int64_t time, ScrollSetType typeSet);
    template <class Send>
    Task CoSearch(Send request, int64_t time, ScrollSetType typeSet);
    void UpdateList(const GuildSearchReply& reply, ScrollSetType typeSet);

    SearchState searchState{};
    SendGuildFind paramSearch; // the last search of each kind
    SendGuildFindByName nameSearch;
    std::vector<GroupInfoData> listGroup;
    int64_t beforeTime = 0, nextTime = 0; // the cursors of the results on show
    bool isOnce = false;

    Ref<Object> form, windowGroupSearch, searchGroupName;
    Ref<ButtonEXToggleGroupSingle> tabs, applicationToggle;
    std::vector<Ref<ButtonEXToggleGroupMulti>> styleToggles; // by GroupPlaystyle
    Ref<InputField> searchGroupNameInput;
    Ref<ButtonEx> buttonNameSearch;
    Ref<RecordList> list;
    Ref<SplitLoadScrollBase> blocks;

    DESCRIBE(MainGroupSearch, (PopUpPage), form, windowGroupSearch, searchGroupName, tabs, applicationToggle,
        styleToggles, searchGroupNameInput, buttonNameSearch, list, blocks, OnClick_TabButton, OnValueChanged,
        OnClick_OkButton, OnClick_GroupNameSearch, onLoadScroll)
};

} // namespace game
