// The overlay that tells how far a download or some other long work has come. Values are shares from 0 to 1.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class AnimatorWrapper;

class ProgressBar : public Component {
public:
    // "99%" until it is really done.
    static std::string GetProgStr(float val);

    void Show(bool flag);
    bool IsShow() const;

    void Set(bool show, std::string message, float val);
    void Set(bool show, std::string message, std::string progText, float val);
    void Set(float val) { _Set(val); }

    // These neither show nor hide it.
    void _Set(std::string message, std::string progText, float val);
    void _Set(std::string progText, float val);
    void _Set(float val) { _Set(GetProgStr(val), val); }

    void SetScaleSize(float x, float y);
    void ResetScaleSize() { SetScaleSize(1, 1); }
    void SetPosition(float x, float y);
    void ResetPosition() { SetPosition(1, 1); }

private:
    Ref<Object> obj;
    Ref<AnimatorWrapper> ringAnim, messageAnim;
    Ref<Text> messageText, progressText;
    Ref<Image> slider;

    DESCRIBE(ProgressBar, (Component), obj, ringAnim, messageAnim, messageText, progressText, slider)
};

} // namespace game
