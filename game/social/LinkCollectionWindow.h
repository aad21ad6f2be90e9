// The menu's banners that lead to the game's sites.
#pragma once

#include "game/data/records/app/LinkCollectionData.h"
#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
// Declares a window that owns a copy of the link records for as long as its list draws from them,
// and that hands the callback given at opening to Close.
class ScrollView;
} // namespace engine

namespace game {

class RecordList;

class LinkCollectionWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("LinkCollectionWindow");

    void Open(Callback<> onClosed);
    void OnClickClose() override { Close(onComplete); }

private:
    void FitToBanners();
    static void OnClickBanner(const LinkCollectionData& link);

    // Its list refers to this vector, so change it in place and refresh the list afterwards.
    std::vector<LinkCollectionData> dataList;
    Callback<> onComplete;

    Ref<RecordList> list;
    Ref<ScrollView> scroll;

    DESCRIBE(LinkCollectionWindow, (UIWindowBase), list, scroll)
};

} // namespace game
