// Pieces that several of the battle's windows hold.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Text;
}

namespace game {

// The treasures found so far, as they stand whenever it is shown.
class TreasureCounts : public Component {
    void OnEnable() override;

    std::vector<Ref<Text>> counts;

    DESCRIBE(TreasureCounts, (Component), counts)
};

// A line of a union battle's or a raid's ranking. Its place is the template's, unless one is given.
class RankRow : public Component {
public:
    void RankTextFormat(const std::string& name, int64_t point, bool isOwn);
    void SetPlace(int order);

private:
    Ref<Text> rankText, nameText, pointText;
    Color USER_COLOR, OTHER_COLOR;

    DESCRIBE(RankRow, (Component), rankText, nameText, pointText, USER_COLOR, OTHER_COLOR)
};

// The diamonds that the player owns, green if they are enough and red if not.
class OwnedDiamonds : public Component {
public:
    static constexpr int MAX_DIAMOND_DISPLAY = 999999;

    static int Count();
    void Set(int count, bool isEnough);

private:
    Ref<Text> diamondCountText;
    Color green, red;

    DESCRIBE(OwnedDiamonds, (Component), diamondCountText, green, red)
};

// What a continue costs, and how many are left.
class ContinueOffer : public Component {
public:
    void Set(bool isUnion, int continuesLeft);
    void GetDiamondcount();

private:
    Ref<Text> cautionText, cautionUnionText;
    Ref<OwnedDiamonds> diamonds;

    DESCRIBE(ContinueOffer, (Component), cautionText, cautionUnionText, diamonds)
};

} // namespace game
