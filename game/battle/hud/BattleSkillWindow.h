// The details of an actor that the player holds: level, name, element, class or type, a monster's weakness, and its
// statuses, four to a page. One window serves all actors, and keeps to the first until it is hidden.
#pragma once

#include "engine/base/Math.h"
#include "game/battle/hud/HudPart.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class BattleStatusIcon;

namespace BattleClass {
struct BuffStatus;
}

class BattleSkillWindow : public HudPart {
public:
    static constexpr float PAGE_CHANGE_SECOND = 2;

    void Init();
    void ShowWindow(BattleCharaObj& actor); // may be called in every frame
    void Hide();

    bool IsMoving() const override { return scaling.IsRunning(); }

private:
    struct StatusRow {
        Ref<Object> obj;
        Ref<BattleStatusIcon> icon;
        Ref<Text> descText, percentText;
        DESCRIBE(StatusRow, (), obj, icon, descText, percentText)
    };

    void OnLateUpdate() override;
    void DescribeUnit(const BattleCharaObj& unit);
    void DescribeMonster(const BattleCharaObj& monster);
    void ShowStatuses();
    void ShowRow(const StatusRow& row, const BattleClass::BuffStatus* entry) const;
    void SetWindowPos();
    Task CoShowWindow();
    Task CoHide();
    Task CoAnim(Ref<BattleCharaObj> unit);

    Ref<Object> obj, room, noStatusText; // the window stays within the room
    Ref<Text> nameText, kindText, weakText;
    Ref<Image> elementJobImage;
    std::vector<StatusRow> rows;
    Color plainColor, gainColor, lossColor;

    Ref<BattleCharaObj> charaObj;
    TaskHandle scaling;
    bool isCoHide = false;
    size_t nowPageNum = 0;
    float iconChangeTime = 0;

    DESCRIBE(BattleSkillWindow, (HudPart), obj, room, nameText, kindText, weakText, noStatusText, elementJobImage, rows,
        plainColor, gainColor, lossColor)
};

} // namespace game
