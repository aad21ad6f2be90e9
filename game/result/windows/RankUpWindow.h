// Celebrates a new rank, and tells what it has brought. A tap ends its motion, and the next closes it.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class Text;
}

namespace game {

class AnimatorWrapper;
class MainManager;

class RankUpWindow : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("RankUpWindow");

    // Makes the shared window, opens it, and ends when it has closed.
    static Task CoShow(Ref<MainManager> manager, int oldRank, int newRank);

    // `call` comes once, at the close. Without it one that has not come yet stays.
    void OpenWindow(int oldRank, int newRank, Callback<> call = {});
    void CloseWindow();

private:
    void ShowChange(Text& oldText, Text& newText, int oldValue, int newValue) const;
    void onClickClose();
    Task CoClose();
    void OnUpdate() override;

    Ref<Object> obj, objTouch;
    Ref<AnimatorWrapper> animWindow;
    Ref<Text> textBadge, textOldRank, textNewRank, textOldAp, textNewAp, textOldFriend, textNewFriend, textRiseAP;
    Color colUP, colDefault;
    Callback<> callback;

    DESCRIBE(RankUpWindow, (Component), obj, objTouch, animWindow, textBadge, textOldRank, textNewRank, textOldAp,
        textNewAp, textOldFriend, textNewFriend, textRiseAP, colUP, colDefault, onClickClose)
};

} // namespace game
