// A full-screen page of the Main scene. Its template is "Prefab/Page/<its SubPage>" and starts from "ui/Page".
// HelpInquiryForm is a small one to read first.
//
// `Main` calls, in this order: `Init` on every entry; `CoCheckExit`, `Exit` and `Dispose` on every leaving. A page may
// then be entered again from the cache. An override of `Init` or `Exit` may take frames, and calls its base when it is
// done: until then touches stay blocked, and a task of the page that raises leads to the error box. Only `obj` is
// hidden, so a page's tasks run on until they are stopped or the page is destroyed.
#pragma once

#include "engine/scene/Object.h"
#include "game/model/BasePageParam.h"

#include <any>

namespace game {

class MainManager;

class BasePage : public Component {
public:
    NESTED_ENUM(State, None, FinishInit, FinishExit, FinishDispose, PageLocked)

    // `param` is never null. Header, footer, title and music stand already, so the page may change them.
    virtual void Init(PageParam param);
    // The time to store a cookie. To refuse the change set `state` to PageLocked, and to FinishInit otherwise.
    virtual Task CoCheckExit(PageParam param);
    virtual void Exit(PageParam param);
    virtual void Dispose();
    // From whoever would have opened this page, had it not been on the screen.
    virtual void Function(std::any param) {}

    void UpperDestroy() { Destroy(upper); }

    Ref<MainManager> mainManager; // stands before the first Init
    State state = State::None;

protected:
    // The back button of "ui/Page", or the back key: one step back in the history, or home if there is none.
    virtual void OnClickBack();

    // `upper` hangs above header and footer from the one call, and must be back by the other before the page exits.
    void RaiseUpper();
    void LowerUpper();

    Ref<Object> obj;
    OptionalRef<Object> upper;

    DESCRIBE(BasePage, (Component), obj, upper, OnClickBack, UpperDestroy)
};

} // namespace game
