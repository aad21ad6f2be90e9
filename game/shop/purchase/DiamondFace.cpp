/*
 * Writes a pack's title, price and diamond counts into its texts, and picks the picture and the
 * limit mark to show.
 */
#include "game/shop/purchase/DiamondFace.h"

#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/shop/purchase/DiamondParam.h"

namespace game {

REGISTER(DiamondFace)

void DiamondFace::Set(const DiamondParam& pack, std::string title, bool isLimited)
{
    diaContentText->text = std::move(title);
    diaPriceText->text = fmt::format("¥{}", pack.price);
    diaPayNumText->text = fmt::format("有償 {}個", pack.diamond);
    diaFreeNumText->text = pack.freeDiamond >= 1 ? fmt::format("+ 無償 {}個", pack.freeDiamond) : "";

    const int count = static_cast<int>(heaps.size());
    // One heap shows at most. Numbers count from 1 and are clamped: of 5 heaps, 0 shows the first
    // and 9 the fifth. With no heaps the loop never reaches clamp, whose bounds would be reversed.
    for (int number = 1; number <= count; ++number)
        heaps[number - 1]->SetActive(number == std::clamp(pack.imageNum, 1, count));

    limit->SetActive(isLimited);
    diaBandText->text = fmt::format("{}回限定", pack.maxStockNum);
    diaRemainingText->text = fmt::format("{}/{}", pack.stockNum, pack.maxStockNum);
}

} // namespace game
