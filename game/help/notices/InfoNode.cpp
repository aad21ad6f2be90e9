#include "game/help/notices/InfoNode.h"

#include "engine/animation/Animator.h"
#include "engine/format/Dates.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/help/notices/InfoListArea.h"

namespace game {

REGISTER(InfoNode)
REGISTER(InfoNewMark)

namespace {

constexpr char TIME_FORMAT[] = "yyyy/M/d HH:mm";
constexpr char MARK_STATE[] = "Newmove02";

} // namespace

void InfoNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const int* index = ShowEntryOf(listArea->currentList);
    if (!index)
        return;
    const InfoCatalog::Notice& notice = listArea->notices.At(*index);
    const int category = ToInt(notice.category);
    const bool isKnown = category >= 0 && category < std::ssize(looks);
    const CategoryLook& look = looks.at(isKnown ? category : ToInt(InfomationData::CATEGORY::OTHER));

    categoryIcon->color = look.color;
    categoryText->text = look.label;
    title->text = notice.title;
    releaseTime->text = FormatDate(Clock::ToLocal(notice.time), TIME_FORMAT);
    SetActive(newIcon, notice.isMarked);
}

void InfoNode::OnOpenDescription()
{
    listArea->OnOpenDescription(listArea->currentList.at(itemIndex));
}

void InfoNewMark::OnEnable()
{
    Animator& animator = At<Animator>();
    const double passes = Clock::Time() / animator.LengthOf(MARK_STATE);
    animator.Play(MARK_STATE, 0, static_cast<float>(passes - std::floor(passes)));
}

} // namespace game
