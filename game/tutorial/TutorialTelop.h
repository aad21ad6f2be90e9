// The captions between the tutorial's movie and the second opening. Not built yet: they are over at once.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace game {

class TutorialTelop : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("TutorialTelop");

    void WhiteOut();
    void Open(Callback<> onComplete);
    void Release();

    DESCRIBE(TutorialTelop, (Component))
};

} // namespace game
