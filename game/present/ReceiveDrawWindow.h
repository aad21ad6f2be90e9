// Shows what the player has just been given: a heading, then a row for each thing. Items that are good for training or
// for the gacha have a button that leads there. Its words follow the page on the screen.
#pragma once

#include "game/present/ReceiveDrawWindowParse.h"
#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class ScrollView;
class Text;
} // namespace engine

namespace game {

class InfiniteContent;
class MainManager;
class RewardIcon;

class ReceiveDrawWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("ReceiveDrawWindow");

    void Init(MainManager& manager);
    // `onComplete` comes when it has closed, and never if the player leaves by a row's button.
    void Open(std::vector<ReceiveDrawWindowParam> rows, int recvCount, Callback<> onComplete, bool isTutorial = false);
    void Open(ReceiveDrawWindowParam row, int recvCount, Callback<> onComplete)
    {
        Open(std::vector{std::move(row)}, recvCount, std::move(onComplete));
    }
    void OnClickClose() override;

private:
    friend class ReceiveDrawWindowNode;

    void FitToRows();

    std::vector<ReceiveDrawWindowParam> list; // the heading first
    int receiveCount = 0;
    std::optional<float> tallest;
    Callback<> onComplete;
    Ref<MainManager> mainManager;

    Ref<ScrollView> scrollRect;
    Ref<InfiniteContent> infinite;
    Ref<Text> textTitle;

    DESCRIBE(ReceiveDrawWindow, (UIWindowBase), scrollRect, infinite, textTitle)
};

class ReceiveDrawWindowNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    void ShowEntry(const ReceiveDrawWindowParam& row);
    void OnClickButton();

    Ref<ReceiveDrawWindow> window;
    Ref<Object> objFirst, objNode, button;
    Ref<Text> textFirst, textReceiveMessage, textButtonName;
    Ref<RewardIcon> icon;

    DESCRIBE(ReceiveDrawWindowNode, (InfiniteScrollItemBase), window, objFirst, objNode, button, textFirst,
        textReceiveMessage, textButtonName, icon, OnClickButton)
};

} // namespace game
