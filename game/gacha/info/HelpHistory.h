// The page HelpHistory: the units that the player has drawn, in the server's order. One that the tables lack is left
// out.
#pragma once

#include "game/data/kinds/RarityParam.h"
#include "game/help/pages/HelpPage.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

class InfiniteContent;

struct GachaHistoryData {
    int64_t time = 0;
    std::string unit_name;
    RarityParam::Rarity rarity{};
    std::string gacha_name;
};

class HelpHistory : public HelpPage {
public:
    static constexpr size_t NODE_COUNT_MAX = 100;

    std::vector<GachaHistoryData> dataList;

private:
    Task CoFill() override;

    Ref<InfiniteContent> content;

    DESCRIBE(HelpHistory, (HelpPage), content)
};

class MainGachaHistoryNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    Ref<Text> gachaName, unitName, time;
    Ref<Image> rarityIcon;

    DESCRIBE(MainGachaHistoryNode, (InfiniteScrollItemBase), gachaName, unitName, time, rarityIcon)
};

} // namespace game
