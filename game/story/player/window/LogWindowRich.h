// The backlog: every line of the story so far, over its darkened background. It opens on the newest lines.
#pragma once

#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {
class InfiniteContent;
class TextController;
} // namespace game

namespace game::adv {

struct LogData {
    std::string talker, message;
};

class LogWindowRich : public Component {
public:
    static constexpr int DISPLAY_LOG_MAX = 4;
    static constexpr float SCROLL_DISTANCE = 218; // from row to row

    void SetLog(LogData data) { objQueue.push_back(std::move(data)); }
    const std::vector<LogData>& Entries() const { return objQueue; }
    void Open(std::shared_ptr<Sprite> bgtex);

private:
    void OnClosed();

    Ref<Object> obj;
    Ref<Image> backdrop;
    Ref<InfiniteContent> scroll;
    std::vector<LogData> objQueue;

    DESCRIBE(LogWindowRich, (Component), obj, backdrop, scroll, OnClosed)
};

class LogWindowRichNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    Ref<engine::Text> talker;
    Ref<TextController> massage;

    DESCRIBE(LogWindowRichNode, (InfiniteScrollItemBase), talker, massage)
};

} // namespace game::adv
