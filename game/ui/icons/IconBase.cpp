/*
 * Does the drawing that unit, summon and item icons have in common. RequestPicture either starts a
 * load, whose callback reveals the image, or takes gold and diamonds from the atlas and fades them
 * in. Badge, status value and event mark are set at once, and OnUpdate then makes the badge pulse.
 */
#include "game/ui/icons/IconBase.h"

#include "engine/base/Clock.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/records/events/EventListData.h"
#include "game/net/api/Network.h"
#include "game/ui/widgets/MyNumber.h"

namespace game {

namespace {

using KindParam::Category;

constexpr const char* GOLD_PICTURE = "0998";
constexpr const char* DIAMOND_PICTURE = "0999";
constexpr float FAINTEST_PULSE = 0.5f;

bool EarnsPointsNow(int eventID)
{
    // An event of 0 earns nothing. The id must be that of the open event, and the server's clock
    // must still be before its end, so a stale openEventId alone does not bring up the mark.
    if (eventID == 0 || eventID != Share::Get().param.openEventId)
        return false;
    const EventListData* event = EventListData::CheckPointEvent(eventID);
    return event && Api().ServerUnixTime() < event->end_time;
}

} // namespace

void IconBase::SetCounter(int val)
{
    // The literal true picks the bool overload, which shows the text's parent.
    SetCounter(true);
    textCounter->text = std::to_string(val);
}

void IconBase::SetCounter(bool active)
{
    SetActive(textCounter->Host().Parent(), active);
}

bool IconBase::FlagBundleLoad() const
{
    return picture->sprite != nullptr;
}

void IconBase::ClearPicture()
{
    game::ClearPicture(*picture);
    Hide(picture);
}

void IconBase::RequestPicture(Category category, int masterId)
{
    if (const std::optional<PictureAddress> address = PictureAddress::GetIconURL(category, masterId)) {
        const auto onShown = Guard(this, [this](bool hasCome) { SetActive(picture, hasCome); });
        // Hidden before the request, not after it, so that a callback which runs at once is not
        // undone. If no picture comes, it stays hidden.
        Hide(picture);
        ShowPicture(*picture, *address, {.keepsBundle = true, .isHeavyCheck = true, .onShown = onShown});
        return;
    }
    // Voids an earlier request, which could otherwise put its picture over this one.
    ClearPicture();
    if (category == Category::Gold || category == Category::Diamond)
        picture->sprite = accessAtlas->SearchAtlas(category == Category::Gold ? GOLD_PICTURE : DIAMOND_PICTURE);
    FadeInPicture();
}

// Without a sprite an image would be a white square.
void IconBase::FadeInPicture()
{
    SetActive(picture, FlagBundleLoad());
    // Starts from transparent. An icon that is not on show gets a duration of 0 for the way back.
    picture->FadeTo(0, 0);
    picture->FadeTo(1, Host().IsShown() ? timeFade : 0);
}

void IconBase::ShowFrontInfo(FrontInfo type)
{
    // FLEXIBLE is a way of choosing the badge, not a badge with a sprite, so it hides the image as
    // NONE does.
    const bool hasBadge = type != FrontInfo::NONE && type != FrontInfo::FLEXIBLE;
    SetActive(imageFrontInfo, hasBadge);
    if (hasBadge)
        SetSprite(*imageFrontInfo, accessAtlas->GetAtlasIconFrontInfo(type));
}

void IconBase::ShowStatus(Symbol symbol, int value)
{
    // The sprite comes first because its native width sets the shift below: a symbol 20 wide moves
    // the number by 10.
    SetSprite(*iconStatus, accessAtlas->GetAtlasUPUI(symbol));
    numberStatus->Set(value);
    // The symbol hangs on the number's left side: together they stand in the middle.
    numberStatus->Host().anchoredPosition.x = iconStatus->Host().Width() / 2;
    Show(numberStatus);
}

void IconBase::ShowPointMark(int eventID)
{
    SetActive(imagePoint, EarnsPointsNow(eventID));
}

void IconBase::Tint(Color color)
{
    for (Graphic* part : tinted)
        part->color = color;
    // The value is written in ink beside the icon: darker would only blot it, so it pales.
    iconStatus->color = {1, 1, 1, color.a * std::sqrt(color.r)};
    // The digits fade with their symbol: a tint with red 0.25 and alpha 1 makes both white at
    // alpha 0.5.
    numberStatus->SetColor(iconStatus->color);
}

void IconBase::SetSprite(Image& image, std::shared_ptr<Sprite> sprite)
{
    image.sprite = std::move(sprite);
    image.SetNativeSize();
}

// By the clock, so that all badges on a screen pulse together.
void IconBase::OnUpdate()
{
    if (!imageFrontInfo->Host().IsActive())
        return;
    // A triangle wave with a period of 2: time 0 gives 0, 0.5 gives 0.5, 1 gives 1, and 1.5 gives
    // 0.5 again. At time 0.5 the alpha is therefore 0.75.
    const double backAndForth = 1 - std::abs(std::fmod(Clock::Time(), 2) - 1);
    imageFrontInfo->color.a = Lerp(FAINTEST_PULSE, 1, static_cast<float>(backAndForth));
}

} // namespace game
