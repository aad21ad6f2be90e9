// The help: categories hold topics, a topic is the pages that share a page_title; and the frequent questions.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct HelpCategoryData : Record<HelpCategoryData> {
    int id = 0;
    std::string title;
    int order = 0;
    bool is_draw = true; // listed on the help page

    void Declare(Columns& columns);
};

struct HelpData : Record<HelpData> {
    int id = 0;
    int category_id = 0;
    std::string page_title;
    int drawing_order = 0;
    int page = 0; // within the topic, from 1
    std::string title;
    std::string banner1;
    std::string banner2;
    std::string text1;
    std::string text2;
    int platform = 0; // 0: shown on every platform

    // Those that are not empty.
    std::vector<std::string> GetTextsName() const;
    std::vector<std::string> GetBannersName() const;
    int GetTextsNum() const { return static_cast<int>(GetTextsName().size()); }
    int GetBannerNum() const { return static_cast<int>(GetBannersName().size()); }

    // Whether both belong to one topic. A page without a page_title belongs to none.
    bool Equals(const HelpData& other) const { return !page_title.empty() && page_title == other.page_title; }

    // The one page that is shown when an opening finds none.
    static std::vector<HelpData> Error();
    void Declare(Columns& columns);
};

struct FAQData : Record<FAQData> {
    int id = 0;
    std::string title;
    std::string description;

    void Declare(Columns& columns);
};

} // namespace game
