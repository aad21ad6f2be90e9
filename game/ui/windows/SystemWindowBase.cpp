/*
 * Runs a dialog from its making to its destruction. OpenWindow makes the buttons for the window
 * type, disabled, and notes the resting position; SetStartAnim moves the window in and then
 * enables them. A tap calls CloseWindowWithAnim by name with the button's key, which disables the
 * buttons, plays the end motion, raises that button's endEv and destroys the window. Both motions
 * go through SetAnim, which collects its tweens in motions for IsAnimation to watch.
 */
#include "game/ui/windows/SystemWindowBase.h"

#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "engine/ui/Group.h"

namespace game {

REGISTER(SystemWindowBase)

namespace {

using enum SystemWindowBase::AnimType;
using WindowType = SystemWindowBase::WindowType;

struct Slide {
    int in, out;
    Vec3 away;
};

// Each row pairs the two flags of one side with the offset where that side's slide begins or ends.
constexpr float FAR = 1000;
constexpr Slide SLIDES[] = {
    {SlideInLeft, SlideOutLeft, {-FAR, 0, 0}},
    {SlideInRight, SlideOutRight, {FAR, 0, 0}},
    {SlideInUp, SlideOutUp, {0, FAR, 0}},
    {SlideInDown, SlideOutDown, {0, -FAR, 0}},
};

std::vector<std::string> KeysOf(WindowType type)
{
    switch (type) {
    case WindowType::YesNo: return {"YES", "NO"};
    case WindowType::OkCancel: return {"OK", "CANCEL"};
    default: return {"CLOSE"};
    }
}

TweenOptions Smooth(float seconds)
{
    return {.seconds = seconds, .ease = Ease::InOutQuad};
}

std::string InHexadecimal(Color color)
{
    // Channels are clamped before rounding, so each gives exactly two digits: (1, 0.5, 0, 1)
    // becomes #FF8000FF, as 0.5 * 255 = 127.5 rounds to 128.
    std::string text = "#";
    for (float channel : {color.r, color.g, color.b, color.a})
        text += fmt::format("{:02X}", std::lround(Clamp01(channel) * 255));
    return text;
}

void ChangeSprite(Image& image, std::string_view path)
{
    if (std::shared_ptr<Sprite> sprite = Resources::Load<Sprite>(path))
        image.sprite = std::move(sprite);
}

Callback<> Message(Ref<Object> target, std::string operation, std::string argument = {})
{
    // The names are captured by copy, since the listener runs after this call has returned.
    return Guard(target.Get(), [=] { target->Call(operation, argument); });
}

} // namespace

void SystemWindowBase::OnStart()
{
    Run(CoBecomeLoaded());
}

Task SystemWindowBase::CoBecomeLoaded()
{
    co_await NextFrame();
    loaded = true;
}

void SystemWindowBase::OpenWindow(WindowType windowType, bool)
{
    type = windowType;
    for (const std::string& key : KeysOf(type))
        MakeButton(key);
    EnableButtons(false);
    basePos = Host().LocalPosition();
    Show(Host());
}

void SystemWindowBase::OpenWindow(WindowType windowType, bool isSetBG, Vec3 setPos)
{
    // This goes through the virtual overload, so an override in a derived window serves both
    // forms. The position must follow, because the overload above takes basePos from where the
    // window stands.
    OpenWindow(windowType, isSetBG);
    SetBasePosition(setPos);
}

void SystemWindowBase::SetBasePosition(Vec3 setPos)
{
    basePos = setPos;
    Host().SetLocalPosition(setPos);
}

void SystemWindowBase::MakeButton(const std::string& key)
{
    ButtonEx& button = Spawn<ButtonEx>("Prefabs/SystemWindowButton", buttons);
    button.Host().name = "SystemButton_" + key;
    if (const auto look = std::ranges::find(looks, key, &ButtonLook::key); look != looks.end()) {
        button.At<Image>().sprite = look->sprite;
        button.At<Text>("Label").text = look->label;
    }
    // The entry must exist before the listener is added, as ButtonAddListener looks the key up and
    // drops the message if it finds none.
    buttonsDict[key] = {.button = button};
    ButtonAddListener(key, Host(), "CloseWindowWithAnim");
}

void SystemWindowBase::EnableButtons(bool enabled)
{
    for (auto& [key, each] : buttonsDict)
        each.button->SetEnabled(enabled);
}

Task SystemWindowBase::SetStartAnim(int anim, float animTime)
{
    SetAnim(anim, animTime);
    co_await NextFrame();
    // With no flags set nothing is started, and the buttons wake after the single frame above.
    co_await While([&] { return IsAnimation(); });
    EnableButtons(true);
}

Task SystemWindowBase::CloseWindowWithAnim(std::string key)
{
    EnableButtons(false);
    SetAnim(endAnim, endAnimTime);
    co_await NextFrame();
    co_await While([&] { return IsAnimation(); });
    // endEv lives in this component's map, so it is raised before the window is destroyed. A key
    // without a button raises nothing, but the window still closes.
    if (const ButtonObject* pressed = GetButton(key))
        pressed->endEv();
    CloseWindow();
}

void SystemWindowBase::CloseWindow()
{
    Destroy(Host());
}

// The flags are tested bit by bit, so motions combine: ScaleUp + SlideInLeft = 3 grows the window
// while it comes from 1000 to the left of basePos. Entrances set their starting state at once;
// exits leave from the present one.
void SystemWindowBase::SetAnim(int anim, float animTime)
{
    Object& window = Host();
    if (anim & ScaleUp) {
        window.scale = {0, 0, 1};
        motions.push_back(Tweens::ScaleTo(window, {1, 1, 1}, Smooth(animTime)));
    }
    if (anim & ScaleDown)
        motions.push_back(Tweens::ScaleTo(window, {0, 0, 1}, Smooth(animTime)));
    for (const Slide& slide : SLIDES) {
        if (anim & slide.in) {
            window.SetLocalPosition(basePos + slide.away);
            motions.push_back(Tweens::MoveTo(window, basePos, Smooth(animTime)));
        }
        if (anim & slide.out)
            motions.push_back(Tweens::MoveTo(window, basePos + slide.away, Smooth(animTime)));
    }
}

bool SystemWindowBase::IsAnimation() const
{
    // Ended tweens stay in the list and simply count as not running.
    return std::ranges::any_of(motions, &Tween::IsRunning);
}

void SystemWindowBase::FadeBetween(float from, float to, float animTime)
{
    if (!IsFading())
        fade = Tweens::Number(Host(), from, to, [this](float alpha) { group->alpha = alpha; }, Smooth(animTime));
}

SystemWindowBase::ButtonObject* SystemWindowBase::GetButton(const std::string& key)
{
    const auto found = buttonsDict.find(key);
    return found == buttonsDict.end() ? nullptr : &found->second;
}

void SystemWindowBase::ButtonAddListener(const std::string& key, Ref<Object> target, std::string message)
{
    if (ButtonObject* found = GetButton(key))
        found->button->onClick.Add(Message(target, std::move(message), key));
}

void SystemWindowBase::ButtonAddListenerEnd(const std::string& key, Ref<Object> target, std::string message)
{
    if (ButtonObject* found = GetButton(key))
        found->endEv.Add(Message(target, std::move(message)));
}

void SystemWindowBase::ChangeInteractableButton(const std::string& key, std::optional<bool> interactable)
{
    if (ButtonObject* found = GetButton(key))
        found->button->SetInteractable(interactable.value_or(!found->button->IsInteractable()));
}

void SystemWindowBase::ChangeText_Info(std::string_view text, bool isAddText, int size, std::string color, Align anchor)
{
    if (color.empty()) {
        color = InHexadecimal(infoText->color);
        Log::Warning("No colour is given for the text of {}; it keeps {}", Host().name, color);
    }
    if (!isAddText)
        infoText->text.clear();
    // The size tag is nested in the colour tag, so each appended piece keeps its own size and
    // colour, while the alignment applies to the whole text.
    infoText->text += GetColorText(GetConvertSizeText(text, size), color);
    infoText->align = anchor;
}

std::string SystemWindowBase::GetConvertSizeText(std::string_view text, int size)
{
    return fmt::format("<size={}>{}</size>", size, text);
}

std::string SystemWindowBase::GetColorText(std::string_view text, std::string_view color)
{
    return fmt::format("<color={}>{}</color>", color, text);
}

void SystemWindowBase::ChangeTexture_Base(std::string_view texName)
{
    ChangeSprite(*bgImage, texName);
}

void SystemWindowBase::ChangeTexture_Button(const std::string& key, std::string_view texName)
{
    if (ButtonObject* found = GetButton(key))
        ChangeSprite(found->button->At<Image>(), texName);
}

} // namespace game
