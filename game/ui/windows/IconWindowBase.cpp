/*
 * Borrows icons from the manager's pool into copies of a base slot, and reports the answer through
 * the callback once the window has closed. MakeSlots must run before Ask, as it sets the pool and
 * the number of slots.
 */
#include "game/ui/windows/IconWindowBase.h"

#include "engine/ui/Text.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/icons/ItemIcon.h"

namespace game {
namespace {

// A slot holds one icon at a time.
template <class Icon>
Icon& IconIn(Object& slot, MainPoolManager& pool)
{
    // An icon of the right type is kept and reused; one of another type goes back to the pool
    // first.
    Ref<Icon> icon = slot.FindBelow<Icon>();
    if (!icon)
        pool.ReleaseFrom(slot);
    return pool.Keep(icon, slot);
}

} // namespace

void IconWindowBase::OnClick_OK()
{
    PlaySound("OK2");
    Close([this] { callback(true); }, false);
}

void IconWindowBase::OnClickClose()
{
    Close([this] { callback(false); });
}

void IconWindowBase::MakeSlots(const MainManager& manager, int count)
{
    pool = manager.poolManager;
    // Borrowed icons go back before their slots are destroyed, or they would be destroyed with
    // them.
    pool->ReleaseFrom(*iconRoot);
    DestroyChildren(*iconRoot);
    for (int index = 0; index < count; ++index)
        Copy(*slotBase, iconRoot).name = std::to_string(index);
}

void IconWindowBase::Ask(
    const std::string& title, const IconParamList& iconList, Details details, Callback<bool> callback)
{
    textTitle->text = title;
    this->callback = std::move(callback);
    Open();
    for (int index = 0; index < iconRoot->ChildCount(); ++index) {
        Object& slot = iconRoot->ChildAt(index);
        slot.SetActive(index < std::ssize(iconList));
        // The slot is active only if the list reaches this index, so this test also keeps the
        // access in range.
        if (slot.IsActive() && iconList[index])
            FillSlot(slot, *iconList[index], details);
    }
}

void IconWindowBase::FillSlot(Object& slot, const IconParam& param, Details details)
{
    if (dynamic_cast<const CharaIconParam*>(&param)) {
        CharaIcon& icon = IconIn<CharaIcon>(slot, *pool);
        if (!details.level)
            icon.ChangeShowUpUI(false);
        icon.UpdateAnyIcon(param);
        return;
    }
    ItemIcon& icon = IconIn<ItemIcon>(slot, *pool);
    icon.ChangeNumObj(details.number);
    icon.UpdateAnyIcon(param);
    if (details.rarity)
        icon.SetStatusRarity();
}

void IconWindowBase::OnDestroy()
{
    // The pool is null if MakeSlots never ran. Otherwise the icons are returned so that they
    // outlive the window.
    if (pool)
        pool->ReleaseFrom(*iconRoot);
}

} // namespace game
