// The tutorial's pointer: it darkens the screen but for a hole, points a hand there, and takes one tap on that place
// and none elsewhere. The places are the rows of "Tutorial/uifocus". A shared object of the Main scene.
// Whoever moves a button that a row points at moves the row too; the walk `tutorial` tells if they have parted.
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Waits.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class Image;
class Sprite;
} // namespace engine

namespace game {

class ButtonEx;

class UIFocus : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("UIFocus");

    enum class MaskType { None = -1, Circle, Square };

    struct SimpleRectTransform {
        Vec3 localPosition{0};
        Vec2 sizeDelta{100};
        Vec4 localRotation{0, 0, 0, 1};
        Vec3 localScale{1};
        DESCRIBE(SimpleRectTransform, (), localPosition, sizeDelta, localRotation, localScale)
    };

    struct FocusData {
        int textureIndex = 0; // a MaskType
        std::string tutorialKey;
        SimpleRectTransform mask, button, hand;
        Vec2 anchor{0.5f}; // the point of the screen that they are placed from, for targets that keep to an edge
        Vec2 stretch{0}; // for targets that grow with the screen: their share of what it has beyond the smallest
        DESCRIBE(FocusData, (), textureIndex, tutorialKey, mask, button, hand, anchor, stretch)
    };

    struct Table {
        std::vector<FocusData> focusDataList;
        DESCRIBE(Table, (), focusDataList)
    };

    void Init();
    // `onComplete` comes after the tap, which is taken from the next frame on. Without `isMask` the caller switches
    // hole and hand on. A key without a row is reported to the player, and nothing is called.
    void Enable(const std::string& tutorialKey, Callback<> onComplete, bool isMask = true);
    // The same for a task, with the mask: `co_await focus->AwaitTap("Mypage");`
    Signal<> AwaitTap(const std::string& tutorialKey);
    // Lets go of the hole's shapes, for good.
    void Release();

    bool MaskEnabled() const;
    void SetMaskEnabled(bool flag);
    bool HandEnabled() const;
    void SetHandEnabled(bool flag);
    bool ObjEnabled() const;
    void SetObjEnabled(bool flag);

    Ref<Object> root; // what callers put under it stays above the darkness

private:
    void RefreshObject(const FocusData& data);
    Task CoWaitMaskOn(bool isMask);
    void Dismiss();

    Ref<Object> obj, hand;
    Ref<Image> mask;
    Ref<ButtonEx> button;
    std::vector<std::shared_ptr<Sprite>> maskTextures;
    std::optional<Table> tableData;

    DESCRIBE(UIFocus, (Component), root, obj, hand, mask, button, maskTextures)
};

} // namespace game
