/*
 * Maps the categories, pages and questions of the help to their columns, and gathers the numbered
 * texts and banners of a page into lists. A place in such a list is not the column's number: with
 * text1 empty, text2 comes first.
 */
#include "game/data/records/app/HelpData.h"

#include "game/data/master/Columns.h"

namespace game {
namespace {

std::vector<std::string> WithoutEmpty(std::vector<std::string> texts)
{
    std::erase(texts, "");
    return texts;
}

} // namespace

void HelpCategoryData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Text("title", title);
    columns.Optional("order", order);
    // Without the column a category stays listed, as is_draw starts as true. With it, only 1 lists
    // the category, and an empty cell hides it.
    columns.Optional("is_draw", IsOne{is_draw});
}

void HelpData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Lenient("category_id", category_id);
    columns.Text("page_title", page_title);
    columns.Optional("drawing_order", drawing_order);
    columns.Lenient("page", page);
    columns.Text("title", title);
    columns.Text("banner1", banner1);
    columns.Text("banner2", banner2);
    columns.Text("text1", text1);
    columns.Text("text2", text2);
    columns.Optional("platform", platform);
}

std::vector<std::string> HelpData::GetTextsName() const
{
    return WithoutEmpty({text1, text2});
}

std::vector<std::string> HelpData::GetBannersName() const
{
    return WithoutEmpty({banner1, banner2});
}

std::vector<HelpData> HelpData::Error()
{
    // The page_title stays empty, so Equals never joins this page to a topic.
    return {HelpData{.title = "エラー", .text1 = "ヘルプデータがありません\n引数が間違っている可能性があります"}};
}

void FAQData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Text("title", title);
    columns.Text("description", description);
}

} // namespace game
