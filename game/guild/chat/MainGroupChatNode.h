// The row of one message: a system line, a text or a stamp, perhaps under a date. It is as high as what it shows, and
// shows no more of a text than a player could have typed.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/model/social/ChatParam.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class MainManager;
class PartySlot;

class MainGroupChatNode : public Component {
public:
    // Lays the message out without its pictures, and answers its height.
    float Arrange(const ChatParam& message);
    void SetParam(MainManager& manager, const ChatParam& message, Callback<const ChatParam&> onTap);

private:
    void OnClick_Node();

    ChatParam chatParam;
    Callback<const ChatParam&> onClick;

    Ref<Object> dateTimeObject, systemChatObj, chatObject, textFlameObj;
    Ref<Text> dateTimeText, systemText, chatNameText, chatTimeText, messageText;
    Ref<Image> stampImage;
    Ref<PartySlot> icon;
    float maxTextWidth = 0;

    DESCRIBE(MainGroupChatNode, (Component), dateTimeObject, systemChatObj, chatObject, textFlameObj, dateTimeText,
        systemText, chatNameText, chatTimeText, messageText, stampImage, icon, maxTextWidth, OnClick_Node)
};

} // namespace game
