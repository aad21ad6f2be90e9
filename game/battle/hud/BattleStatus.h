// What floats over an actor: its hit points, its statuses as small icons, six to a page, and its ailments in turn as
// one larger picture. It only shows the actor's status entries as it finds them; StatusRules changes them.
#pragma once

#include "game/battle/hud/HudPart.h"
#include "game/data/kinds/SkillParam.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class BattleStatusIcon;
class GaugeGeneral;

class BattleStatus : public HudPart {
public:
    void Clear();
    void Refresh(const BattleCharaObj& actor); // once a frame
    void ParentReplace(); // moves the icons to where `groupBuff` points now

    Ref<GaugeGeneral> hpGauge;
    Ref<Object> groupBuff;
    Ref<Image> classIconImage;

private:
    void ShowIcons(const BattleCharaObj& actor, float seconds);
    void AilmentImageShowHide(const BattleCharaObj& actor, float seconds);
    void ShowAilment(const BattleCharaObj& actor, SkillParam::StatusType ailment);

    std::vector<Ref<BattleStatusIcon>> icons;
    Ref<Image> ailmentImage;
    Ref<Text> sickStackNumber;

    size_t nowPage = 0;
    float iconChangeTime = 0;
    std::vector<SkillParam::StatusType> ailmentList; // in the order in which they came
    size_t nowAilment = 0;
    float ailmentTime = 0;

    DESCRIBE(BattleStatus, (HudPart), hpGauge, groupBuff, classIconImage, icons, ailmentImage, sickStackNumber)
};

} // namespace game
