// A list of what is new, in a scroll window: "Prefab/Main/Common/WhatsNewWindow". It holds one fixed entry for each
// type, whatever the player's state, and a tap on any closes the window.
#pragma once

#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Text;
}

namespace game {

class InfiniteContent;
class ScrollWindow;

struct WhatsNewParam {
    NESTED_ENUM(
        WhatsNewType, Notice, present, GuildSolicitation, MoreFollower, GoSearch, EventInfo, LetSusumeyoQuest, Max)

    std::string description;
    WhatsNewType type = WhatsNewType::Notice;
};

class MainWhatsNewListView : public Component {
public:
    void InitMainWhatsNewData();
    void InvocationWhatsNew(WhatsNewParam::WhatsNewType type);

    std::vector<WhatsNewParam> listWhatsNew;

private:
    void OnEnable() override;

    Ref<InfiniteContent> infiniteContent;
    Ref<ScrollWindow> scrollWindow;

    DESCRIBE(MainWhatsNewListView, (Component), infiniteContent, scrollWindow)
};

class MainWhatsNewListPanel : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    void onClickButtonWhatsNew();

    Ref<MainWhatsNewListView> listViewMainWhatsNew;
    Ref<Text> textWhatsNew;
    WhatsNewParam whatsNewParam;

    DESCRIBE(MainWhatsNewListPanel, (InfiniteScrollItemBase), listViewMainWhatsNew, textWhatsNew, onClickButtonWhatsNew)
};

} // namespace game
