/*
 * Keeps an index into the options and shows its text as caption. A click unfolds the list with
 * fresh copies of `item`; a tap on a row folds it and sets the index.
 */
#include "engine/controls/Dropdown.h"

#include "engine/controls/Toggle.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"

namespace engine {

REGISTER(Dropdown)

void Dropdown::SetIndex(int wanted, Notify notify)
{
    // Without options the upper bound is -1, and the outer `max` makes it 0, which `ShowCaption`
    // shows as an empty text.
    wanted = std::max(0, std::min(wanted, static_cast<int>(options.size()) - 1));
    const bool changed = std::exchange(index, wanted) != wanted;
    ShowCaption();
    if (changed && notify == Notify::Yes)
        onValueChanged(index);
}

void Dropdown::SetOptions(std::vector<std::string> texts)
{
    options = std::move(texts);
    SetIndex(index, Notify::No);
}

void Dropdown::OnPointerClick(const PointerEvent&)
{
    if (list->IsActive())
        Hide(list);
    else if (IsInteractable())
        Unfold();
}

void Dropdown::OnDeselect()
{
    Hide(list);
}

void Dropdown::OnEnable()
{
    Control::OnEnable();
    Hide(list);
    Hide(item);
    SetIndex(index, Notify::No);
}

void Dropdown::Unfold()
{
    // Rows of the last unfolding go only now, not on closing, which may happen inside a row's own
    // handler.
    for (const Ref<Object>& row : std::exchange(rows, {}))
        Destroy(row);
    for (int i = 0; i < std::ssize(options); ++i) {
        Toggle& row = Copy(*item, item->Host().Parent());
        if (Text* label = row.Host().FindBelow<Text>())
            label->text = options[i];
        // Set before the listener is added and without notice, so marking the present choice does
        // not choose it.
        row.SetOn(i == index, Notify::No);
        row.onValueChanged.Add([this, i] {
            Hide(list);
            SetIndex(i);
        });
        Show(rows.emplace_back(row.Host()));
    }
    Show(list);
    onUnfold();
}

void Dropdown::ShowCaption()
{
    caption->text = index < std::ssize(options) ? options[index] : "";
}

} // namespace engine
