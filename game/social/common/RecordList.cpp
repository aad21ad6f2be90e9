#include "game/social/common/RecordList.h"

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
    content->SetScrollPosition(std::max(scroll->Range().y, 0.0f));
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
    const bool exists = count >= 0 && count < List().count();
    Host().SetActive(exists);
    if (exists)
        List().drawRow(Host(), count);
}

} // namespace game
