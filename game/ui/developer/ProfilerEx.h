// Overlays for developers. Put "Prefab/Developer/ProfilerEx" or "Prefab/Developer/UIViewUsedMemory" into a scene.
#pragma once

#include "engine/base/Memory.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Text;
}

namespace game {

// Memory, frame time and polygons. A collection is a release of the unused assets.
class ProfilerEx final : public Component {
public:
    bool show = true, showMemory = true, showTime = true, showRenderingData = true;

private:
    void OnUpdate() override;
    void Sample();
    void DrawMemory();
    void DrawTime();
    void DrawPolygons();
    void DrawLine(std::string_view title = {}, std::string_view value = {});

    Memory::Usage usage;
    int64_t heapPeak = 0, residentPeak = 0, heapBeforeCollection = 0;
    int lastCollectNum = 0;
    double lastCollect = 0, collectInterval = 0;
    float lastDeltaTime = 0; // of the frame that had the last collection

    Ref<Object> box;
    Ref<Text> titles, values;

    DESCRIBE(ProfilerEx, (Component), show, showMemory, showTime, showRenderingData, box, titles, values)
};

class UIViewUsedMemory final : public Component {
    void OnUpdate() override;

    Ref<Text> memoryText;

    DESCRIBE(UIViewUsedMemory, (Component), memoryText)
};

} // namespace game
