// The drops, in a row of chests that open one after another. A new unit or summon of the highest rarities is revealed
// on the way, and at the end each newcomer and each duplicate has its pop-up. From then on the row can be scrolled, and
// a tap on a chest shows what was in it.
#pragma once

#include "engine/animation/Tween.h"
#include "game/model/result/BootyParam.h"
#include "game/result/BaseResultContent.h"

namespace engine {
class Image;
class ScrollView;
class Sprite;
class Text;
} // namespace engine

namespace game {

class MainPoolManager;
class RewardIcon;

class ResultBootyNode : public Component {
public:
    void SetParam(MainPoolManager& pool, const ResultDropParam& drop);
    bool FlagRareStaging() const;

    Ref<AnimatorWrapper> animBooty;
    ResultDropParam param;
    Callback<> onPress;

private:
    void onPressNode() { onPress(); }

    Ref<RewardIcon> icon;
    Ref<Text> textStack, textSpecial;
    Ref<Image> imageTreasure, imageTreasureOpen;
    Ref<Object> rootNew, special;
    std::vector<std::shared_ptr<Sprite>> sprTreasure, sprTreasureOpen; // by colour
    std::vector<std::string> specialNames; // by ResultSpecialDropType

    DESCRIBE(ResultBootyNode, (Component), animBooty, icon, textStack, textSpecial, imageTreasure, imageTreasureOpen,
        rootNew, special, sprTreasure, sprTreasureOpen, specialNames, onPressNode)
};

class ResultBooty : public BaseResultContent {
public:
    enum class TitleType { BOOTY, DROP };

    void SetParam(BootyParam param, TitleType typeTitle);

private:
    Task CoStaging() override;
    Task CoOpenChest(Ref<ResultBootyNode> chest);
    Task CoOpenWindow(BootyParam::WindowParam window);
    void BringIntoView(const Object& chest);
    Tween ScrollTo(float offset);
    void onPressBooty(const ResultDropParam& drop);

    Ref<ResultBootyNode> baseBootyNode;
    Ref<ScrollView> scrollBooty;
    Ref<Text> textTitle;
    Ref<Object> objNone;
    std::vector<std::string> titles; // by TitleType
    float chestDelay = 0.25f;

    BootyParam booty;
    std::vector<Ref<ResultBootyNode>> bootyNodes;

    DESCRIBE(ResultBooty, (BaseResultContent), baseBootyNode, scrollBooty, textTitle, objNone, titles, chestDelay)
};

} // namespace game
