// The guide who speaks during the tutorial. Not built yet.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace game {

class TutorialSerif : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("TutorialSerif");

    enum class Part {
        Present_1 = 10,
        Present_2,
        EquipChange_1 = 20,
        EquipChange_2,
        SupportSelect_1 = 30,
        EvolTree_1 = 40,
        EvolTree_2,
        EvolTree_3,
        EvolTree_4,
        EvolTree_5,
        Finish = 99
    };

    void Init();
    // `onComplete` comes after the part's last line.
    void Enable(Part part, Callback<> onComplete);

    DESCRIBE(TutorialSerif, (Component))
};

} // namespace game
