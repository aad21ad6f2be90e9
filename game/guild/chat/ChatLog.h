// The last hundred messages of a chat, on the content of a scroll view. Each is measured once, when it comes, and only
// those in view have a row. What the player is reading stays in place when older ones go.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/model/social/ChatParam.h"

#include <deque>

namespace engine {
class ScrollView;
} // namespace engine

namespace game {

class MainGroupChatNode;
class MainManager;

class ChatLog : public Component {
public:
    static constexpr size_t MAX_NODE_NUM = 100;

    // Empties it. Only other players' messages can be tapped.
    void Init(MainManager& manager, Callback<const ChatParam&> onTap);
    void Add(ChatParam message);
    void RemoveAllOf(int64_t userId);
    void ScrollToBottom();

    size_t Count() const { return entries.size(); }
    const ChatParam& Message(size_t index) const { return entries.at(index).message; }
    static bool IsOwn(const ChatParam& message);

private:
    struct Entry {
        ChatParam message;
        std::optional<float> height;
        Ref<MainGroupChatNode> node; // while in view
    };

    void OnLateUpdate() override;
    void Measure();
    void PlaceNodes();
    MainGroupChatNode& SpareNode(const ChatParam& message);
    void Retire(Entry& entry);
    void MarkNewDay(ChatParam& message);

    Ref<MainManager> mainManager;
    Callback<const ChatParam&> onTapOther;
    std::deque<Entry> entries;
    std::array<std::vector<Ref<MainGroupChatNode>>, 2> spareNodes; // of others, and own ones
    std::tuple<int, int, int> lastTime{}; // the day of the last date line
    float heightGone = 0; // of the messages dropped since the last frame
    bool hasChanged = false, wantsBottom = false;

    Ref<ScrollView> scroll;
    Ref<MainGroupChatNode> chatNode, ownChatNode; // the templates

    DESCRIBE(ChatLog, (Component), scroll, chatNode, ownChatNode)
};

} // namespace game
