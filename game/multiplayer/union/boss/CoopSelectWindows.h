// The two questions on the way into a boss's rooms. Each opening is answered once, when the window has closed.
#pragma once

#include "game/multiplayer/union/model/UnionBosses.h"
#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
}

namespace game {

class EntryItemView;
class MainManager;
class MainUnionBossBanner;
class UnionBossWindow;

class CoopModeSelectWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("CoopModeSelectWindow");

    NESTED_ENUM(Mode, None, Create, Find)

    void Open(int unionId, Callback<Mode> closed);
    void OnClickClose() override { Answer(Mode::None); }

private:
    void Answer(Mode mode);

    Ref<MainUnionBossBanner> banner;
    Callback<Mode> closedAction;

    DESCRIBE(CoopModeSelectWindow, (UIWindowBase), banner, Answer)
};

// One difficulty. The rank locks it, and for a host also the lack of its items; AP is asked for later.
class CoopDifficultySelectNode : public Component {
public:
    void UpdateNode(MainManager& manager, const UnionBattle::UnionQuest& quest, bool isHost);

private:
    Ref<ButtonEx> button;
    Ref<Object> alpha;
    Ref<EntryItemView> item1, item2;
    Ref<Text> ap, warningText;

    DESCRIBE(CoopDifficultySelectNode, (Component), button, alpha, item1, item2, ap, warningText)
};

class CoopDifficultySelectWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("CoopDifficultySelectWindow");

    using Choice = std::optional<UnionBattle::UnionQuest>; // none if the player has only closed the window

    void Open(int unionId, MainManager& manager, Callback<Choice> closed);
    void OnClickClose() override;

private:
    void OnClickNode(UnionBattle::Difficulty difficulty);

    Ref<UnionBossWindow> bossWindow;
    std::vector<Ref<CoopDifficultySelectNode>> nodes;
    bool showsStock = false; // of the boss's items, below its banner

    int bossId = 0;
    Callback<Choice> closedAction;

    DESCRIBE(CoopDifficultySelectWindow, (UIWindowBase), bossWindow, nodes, showsStock, OnClickNode)
};

} // namespace game
