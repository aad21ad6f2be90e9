// The training page's panel of before and after. What rises is green, and what the open tab has brought to its maximum
// is orange.
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Graphic.h"
#include "game/growth/training/TrainingPlan.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

class MultiIconAddCounter;

// One figure: before, an arrow, after.
class StatusChange : public Component {
public:
    void Set(std::string left, std::string right);
    // `left` and `right` go into "{}" of their patterns.
    void Compare(int64_t left, int64_t right, bool isLeftMax, bool isRightMax, const std::string& leftPattern = "{}",
        const std::string& rightPattern = "{}");

private:
    Ref<Text> leftText, rightText;
    Ref<Image> arrow;
    Color plusColor, plusMaxColor;

    DESCRIBE(StatusChange, (Component), leftText, rightText, arrow, plusColor, plusMaxColor)
};

class UnitStatus : public Component {
public:
    void SetCompare(const UnitNode& left, const UnitNode& right, TrainingPlan::Kind id);
    void SetCompareSummon(int left, int right);

private:
    void SetExp(const UnitNode& left, const UnitNode& right, bool isLvTab);

    Ref<Object> unitRoot, summonRoot;
    Ref<StatusChange> lv, hp, atk, technic, arousal;
    Ref<MultiIconAddCounter> limitCounter;
    Ref<Text> expText;
    Ref<Image> expGauge;
    std::shared_ptr<Sprite> plusFill, plusMaxFill;

    DESCRIBE(UnitStatus, (Component), unitRoot, summonRoot, lv, hp, atk, technic, arousal, limitCounter, expText,
        expGauge, plusFill, plusMaxFill)
};

} // namespace game
