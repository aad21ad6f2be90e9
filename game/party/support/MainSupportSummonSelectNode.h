// One offer on the page SupportSummonSelect. A tap takes it, and a long press shows the summon.
#pragma once

#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Text;
}

namespace game {

class CharaIcon;
class MainSupportSummonSelect;

class MainSupportSummonSelectNode : public InfiniteScrollItemBase {
public:
    // A login that lies ahead of the device's clock was just now.
    static std::string LastLoginTimeToString(int64_t lastLogin);

    void UpdateItem(int count) override;

private:
    MainSupportSummonSelect& Page() const;
    void GotoNextPage();
    void OpenDetailWindow();

    Ref<Object> root, groupMark, friendMark;
    Ref<Text> userName, summonName, description, lastLoginTime;
    Ref<CharaIcon> iconChara;

    DESCRIBE(MainSupportSummonSelectNode, (InfiniteScrollItemBase), root, groupMark, friendMark, userName, summonName,
        description, lastLoginTime, GotoNextPage, OpenDetailWindow)
};

} // namespace game
