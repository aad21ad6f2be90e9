// The looks of the home page's large buttons: quests, union battles, events, expeditions and the labyrinth.
// Its tasks end when the page is hidden.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Image;
class Sprite;
class TextureImage;
} // namespace engine

namespace game {

class AnimatorWrapper;
class ButtonEx;
class ExpeditionButton;
struct ReceiveMainMypage;

class HomeModes : public Component {
public:
    void Set(const ReceiveMainMypage& reply);

private:
    void SetQuest(bool highlighted);
    Task CoQuestButtonAnim();
    void SetUnionBattle(bool invited);
    void SetLabyrinth(bool inSeason, bool open);
    void SetCampaigns(const std::vector<int>& ids);

    Ref<ExpeditionButton> expedition;
    Ref<Image> questButtonImage, questButtonEffectImage, unionBattleButtonImage;
    std::vector<std::shared_ptr<Sprite>> questButtonSprites, unionBattleButtonSprites; // plain, then highlighted
    Ref<AnimatorWrapper> questButtonEffectAnim;
    Ref<Object> unionBattleBadge, labyLayout, labyrinthClose;
    Ref<ButtonEx> labyrinthButton;
    std::vector<Ref<TextureImage>> campaignTextImages; // by the campaign's type
    TaskHandle questEffect;

    DESCRIBE(HomeModes, (Component), expedition, questButtonImage, questButtonEffectImage, unionBattleButtonImage,
        questButtonSprites, unionBattleButtonSprites, questButtonEffectAnim, unionBattleBadge, labyLayout,
        labyrinthClose, labyrinthButton, campaignTextImages)
};

} // namespace game
