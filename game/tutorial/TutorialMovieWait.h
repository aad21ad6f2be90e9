// The screen on which the tutorial's movie plays. Not built yet: it is over at once.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace game {

class TutorialMovieWait : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("TutorialMovieWait");

    void Open(Callback<> onComplete);
    void Release();

    DESCRIBE(TutorialMovieWait, (Component))
};

} // namespace game
