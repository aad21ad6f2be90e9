// The home page's button that shows whether the cloud ship is in port, under way or back. It counts the time down for
// as long as it is shown.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

class ExpeditionButton : public Component {
public:
    // An unknown status changes nothing.
    void Set(int status, int64_t endTime);

private:
    enum class Look { Idle, Away, Back };

    void Wear(Look look);
    Task CoUpdateExpeditionTime(int64_t endTime);

    Ref<Image> icon;
    std::vector<std::shared_ptr<Sprite>> sprites; // one for each look
    Ref<Object> badge, complete, limit;
    Ref<Text> limitText;
    TaskHandle timer;

    DESCRIBE(ExpeditionButton, (Component), icon, sprites, badge, complete, limit, limitText)
};

} // namespace game
