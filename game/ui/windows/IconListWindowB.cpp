/*
 * Prepares what is special to this window, the two totals and the rarity warning, and leaves the
 * icons and the answer to Ask. Init has to come first: it makes the slots and picks the wording
 * that Open uses.
 */
#include "game/ui/windows/IconListWindowB.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/model/CharaIconParam.h"
#include "game/ui/icons/EquipIconParam.h"

namespace game {

REGISTER(IconListWindowB)

namespace {

// By IconType.
constexpr std::array WARNINGS = {
    "※R以上のユニットが含まれています",
    "※R以上のアイテムが含まれています",
    "※R以上のユニットが含まれています",
    "※R以上の神獣が含まれています",
    "※R以上の装備品が含まれています",
    "※R以上の武器が含まれています",
    "※R以上の装飾品が含まれています",
    "※R以上の素材が含まれています",
    "※R以上のアイテムが含まれています",
    "※R以上の物が含まれています",
};

// A null entry, or one of another kind, fails the cast and counts as not rare.
template <class Kind>
bool IsRare(const IconParam* param)
{
    const auto* ofKind = dynamic_cast<const Kind*>(param);
    return ofKind && ofKind->rarity > RarityParam::Rarity::N;
}

bool IsWorthAWarning(const std::shared_ptr<IconParam>& entry)
{
    const IconParam* param = entry.get();
    return IsRare<CharaIconParam>(param) || IsRare<EquipIconParam>(param) || IsRare<MaterialIconParam>(param);
}

} // namespace

IconListWindowB::InfoVal::InfoVal(std::shared_ptr<Sprite> icon, std::string title, int64_t val)
    : sprIcon(std::move(icon)), title(std::move(title)), val(val)
{
}

void IconListWindowB::Init(const MainManager& manager, IconType useType)
{
    useIconType = useType;
    MakeSlots(manager, DISP_ICON_MAX);
}

void IconListWindowB::Open(
    const std::string& title, const IconParamList& iconList, std::optional<InfoVal> val1, Callback<bool> callback)
{
    // Without a second total, its frame is hidden.
    Open(title, iconList, std::move(val1), std::nullopt, std::move(callback));
}

void IconListWindowB::Open(const std::string& title, const IconParamList& iconList, std::optional<InfoVal> val1,
    std::optional<InfoVal> val2, Callback<bool> callback)
{
    valueFrames.at(0).Show(val1);
    valueFrames.at(1).Show(val2);
    // Looks at the whole list, so a rare entry beyond the last slot still raises the warning
    // although its icon is cut.
    SetActive(textWarning, std::ranges::any_of(iconList, IsWorthAWarning));
    // The wording follows the type given to Init, not the entry that is rare, and is set even
    // while the warning is hidden.
    textWarning->text = WARNINGS.at(ToInt(useIconType));
    Ask(title, iconList, {.level = true, .number = true, .rarity = true}, std::move(callback));
}

void IconListWindowB::ValueFrame::Show(const std::optional<InfoVal>& info) const
{
    root->SetActive(info.has_value());
    if (!info)
        return;
    // Icon and caption fall back separately: a total with a title but no icon keeps the title and
    // takes the frame's default icon.
    root->At<Image>("Icon").sprite = info->sprIcon ? info->sprIcon : defaultIcon;
    root->At<Text>("Caption").text = info->title.empty() ? defaultTitle : info->title;
    root->At<Text>("Value").text = std::to_string(info->val);
}

const std::string& IconListWindowB::Warning() const
{
    return textWarning->text;
}

} // namespace game
