/*
 * Puts one row of a table on the screen as a darkening mask, a button and a hand, and waits for a
 * tap on the button. Enable finds the row by its key, RefreshObject lays the three parts out, and
 * CoWaitMaskOn lights them a frame later. The tap goes through Dismiss, which hides everything and
 * drops the listeners, and then to the caller's callback.
 */
#include "game/ui/frame/UIFocus.h"

#include "engine/io/JsonRecords.h"
#include "engine/scene/Object.h"
#include "engine/scene/Resources.h"
#include "engine/ui/Image.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(UIFocus)

namespace {

constexpr auto TABLE_FILE = "Tutorial/uifocus.json";
constexpr float LEAST_WIDTH = 640, LEAST_HEIGHT = 1136;

void Place(Object& part, const UIFocus::SimpleRectTransform& place, Vec2 anchor)
{
    const Vec4& turn = place.localRotation;
    part.anchorMin = part.anchorMax = anchor;
    part.anchoredPosition = place.localPosition;
    part.depth = place.localPosition.z;
    part.size = place.sizeDelta;
    // The row keeps x, y, z, w, but Quat takes w first: the default 0, 0, 0, 1 becomes Quat(1, 0,
    // 0, 0), which is no turn.
    part.rotation = Quat(turn.w, turn.x, turn.y, turn.z);
    part.scale = place.localScale;
}

} // namespace

void UIFocus::Init()
{
    // The table doubles as the mark that this has run, so a later call does not dismiss what is on
    // show.
    if (tableData)
        return;
    const Bytes file = Resources::ReadFile(TABLE_FILE).value();
    tableData = FromJson<Table>(std::string(file.begin(), file.end()));
    Dismiss();
}

void UIFocus::Enable(const std::string& tutorialKey, Callback<> onComplete, bool isMask)
{
    Init();
    const auto row = std::ranges::find(tableData->focusDataList, tutorialKey, &FocusData::tutorialKey);
    if (row == tableData->focusDataList.end()) {
        CommonDialog().PresetOpenOk("エラー", "データがありません");
        SetObjEnabled(false);
        return;
    }
    Host().MoveToFront(); // of the shared windows that were made after it
    RefreshObject(*row);
    SetObjEnabled(true);
    Run(CoWaitMaskOn(isMask));
    // Dismiss goes first: after onComplete it would hide whatever a new Enable in there had just
    // shown, and drop its listener.
    button->onClick.Add([this, onComplete] {
        Dismiss();
        onComplete();
    });
}

void UIFocus::RefreshObject(const FocusData& data)
{
    // An index outside the list, such as -1 for None, raises here before any part is placed.
    mask->sprite = maskTextures.at(data.textureIndex);
    Place(mask->Host(), data.mask, data.anchor);
    Place(button->Host(), data.button, data.anchor);
    Place(*hand, data.hand, data.anchor);
    // On a host of 720 by 1280, a stretch of (1, 0.5) gives (80, 72). Place has just set both
    // sizes afresh, so growth does not pile up from call to call.
    const Vec2 growth = data.stretch * Vec2(Host().Width() - LEAST_WIDTH, Host().Height() - LEAST_HEIGHT);
    mask->Host().size += growth;
    button->Host().size += growth;
}

Task UIFocus::CoWaitMaskOn(bool isMask)
{
    button->SetInteravtable(false);
    co_await NextFrame();
    if (isMask) {
        SetHandEnabled(true);
        SetMaskEnabled(true);
    }
    button->SetInteravtable(true);
}

void UIFocus::Dismiss()
{
    SetObjEnabled(false);
    SetMaskEnabled(false);
    SetHandEnabled(false);
    button->onClick.RemoveAll();
    mask->sprite = nullptr;
}

Signal<> UIFocus::AwaitTap(const std::string& tutorialKey)
{
    Signal tapped;
    Enable(tutorialKey, tapped);
    return tapped;
}

void UIFocus::Release()
{
    // The list keeps its length, so a later Enable still finds an entry, though an empty one.
    std::ranges::fill(maskTextures, nullptr);
    mask->sprite = nullptr;
}

// The hole is cut as far as its shape is opaque.
bool UIFocus::MaskEnabled() const
{
    return mask->color.a > 0;
}

void UIFocus::SetMaskEnabled(bool flag)
{
    mask->color.a = flag ? 1 : 0;
}

bool UIFocus::HandEnabled() const
{
    return hand->IsActive();
}

void UIFocus::SetHandEnabled(bool flag)
{
    hand->SetActive(flag);
}

bool UIFocus::ObjEnabled() const
{
    return obj->IsActive();
}

void UIFocus::SetObjEnabled(bool flag)
{
    obj->SetActive(flag);
}

} // namespace game
