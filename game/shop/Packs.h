// What the shop's list, its window and the home page know of packs beyond their rows.
#pragma once

#include "game/assets/PictureAddress.h"

namespace game {

struct LimitedShopData;
struct PurchaseProductData;

constexpr auto START_DASH_NAME = "スタートダッシュセット";

// The words for one of the daily packs, which are known by their names.
struct DailyPackTexts {
    std::string_view name;
    std::string_view brief, briefBreakDown; // in the list
    std::string_view description, breakDown, total; // in the window
    std::string_view bought;
};

DailyPackTexts DailyPackTextsOf(std::string_view name); // all empty for any other pack
PictureAddress BannerOf(const LimitedShopData& pack);
// The store's product that sells it, the last of several; or null.
const PurchaseProductData* StoreProductOf(int packId);

} // namespace game
