// Lists the help topics for new players, and tells which one was picked. It opens again where it was left.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Text;
}

namespace game {

class InfiniteContent;

class BeginnerTipsWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("BeginnerTipsWindow");

    // `onResult` gets the topic's page title once the window has gone, or an empty text if it was just closed.
    void Open(Callback<std::string> onResult);
    void OnClickNode(int index);
    void OnClickClose() override;

    const std::vector<std::string>& NodeList() const { return nodeList; }

private:
    Task CoClose(std::string result);

    Ref<InfiniteContent> infinite;
    Callback<std::string> onResultObject;
    std::vector<std::string> nodeList; // the page titles
    float scrollPos = 0;

    DESCRIBE(BeginnerTipsWindow, (UIWindowBase), infinite)
};

class BeginnerTipsWindowNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    void OnClickButton() { orner->OnClickNode(itemIndex); }

    Ref<BeginnerTipsWindow> orner;
    Ref<Text> categoryText;

    DESCRIBE(BeginnerTipsWindowNode, (InfiniteScrollItemBase), orner, categoryText, OnClickButton)
};

} // namespace game
