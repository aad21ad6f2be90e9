// One of several texts, chosen from a list that unfolds. "Caption" shows the choice. "List" is hidden until a tap; it
// holds the hidden row "Item", a Toggle with a text, which is copied for each option.
#pragma once

#include "engine/controls/Control.h"

namespace engine {

class Text;
class Toggle;

class Dropdown : public Control, public SelectHandler {
public:
    int Index() const { return index; }
    void SetIndex(int wanted, Notify notify = Notify::Yes);
    void SetOptions(std::vector<std::string> texts);
    const std::vector<std::string>& Options() const { return options; }

    void OnPointerClick(const PointerEvent& event) override;
    void OnDeselect() override;

    Event<> onUnfold;
    Event<int> onValueChanged;

protected:
    void OnEnable() override;

private:
    void Unfold();
    void ShowCaption();

    std::vector<std::string> options;
    int index = 0;
    Ref<Text> caption;
    Ref<Object> list;
    Ref<Toggle> item;
    std::vector<Ref<Object>> rows;

    DESCRIBE(Dropdown, (Control), options, index, caption, list, item, rows, onUnfold, onValueChanged)
};

} // namespace engine
