// A drop-down: a button that shows the choice and opens a panel with a recycling list of all choices.
// For plain texts use the template "ui/DropList":
//
//     co_await drop->CoInit([this](int index) { … });
//     drop->UpdateList({"指定なし", "5000以上", "10000以上"});
#pragma once

#include "engine/base/Event.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Text;
}

namespace game {

class AnimatorWrapper;
class InfiniteContent;

class DropListEx : public Component {
public:
    int SelectIndex() const { return selectIndex; }
    void SetSelectIndex(int index); // tells nobody
    bool IsOpen() const { return isOpen; }

    void Init() { Hide(obj); }
    void Open();
    void Close();
    void OnClickOpenButton();
    void OnClickButton(const InfiniteScrollItemBase* node);

    Event<int> onSelect;

protected:
    void OnStart() override;

    Ref<Object> obj; // the panel
    Ref<InfiniteContent> infinite;

private:
    OptionalRef<AnimatorWrapper> wrapper;
    OptionalRef<InfiniteScrollItemBase> openButton; // a row that is bound to the choice
    std::string openAnimName = "DropList@Open";
    bool isAutoInit = true;
    int selectIndex = 0;
    bool isOpen = false;

    DESCRIBE(DropListEx, (Component), obj, infinite, wrapper, openButton, openAnimName, isAutoInit, onSelect,
        OnClickOpenButton)
};

// Adds sounds and a background that closes the panel, and keeps the list's position while it is closed.
class DropListExString final : public DropListEx {
public:
    using CallDropUpdate = Callback<int>;

    // `call` hears the player's choices, after `onSelect`.
    Task CoInit(CallDropUpdate call);
    // Both go back to the first entry.
    void UpdateList(std::vector<std::string> list);
    void UpdateList();

    void OnClickOpenButtonStr();
    void OnClickButtonStr(const InfiniteScrollItemBase& node);

    std::vector<std::string> listString;
    bool isInit = false;

private:
    Ref<Object> objBG;
    CallDropUpdate callDropUpdate;
    float scrollPosition = 0;

    DESCRIBE(DropListExString, (DropListEx), objBG, listString, OnClickOpenButtonStr)
};

class DropListExStringNode final : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    void OnClick() { drop->OnClickButton(this); }
    void OnClickStr() { drop->OnClickButtonStr(*this); }

    Ref<DropListExString> drop;
    OptionalRef<Object> objSelect; // without this mark the text keeps its colour too
    Ref<Text> textNode;
    Color colorNormalText, colorSelectText;

    DESCRIBE(DropListExStringNode, (InfiniteScrollItemBase), drop, objSelect, textNode, colorNormalText,
        colorSelectText, OnClick, OnClickStr)
};

} // namespace game
