// Shows all stamps of one series, for a reward that is such a series.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Image;
class ScrollView;
class Text;
} // namespace engine

namespace game {

class StampDetailWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("StampDetailWindow");

    void Open(int seriesListId);

private:
    std::vector<Ref<Image>> listImage;

    Ref<Text> textTitle;
    Ref<ScrollView> scroll;
    Ref<Image> baseImage;

    DESCRIBE(StampDetailWindow, (UIWindowBase), textTitle, scroll, baseImage)
};

} // namespace game
