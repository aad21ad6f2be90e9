// Invites the player to the opinion page. Whatever the answer, the server is told that the invitation was shown.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace game {

class MainManager;

class MainQuestInductionOpinion : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("MainQuestInductionOpinion");

    // `onComplete` comes with the server's reply, before the window closes.
    void Open(MainManager& mainManager, Callback<> onComplete);
    void Close(bool goToOpinion) { Run(CloseWindow(goToOpinion)); }

private:
    void OnAnswer(bool goToOpinion);
    Task CloseWindow(bool goToOpinion);

    Ref<MainManager> mainManager;
    Callback<> onComplete;

    DESCRIBE(MainQuestInductionOpinion, (UIWindowBase), OnAnswer)
};

} // namespace game
