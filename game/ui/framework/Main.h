// Runs the Main scene: it shows one page at a time, keeps the way back and the pages left last, and leaves for other
// scenes. Pages reach it as `mainManager->main`.
//
// A change of page blocks touches from the request until the new page has finished its `Init`. There is no queue: a
// request during a change or on the way to the title, for the page on the screen or for no page at all is dropped
// without a word. A page that cannot be made, or whose loading or leaving raises, ends in the error box and the title.
#pragma once

#include "game/model/BasePageParam.h"
#include "game/model/MainSceneData.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/PageHistory.h"
#include "game/ui/framework/QuestStartData.h"

namespace engine {
class Camera;
}

namespace game {

class AtlasAccessor;
class BasePage;
class Fade;
class MainBgManager;
struct FrameInfoReply;
struct MainConst;

class Main : public Component {
public:
    enum class HistoryType { None, Add, Remove };
    using History = std::vector<SubPage>; // oldest first

    static constexpr auto GUERRILLA_BGM = "Guerrilla";
    static constexpr size_t CACHE_PAGE_COUNT = 4;

    // `param` goes to the new page and `exitParam` to the old one; either may be null. With `connectMypage` the values
    // of header and footer are fetched on the way.
    void SetPage(SubPage id, PageParam param = {}, FadeType fadeType = FadeType::None,
        HistoryType historyType = HistoryType::Add, bool connectMypage = false);
    void SetPage(SubPage id, PageParam param, PageParam exitParam, FadeType fadeType,
        HistoryType historyType = HistoryType::Add, bool connectMypage = false);
    // One step back, if there is one.
    void SetPageBefore(FadeType fadeType = FadeType::None);
    void SetPageBefore(PageParam param, PageParam exitParam, FadeType fadeType);
    bool IsChangePage(SubPage id) const; // a request would be accepted

    SubPage GetCurrentPageId() const { return currentPageId; }
    BasePage* GetCurrentPage() const; // or null
    void CallFunction(std::any param = {}); // on the page that is on the screen

    const History& GetHistory() const { return Past().pages; }
    bool IsSetPageBefore() const { return !GetHistory().empty(); }
    SubPage GetBeforeHistory() const; // Empty without one
    void AddHistory(SubPage id) { Past().Add(id); }
    void ClearHistory(SubPage id) { Past().CutAt(id); } // its first entry, and all later ones

    // What pages remember across changes of page and scene. MainSceneData.h tells how to declare a cookie.
    static MainSceneData& Cookie();
    template <class T>
    static void SetCookie(T cookie)
    {
        EditCookie<T>() = std::move(cookie);
    }
    template <class T>
    static T* GetCookie() // or null
    {
        return Cookie().Find<T>();
    }
    template <class T>
    static T& EditCookie() // made if need be
    {
        return Cookie().FindOrAdd<T>();
    }
    template <class T>
    static void RemoveCookie()
    {
        Cookie().Remove<T>();
    }

    void ShowFrame(bool header, bool footer); // moves them in or out

    void SetGuerrillaUnionFlag(bool flag) { guerrillaUnionFlag = flag; }
    std::string GetBgmMypage() const { return guerrillaUnionFlag ? GUERRILLA_BGM : "Mypage"; }

    // Leaving the scene (MainScenes.cpp). Only the first request counts, and it ends a change of page.
    void ChangeScene(std::string sceneName, bool isTips);
    void ChangeSceneAdv(std::string scenarioKey, std::string returnSceneName, SubPage beginPage, bool isTips);
    void ChangeSceneBattle(const QuestStartData& startData);
    void ChangeSceneAdvBattle(const QuestStartData& startData, std::string scenarioKey);
    void ChangeSceneUnionBattle(const QuestStartData& startData, int64_t sessionId, bool isHost);
    void ChangeSceneRaidBattle(
        const QuestStartData& startData, int64_t bossUniqueId, int bossLv, int bossDataId, SubPage pageAfter);
    void ChangeSceneLabyrinthBattle(const QuestStartData& startData, int iconId, int battleLimitSec);
    TaskOf<bool> CoEndMain(); // tells whether the scene may now be left

    // The start of each visit (MainStartUp.cpp).
    Task CoInit();
    Task CoServerHeaderFooter();
    // Gives the model and the footer's badges what a reply says of them.
    void ApplyFrameInfo(const FrameInfoReply& reply);

    // Logs in again and starts the scene anew (MainTutorial.cpp).
    void TutorialEnd();

    bool IsMoving() const override { return isChange; }
    bool IsCovered() const; // by a fade, so that a motion of the pages would only make the player wait

    Ref<MainManager> mainManager;
    Ref<MainBgManager> bgManager;
    Ref<AtlasAccessor> atlasAccessor;
    Ref<Fade> fadePage; // over the pages, under header and footer
    Ref<Object> pageLower; // holds the pages
    Ref<Object> pageUpper, pageUpperShare; // above header and footer, for pop-ups
    Ref<Object> object3d; // for the models that pages show
    Ref<Camera> pageCamera;

private:
    struct Change {
        SubPage id;
        PageParam initParam, exitParam;
        FadeType fadeType;
        HistoryType historyType;
        bool connectMypage;
    };

    static PageHistory& Past() { return EditCookie<PageHistory>(); }

    void Request(Change change, PageState pageState);
    Task CoChangePage(Change change);
    TaskOf<bool> CoMayLeave(PageParam exitParam);
    Task CoReplacePage(Change change);
    Task CoFadeOut(FadeType fadeType);
    Task CoLeavePage(PageParam exitParam);
    void CacheLeftPage(bool clears);
    void DestroyPage(SubPage id);
    void UpdateHistory(HistoryType historyType, bool clears);
    TaskOf<Ref<BasePage>> CoPreparePage(SubPage id);
    void DressFrame(const MainConst& row);
    void EndChange();

    void StopEntry();
    Task CoChangeScene(std::string sceneName, bool isTips);
    Task CoChangeSceneAdv(std::string scenarioKey, std::string returnSceneName, SubPage beginPage, bool isTips);
    void LeaveForBattleWithoutItemQuest();

    Task CoSetBackground();
    TaskOf<bool> CoResumeBattle();
    Task CoOpenFirstPage();

    Task CoPrepareTutorialObjects();
    Task CoTutorial();
    Task CoTutorialUserName();
    Task CoTutorialMovie();
    Task CoTutorialTelop();
    Task CoTutorialEnd();

    std::map<SubPage, Ref<BasePage>> pages; // the one on the screen, and those of `cacheList`
    std::vector<SubPage> cacheList; // least recently left first
    SubPage currentPageId = SubPage::Empty;
    TaskHandle pageChange;
    bool isChange = false, isChangeScene = false;
    bool isExiting = false; // the page on the screen has had its Exit, and not yet its Dispose
    bool firstPageFlag = false; // the loading tips still cover the scene
    bool guerrillaUnionFlag = false;

    DESCRIBE(Main, (Component), mainManager, bgManager, atlasAccessor, fadePage, pageLower, pageUpper, pageUpperShare,
        object3d, pageCamera)
};

} // namespace game
