// The topics of the help: a heading for each category, of which one at a time folds open. A topic opens the help window
// on its first page, from where all the others can be reached.
#pragma once

#include "game/help/pages/HelpPage.h"

namespace engine {
class ScrollView;
}

namespace game {

class HelpWindow;
struct HelpCategoryData;

class MainHelpDetail : public HelpPage {
public:
    void Dispose() override;

private:
    Task CoFill() override;
    void AddBlock(const HelpCategoryData& category);
    void UpdateArea(size_t tapped);

    std::vector<Ref<Object>> blocks;
    Ref<HelpWindow> helpWindow;

    Ref<ScrollView> scrollRect;
    Ref<Object> nodeBase;
    Ref<ButtonEx> buttonNodeBase;

    DESCRIBE(MainHelpDetail, (HelpPage), scrollRect, nodeBase, buttonNodeBase)
};

} // namespace game
