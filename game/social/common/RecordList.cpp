/*
 * Connects the scrolling content with the functions that Bind stored: the list supplies the number
 * of rows, and each row asks its list to draw it.
 */
#include "game/social/common/RecordList.h"

#include "engine/animation/Tween.h"
#include "engine/controls/ScrollView.h"
#include "engine/ui/Text.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {

REGISTER(RecordList)
REGISTER(RecordRow)

void RecordList::Refresh(std::optional<float> position)
{
    content->SetItemCount(count(), position.value_or(GetScrollPosition()));
}

float RecordList::GetScrollPosition() const
{
    return content->GetScrollPosition();
}

void RecordList::ScrollToEnd()
{
    // A list shorter than its viewport stays at 0.
    content->SetScrollPosition(std::max(scroll->Range().y, 0.0f));
}

void RecordList::BringIntoView(const Object& row)
{
    const Rect view = scroll->Viewport().LocalRect(), rect = row.RectIn(scroll->Viewport());
    // How far the row sticks out. With a view from 0 to 500, a row from -30 to 70 gives 30, and
    // one from 450 to 550 gives -50.
    const float move = std::max(view.Min().y - rect.Min().y, 0.0f) + std::min(view.Max().y - rect.Max().y, 0.0f);
    if (move != 0)
        Tweens::To(content->Host(), Property::Y, GetScrollPosition() + move, {.seconds = 0.1, .ease = Ease::OutQuad});
}

void RecordList::SetEmptyText(std::string words)
{
    textEmpty->text = std::move(words);
}

void RecordRow::Init(int count)
{
    InfiniteScrollItemBase::Init(count);
    FinishInit();
}

void RecordRow::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    // drawRow indexes the vector unchecked, so a row outside it is hidden instead of drawn.
    const bool exists = count >= 0 && count < List().count();
    Host().SetActive(exists);
    if (exists)
        List().drawRow(Host(), count);
}

} // namespace game
