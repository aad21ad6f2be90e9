// The present box: what waits to be received, and the history of what was. The server's list is fetched on every entry
// and after every receipt; the history when it is first wanted after one.
#pragma once

#include "game/model/present/ReceiveBaseParam.h"
#include "game/present/RewardPage.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Text;
}

namespace game {

class ButtonEx;
class InfiniteContent;
class RewardIcon;

class MainPresent : public RewardPage {
public:
    static constexpr size_t MAX_STOCK = 100;

    void Init(PageParam param) override;

    const std::vector<MainPresentParam>& ListItem() const { return isHome ? waiting : *history; }
    void OnReceiveOne(const MainPresentParam& present) { Begin(CoReceiveOne(present)); }

private:
    Task CoInit(PageParam param);
    Task CoReset();
    void ShowTab();
    Task CoChange();
    Task CoReceiveOne(MainPresentParam present);
    Task CoReceiveAll();
    Task CoReceiveInTutorial();
    void OnClickBulkButton() { Begin(CoReceiveAll()); }
    void OnClickChangeButton() { Begin(CoChange()); }
    void OnClickBack() override;

    std::vector<MainPresentParam> waiting;
    std::optional<std::vector<MainPresentParam>> history;
    bool isHome = true;

    Ref<InfiniteContent> contentScroll;
    Ref<Object> objHomeButtons;
    Ref<ButtonEx> buttonBulk;
    Ref<Text> textInfo, textNoneItem;

    DESCRIBE(MainPresent, (RewardPage), contentScroll, objHomeButtons, buttonBulk, textInfo, textNoneItem,
        OnClickBulkButton, OnClickChangeButton)
};

class MainPresentNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    const MainPresentParam& Shown() const { return page->ListItem().at(itemIndex); }
    void OnClick_Receive() { page->OnReceiveOne(Shown()); }
    void OnPress_Icon();

    Ref<MainPresent> page;
    Ref<RewardIcon> nodeIcon;
    Ref<Object> iconButton, objHomeUIs, objHistoryUIs;
    Ref<Text> textName, textDescription, textReception, textDateTime, textNum;
    float markedScale = 1; // makes room for a value above the icon

    DESCRIBE(MainPresentNode, (InfiniteScrollItemBase), page, nodeIcon, iconButton, objHomeUIs, objHistoryUIs,
        textName, textDescription, textReception, textDateTime, textNum, markedScale, OnClick_Receive, OnPress_Icon)
};

} // namespace game
