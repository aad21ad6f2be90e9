/*
 * Lays an owner's entries out five to a line over an InfiniteContent. `SetCount` turns the number
 * of entries into lines and has the cells bound; each cell with an entry calls the owner's `draw`,
 * which asks it for an icon borrowed from the pool. While `count` is 0 the cells hide without
 * touching owner or pool, so `Bind` must come before a count above 0.
 */
#include "game/ui/lists/IconGrid.h"

#include "engine/ui/Text.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {

REGISTER(IconGridCell)
REGISTER(IconGrid)

void IconGridCell::Init(int count)
{
    InfiniteScrollItemBase::Init(count);
    grid = Host().FindAbove<IconGrid>();
    FinishInit();
}

void IconGridCell::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    // The list also binds lines outside the data, and the last line may be part full: with 12
    // entries, cells 12 to 14 are hidden.
    const bool exists = count >= 0 && count < grid->count;
    Host().SetActive(exists);
    if (!exists)
        return;
    // Cleared so that a `draw` that asks for no icon leaves both roots hidden.
    rootInUse = nullptr;
    grid->owner.draw(*this);
    for (Object* root : {itemRoot, charaRoot})
        root->SetActive(root == rootInUse);
}

template <class Icon>
Icon& IconGridCell::IconBelow(Object& root, Ref<Icon>& icon)
{
    rootInUse = &root;
    Show(root);
    return grid->pool->Keep(icon, root);
}

ItemIcon& IconGridCell::Item()
{
    return IconBelow(*itemRoot, iconItem);
}

CharaIcon& IconGridCell::Chara()
{
    return IconBelow(*charaRoot, iconChara);
}

void IconGridCell::OnClickNode()
{
    grid->owner.onClick(itemIndex);
}

void IconGridCell::OnPressNode()
{
    grid->owner.onPress(itemIndex);
}

void IconGrid::Bind(MainManager& manager, Owner owner)
{
    pool = manager.poolManager;
    this->owner = std::move(owner);
    // Keeps cells from drawing the former owner's indices with the new owner before the next
    // `SetCount`.
    count = 0;
}

void IconGrid::SetCount(size_t count, std::optional<float> position)
{
    this->count = static_cast<int>(count);
    // Rounds up: 11 entries give 15 / 5 = 3 lines, 10 give 14 / 5 = 2, and none give 0.
    const int lines = (this->count + COLUMN_COUNT - 1) / COLUMN_COUNT;
    content->SetItemCount(lines, position.value_or(GetScrollPosition()));
}

void IconGrid::Replace(size_t count, float position)
{
    SetCount(count, position);
    content->PlayRise();
}

void IconGrid::Redraw()
{
    content->UpdateItem();
}

float IconGrid::GetScrollPosition() const
{
    return content->GetScrollPosition();
}

void IconGrid::SayEmpty(bool isEmpty, const std::string& words)
{
    emptyNotice->SetActive(isEmpty);
    textEmpty->text = words;
}

} // namespace game
