// Opens in place of every page that is not built yet (UnbuiltPages.h). It is also the page to read first, together with
// its template "Prefab/Page/StillToCome": sliding in and out and the back button come with its bases.
// ExampleListPage goes on from here, with a list, a parameter and a cookie.
#pragma once

#include "game/ui/framework/BasePageStagind.h"

namespace game {

class StillToComePage : public BasePageStagind {
public:
    void Init(PageParam param) override;

    DESCRIBE(StillToComePage, (BasePageStagind))
};

} // namespace game
