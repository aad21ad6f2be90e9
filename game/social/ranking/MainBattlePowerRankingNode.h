// One place of a ranking: "Prefab/Main/Social/RankingNode".
#pragma once

#include "engine/graphics/Sprite.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/model/social/RankingParams.h"

namespace engine {
class Image;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class MainManager;
class PartySlot;

class MainBattlePowerRankingNode : public Component {
public:
    // Sets or hides every part on each call, so a node can be used again for another place without
    // traces of the last one.
    void UpdateNode(const BattlePowerRankingParam& param, MainManager& manager);

private:
    Ref<Text> textRank, textName, textTargetValue, textRanking, textDegreeVal;
    Ref<Image> imageTopRanker;
    Ref<Object> objMySelfFrame;
    Ref<PartySlot> icon;
    Ref<TextureImage> iconDegree;
    // Index 0 belongs to place 1. The length sets how many places show a picture instead of
    // textRanking.
    std::vector<std::shared_ptr<Sprite>> sprTopRanker;

    DESCRIBE(MainBattlePowerRankingNode, (Component), textRank, textName, textTargetValue, textRanking, textDegreeVal,
        imageTopRanker, objMySelfFrame, icon, iconDegree, sprTopRanker)
};

// Expects times that Clock::ToLocal can convert, not ones already local.
std::string PeriodText(const BattlePowerRankingNetParam::Info& info);

} // namespace game
