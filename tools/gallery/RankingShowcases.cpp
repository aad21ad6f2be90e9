// A list that is fetched a block at a time.
#include "engine/scene/Resources.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/lists/SplitLoadScrollBase.h"
#include "game/ui/widgets/MyNumber.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;
using ScrollSetType = SplitLoadScrollBase::ScrollSetType;

// Together 100 rows, the ranks 1 to 100.
constexpr int BLOCKS = 5, ROWS_PER_BLOCK = 20;
constexpr int BEST_SCORE = 1'284'600;
constexpr float SECONDS_TO_FETCH = 0.4f;
constexpr std::array PLAYERS = {"ルミナ", "くじら番", "こもれび", "夕凪", "もこもこ隊長", "ほしひろい", "アカリ"};
// Best first, as the index is the rank less one.
constexpr std::array MEDALS = {"ui/medal-ssr", "ui/medal-sr", "ui/medal-r"};

// Stands for the page and its server.
class Ranking : public Component {
public:
    // Blocks count from 0: number 2 gives the first rank 41 and the text "41位 〜 60位". firstRank is
    // set before the item count, because the rows work out their ranks from it.
    void ShowBlock(int number)
    {
        firstRank = number * ROWS_PER_BLOCK + 1;
        At<Text>("Range").text = fmt::format("{}位 〜 {}位", firstRank, firstRank + ROWS_PER_BLOCK - 1);
        At<InfiniteContent>("Content").SetItemCount(ROWS_PER_BLOCK);
    }

    Task CoFetch(ScrollSetType from)
    {
        // The division recovers the block, since firstRank is always a multiple of 20 plus one: 41
        // / 20 is 2. TOP leads to block 3, anything else to block 1.
        const int number = firstRank / ROWS_PER_BLOCK + (from == ScrollSetType::TOP ? 1 : -1);
        // Beyond the first or last block nothing changes, and loadNet has not been touched yet.
        if (number < 0 || number >= BLOCKS)
            co_return;
        // Stays true for the whole wait and until the new block is in place and scrolled to its
        // position.
        At<SplitLoadScrollBase>().loadNet = true;
        co_await Seconds(SECONDS_TO_FETCH);
        ShowBlock(number);
        At<SplitLoadScrollBase>().SetScrollPosition(from);
        At<SplitLoadScrollBase>().loadNet = false;
    }

    // Changed only by ShowBlock; the rows read it through FindAbove.
    int firstRank = 1;
};

class RankingRow : public InfiniteScrollItemBase {
    void UpdateItem(int count) override
    {
        // A row may be asked for an index outside the block; it then hides and returns before any
        // lookup.
        Host().SetActive(count >= 0 && count < ROWS_PER_BLOCK);
        if (!Host().IsActive())
            return;
        const int rank = Host().FindAbove<Ranking>()->firstRank + count;
        At<MyNumber>("Rank").Set(rank);
        // The seven names repeat, so rank 8 has the first one again.
        At<Text>("Label").text = PLAYERS[(rank - 1) % PLAYERS.size()];
        // Falls with the rank: rank 1 gets 1284600 and rank 9 gets half of it, 642300. The
        // product, 10276800, fits an int.
        At<MyNumber>("Score").Set(BEST_SCORE * 8 / (rank + 7));

        const bool hasMedal = rank <= std::ssize(MEDALS);
        At("Medal").SetActive(hasMedal);
        if (hasMedal)
            At<Image>("Medal").sprite = Resources::Load<Sprite>(MEDALS[rank - 1]);
    }
};

REGISTER(RankingRow)

const Showcase ranking("Sample/Ranking", [](Object& root) {
    // The page component and the row's component must be there before ShowBlock asks for items, as
    // each visible row looks for a Ranking above it.
    Ranking& page = root.Add<Ranking>();
    root.At("Row").Add<RankingRow>();
    root.At<SplitLoadScrollBase>().onScrollLoad.Add([&page](ScrollSetType from) { page.Run(page.CoFetch(from)); });
    page.ShowBlock(0);
});

} // namespace
} // namespace gallery
