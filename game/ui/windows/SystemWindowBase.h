// A plain window that makes its own one or two buttons and moves by tweens, for use where the game's usual windows
// are not at hand. "Prefabs/SystemWindow" is one:
//
//     window.OpenWindow(WindowType::YesNo);
//     window.ButtonAddListenerEnd("YES", Host(), "OnAgreed");
//     window.Run(window.SetStartAnim(window.startAnim, window.startAnimTimel));
//
// A tap closes and destroys it. The keys are "CLOSE", "YES", "NO", "OK" and "CANCEL"; one that names no button of the
// window is ignored.
#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/ui/widgets/ButtonEx.h"

namespace engine {
class Group;
}

namespace game {

class SystemWindowBase : public Component {
public:
    enum class WindowType { Close, YesNo, OkCancel };

    // Flags, which may be combined.
    enum AnimType {
        None = 0,
        ScaleUp = 1,
        SlideInLeft = 2,
        SlideInRight = 4,
        SlideInUp = 8,
        SlideInDown = 16,
        ScaleDown = 32,
        SlideOutLeft = 64,
        SlideOutRight = 128,
        SlideOutUp = 256,
        SlideOutDown = 512,
    };

    struct ButtonObject {
        Ref<ButtonEx> button;
        Event<> endEv; // when the window that it closed has ended its motion
    };

    // Makes the buttons, which react only after `SetStartAnim`. `isSetBG` is for derived windows.
    virtual void OpenWindow(WindowType windowType, bool isSetBG = false);
    void OpenWindow(WindowType windowType, bool isSetBG, Vec3 setPos);
    void SetBasePosition(Vec3 setPos);
    Task SetStartAnim(int anim, float animTime);
    Task CloseWindowWithAnim(std::string key);
    void CloseWindow(); // at once, and tells nobody

    void SetAnim(int anim, float animTime);
    bool IsAnimation() const;
    // These do nothing during a fade.
    void FadeIn(float animTime) { FadeBetween(0, 1, animTime); }
    void FadeOut(float animTime) { FadeBetween(1, 0, animTime); }
    bool IsFading() const { return fade.IsRunning(); }
    bool IsLoaded() const { return loaded; } // from the frame after the start

    // `message` names an operation of the target. On the tap it gets the key.
    void ButtonAddListener(const std::string& key, Ref<Object> target, std::string message);
    void ButtonAddListenerEnd(const std::string& key, Ref<Object> target, std::string message);
    // Without a value it turns the button over.
    void ChangeInteractableButton(const std::string& key, std::optional<bool> interactable = {});
    ButtonObject* GetButton(const std::string& key);

    // An empty colour is the text's own.
    void ChangeText_Info(std::string_view text, bool isAddText, int size, std::string color, Align anchor);
    static std::string GetConvertSizeText(std::string_view text, int size);
    static std::string GetColorText(std::string_view text, std::string_view color);
    // These keep the picture if there is none of that name.
    void ChangeTexture_Base(std::string_view texName);
    void ChangeTexture_Button(const std::string& key, std::string_view texName);

    WindowType type = WindowType::Close;
    int startAnim = ScaleUp, endAnim = ScaleDown;
    float startAnimTimel = 0.2f, endAnimTime = 0.1f;
    std::string userSetKey; // for whoever opens the window

protected:
    void OnStart() override;

    Ref<Image> bgImage, infoImage;
    Ref<Text> infoText;
    Ref<Object> buttons;

private:
    struct ButtonLook {
        std::string key, label;
        std::shared_ptr<Sprite> sprite;
        DESCRIBE(ButtonLook, (), key, label, sprite)
    };

    Task CoBecomeLoaded();
    void MakeButton(const std::string& key);
    void EnableButtons(bool enabled);
    void FadeBetween(float from, float to, float animTime);

    std::vector<ButtonLook> looks;
    Ref<Group> group;

    std::map<std::string, ButtonObject> buttonsDict;
    std::vector<Tween> motions;
    Tween fade;
    Vec3 basePos = {0, 0, 0};
    bool loaded = false;

    DESCRIBE(SystemWindowBase, (Component), startAnim, endAnim, startAnimTimel, endAnimTime, bgImage, infoImage,
        infoText, buttons, looks, group, CloseWindowWithAnim)
};

} // namespace game
