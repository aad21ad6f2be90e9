// For the tests that an effect comes to the same end whether it is watched or skipped.
#pragma once

#include "engine/ui/Text.h"
#include "game/ui/framework/Main.h"
#include "tests/support/MainScene.h"

namespace game {

// A line for each object on show below `root`, with its words.
inline std::string LooksOf(Object& root)
{
    std::string lines = root.name + "\n";
    for (int index = 0; index < root.ChildCount(); ++index) {
        if (root.ChildAt(index).IsActive())
            lines += LooksOf(root.ChildAt(index));
    }
    if (const Text* text = root.Find<Text>())
        lines += text->text + "\n";
    return lines;
}

// Steps until the effect is over, if it `skips` with a tap in every frame, and tells how many frames that took. No way
// off the page may be open meanwhile.
inline int SitThrough(MainScene& scene, bool skips, const std::function<bool()>& isOver)
{
    const Object* exits[] = {&scene.Page().At("Back"), &scene.Hub().At("MypageButton")};
    int frames = 0, framesWithAWayOff = 0;
    scene.StepUntil([&] {
        if (isOver())
            return true;
        ++frames;
        framesWithAWayOff += std::ranges::any_of(exits, [&](const Object* exit) { return scene.CanTap(*exit); });
        if (skips)
            scene.Tap(scene.Page().Host());
        return false;
    });
    EXPECT_EQ(framesWithAWayOff, 0);
    return frames;
}

} // namespace game
