// A whole number in a fixed row of images, which stay where the template put them. Leading zeros are hidden.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Image;
class Sprite;
} // namespace engine

namespace game {

class NumberImages : public Component {
public:
    // Kept within 0 and the largest number that the row can show.
    void Set(int val);

    std::vector<Ref<Image>> imageNums; // the units first
    std::vector<std::shared_ptr<Sprite>> sprNumbers;

    DESCRIBE(NumberImages, (Component), imageNums, sprNumbers)
};

} // namespace game
