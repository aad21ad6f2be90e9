// The progress panel of a bulk download, part of the global interface. Whoever downloads fills in the two counters.
// It closes by itself when the data loader has an error to report, and a closed panel never calls back.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/assets/BundleRequest.h"

namespace engine {
class Slider;
class Text;
} // namespace engine

namespace game {

class AnimatorWrapper;

class DownloadProcess : public Component {
public:
    // Calls back a moment after the count is complete. Ignored while the panel is shown.
    void StartDownload(OnLoadComplete callback, bool autoClose = true);
    void SetDownloadCount(int count, int countMax);
    void Close();
    bool IsOpen() const;

    void SetEnableText(bool isEnable);
    void SetEnableSlider(bool isEnable);
    void SetPosition(Vec3 position);
    void SetRotation(Vec3 degrees);
    void SetScale(Vec3 scale);
    void ResetPosition() { SetPosition(Vec3(0)); }
    void ResetRotation() { SetRotation(Vec3(0)); }
    void ResetScale() { SetScale(Vec3(1)); }

    int downloadCount = 0;
    int downloadCountMax = 0;

private:
    void OnUpdate() override;
    Task UpdateObject(OnLoadComplete callback, bool autoClose);
    void ShowRate(float rate);

    TaskHandle counting;
    Ref<Object> obj;
    Ref<Text> processText;
    Ref<Slider> slider;
    Ref<AnimatorWrapper> downloading, ring;
    DESCRIBE(DownloadProcess, (Component), obj, processText, slider, downloading, ring)
};

} // namespace game
