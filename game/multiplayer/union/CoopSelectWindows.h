// The two questions on the way into a union's rooms. Not built yet: both answer as if closed.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/ItemInfo.h"
#include "game/data/kinds/UnionParam.h"
#include "game/ui/framework/SharedObject.h"

namespace game {

class MainManager;

class CoopModeSelectWindow : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("CoopModeSelectWindow");

    enum class Mode { None, Create, Find };

    void Open(int unionId, Callback<Mode> closed);

    DESCRIBE(CoopModeSelectWindow, (Component))
};

struct CoopDifficultySelectNode {
    struct Data {
        int unionId = 0, questId = 0;
        int needRank = 0, needAp = 0;
        ItemInfo needItem1, needItem2;
        bool isHost = false, isPlayQuest = false;
        UnionBattle::Difficulty difficulty = UnionBattle::Difficulty::NONE;
    };
};

class CoopDifficultySelectWindow : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("CoopDifficultySelectWindow");

    // `closed` comes last, and tells whether `clicked` has come.
    void Open(
        int unionId, MainManager& mainManager, Callback<CoopDifficultySelectNode::Data> clicked, Callback<bool> closed);

    DESCRIBE(CoopDifficultySelectWindow, (Component))
};

} // namespace game
