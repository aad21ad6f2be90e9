// A Tandem's pattern as a row of pictures with arrows between them.
#pragma once

#include "engine/scene/Component.h"
#include "game/battle/tandem/TandemChain.h"

namespace engine {
class Image;
class Sprite;
} // namespace engine

namespace game {

class BattleTandemEffect;

// One entry, with the arrow that leads to it.
class TandemNode : public Component {
public:
    void SwitchElementjob(const Tandem::Entry& entry);
    void TandemElementColor(const Tandem::Entry& entry, bool isFilled);

    Ref<Object> arrow;

private:
    Ref<Image> picture, portrait;
    Ref<BattleTandemEffect> glow;
    std::vector<std::shared_ptr<Sprite>> ElementImages, JobImages, rarityImages;
    Color unfilledColor;

    DESCRIBE(
        TandemNode, (Component), arrow, picture, portrait, glow, ElementImages, JobImages, rarityImages, unfilledColor)
};

class TandemPatternView : public Component {
public:
    void Set(const Tandem::Pattern& shown);
    void Fill(size_t count); // so many glow, and the others are dimmed

private:
    std::vector<Ref<TandemNode>> nodes;
    Tandem::Pattern pattern;

    DESCRIBE(TandemPatternView, (Component), nodes)
};

} // namespace game
