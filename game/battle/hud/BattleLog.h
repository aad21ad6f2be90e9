// The banner that announces what happens, one thing after the other, and faster while three or more are waiting.
#pragma once

#include "game/battle/hud/HudPart.h"

#include <deque>

namespace engine {
class Animator;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class BattleLog : public HudPart {
public:
    enum class Priority { Low, High }; // has no say in the order

    // An actor's cut-in picture stands beside the two lines. Both are shown as they are, without markup.
    void Add(BattleCharaObj* charaObj, std::string name, std::string msg, Priority priority = Priority::High);
    void Clear();

private:
    struct Log {
        Ref<BattleCharaObj> charaObj;
        std::string name, msg;
    };

    Task CoAnnounce();
    void Set(const Log& log);

    Ref<Animator> banner;
    Ref<Object> monster;
    Ref<TextureImage> monsterImage;
    Ref<Text> nameText, text;
    float aboveBossPanel = 0; // by how much the banner makes way, to hide neither the panel nor the boss
    std::deque<Log> logList; // the first is on show
    TaskHandle announcing;

    DESCRIBE(BattleLog, (HudPart), aboveBossPanel, banner, monster, monsterImage, nameText, text)
};

} // namespace game
