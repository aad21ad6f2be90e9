// Bakes the texts of marked labels into one texture, and lets each label show its region of that instead of its text.
// A label for which there is no room stays as it is. Its template is "Prefab/TextImageGenerater".
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Camera;
}

namespace game {

// The mark, on an object with a Text.
class TextImage : public Component {
    DESCRIBE(TextImage, (Component))
};

class TextImageGenerater : public Component {
public:
    static constexpr int TEXTURE_SIZE = 512;

    void Add(TextImage& textImage);
    // The marked labels that are on show.
    void SearchAddAll();
    // Bakes what was added, and then releases it.
    void Generate();
    void SearchAddAllGenerate();
    // Forgets the labels. Those that were baked keep their pictures.
    void Release();

private:
    struct Label {
        Ref<Object> original, copy;
        std::optional<Rect> place; // in the texture
    };

    void FindPlaces();
    void OnDestroy() override { Release(); }

    Ref<Camera> fontCamera;
    Ref<Object> root; // of the copies; it fills the camera's view
    std::vector<Label> labels;

    DESCRIBE(TextImageGenerater, (Component), fontCamera, root)
};

} // namespace game
