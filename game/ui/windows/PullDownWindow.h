// A window to pick one of a list of texts. It cannot be left without a choice.
// The owner calls `Init` once, `Open` for every choice, and `Release` before it gives the window back.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Text;
}

namespace game {

class AnimatorWrapper;
class InfiniteContent;
class PullDownWindow;

class PullDownWindowNode final : public InfiniteScrollItemBase {
public:
    struct Param {
        int id = 0; // its place in the list
        std::string comment;
        int selectIndex = 0; // the row that was chosen when the window opened
    };

    void Init(int count) override;
    void UpdateItem(int count) override;

private:
    void OnClickNodeButton();

    Ref<PullDownWindow> window;
    Ref<Text> comment;
    Ref<Object> mark;
    Color selectedColor;

    DESCRIBE(PullDownWindowNode, (InfiniteScrollItemBase), window, comment, mark, selectedColor, OnClickNodeButton)
};

class PullDownWindow final : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("PullDownWindow");
    using OnSelect = Callback<PullDownWindowNode::Param>;

    // Makes the rows, within the call.
    void Init();
    // `index` is marked, if there is such a row. `onSelect` comes after the closing motion, and may open it again.
    void Open(const std::vector<std::string>& array, int index, OnSelect onSelect);
    void OnSelectNode(PullDownWindowNode::Param param);
    void Release() { callback = {}; }

    const std::vector<PullDownWindowNode::Param>& ListParam() const { return listParam; }

private:
    void Fit(int index);
    Task CoClose(PullDownWindowNode::Param param);

    std::vector<PullDownWindowNode::Param> listParam;
    OnSelect callback;
    TaskHandle closing;

    Ref<Object> obj;
    Ref<AnimatorWrapper> anim; // its object is the frame
    Ref<InfiniteContent> infinite;

    DESCRIBE(PullDownWindow, (Component), obj, anim, infinite)
};

} // namespace game
