// The home page's carousel of banners. It turns by itself, and a tap leads to the banner's page or notice.
// An id that the tables lack is a data error.
#pragma once

#include "engine/scene/Component.h"
#include "game/model/BasePageParam.h"
#include "game/net/messages/home/HomeMessages.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class Texture;
}

namespace game {

class InfiniteContent;
class InfoWindow;
class MainManager;
class MultiPageInfoIcon;
class SnapScrollRectEx;

class EventBanner : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("EventBanner");

    struct Param {
        int id = 0;
        int sub_id = -1;
        SubPage transPage{}; // Empty: the notice
        int notice_id = -1;
    };

    // `callback` comes when all pictures are there.
    void Init(const SharedList<ReceiveMainMypage::BannerParam>& banners, Callback<bool> callback, MainManager& manager,
        Ref<InfoWindow> notices);
    bool IsInit() const { return isInit; }
    const std::vector<Param>& ListBanner() const { return listBanner; }

    void invokeTapBanner(Param banner);

    std::map<int, std::shared_ptr<Texture>> textureBanners; // by id

private:
    void OnUpdate() override;
    void OnChangePage(int page);
    void ResetTime() { timeAutoScroll = timeAutoScrollInterval; }
    void PlaySEArrowButton();

    void Rebuild(Callback<bool> callback);
    Task CoInit(Callback<bool> callback);
    void OpenNotice(int noticeId);
    FadeType PrepareTarget(const Param& banner);

    Ref<Object> obj;
    Ref<SnapScrollRectEx> scrollSnap;
    Ref<InfiniteContent> content;
    Ref<MultiPageInfoIcon> multiiconPage;
    Ref<MainManager> mainManager;
    Ref<InfoWindow> infoWindow;
    std::vector<Param> listBanner;
    float timeAutoScrollInterval = 5, timeAutoScroll = 0;
    bool isInit = false;
    TaskHandle loading;

    DESCRIBE(EventBanner, (Component), obj, scrollSnap, content, multiiconPage, timeAutoScrollInterval, OnChangePage,
        PlaySEArrowButton)
};

} // namespace game
