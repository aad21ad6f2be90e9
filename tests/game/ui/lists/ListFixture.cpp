/*
 * Spawns a scroll view around a list of the requested kind and reads back, as plain strings and
 * numbers, what its nodes are bound to and where they lie.
 */
#include "tests/game/ui/lists/ListFixture.h"

#include <fmt/ranges.h>

namespace game {

REGISTER(CountingRow)

void CountingRow::Init(int count)
{
    InfiniteScrollItemBase::Init(count);
    ++inits;
    FinishInit();
}

void CountingRow::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    ++updates;
    if (!heights.empty())
        Host().SetHeight(heights.at(count % heights.size()));
}

Object& ListFixture::MakeView(std::string_view kind, std::string_view list, std::string_view row, std::string_view view)
{
    // Numbered places are needed because the list's kind appears twice, in the opening and the
    // closing tag.
    constexpr auto XML = R"(
        <ScrollRectEx name="View" w="400" h="400" {3}>
            <{0} name="Content" left="0" top="0" w="400" h="400" pivot="0 1" {1}>
                <CountingRow name="Row" w="200" h="100" {2}/>
            </{0}>
            <ScrollBar name="VerticalBar" from="ui/ScrollBar"/>
            <Object name="Empty" active="false"/>
        </ScrollRectEx>)";
    return SpawnXml(fmt::format(XML, kind, list, row, view), &Ui());
}

std::string ListFixture::Indices(const RecyclingList& list)
{
    std::vector<std::string> indices;
    for (const auto& node : list.ItemList())
        indices.push_back(node->Host().IsActive() ? std::to_string(node->itemIndex) : "-");
    return fmt::format("{}", fmt::join(indices, " "));
}

float ListFixture::TopOf(const RecyclingList& list, int place)
{
    // Upwards is positive, so a top edge at -400 is turned into 400. Rounding removes small float
    // errors, which lets tests compare exactly.
    return std::round(-list.ItemList().at(place)->Host().RectIn(list.Host()).Max().y);
}

int ListFixture::TakeUpdates(const RecyclingList& list)
{
    int updates = 0;
    // Reading also sets the counters to zero, so a call tells the updates since the one before.
    for (const auto& node : list.ItemList())
        updates += std::exchange(node->At<CountingRow>().updates, 0);
    return updates;
}

} // namespace game
