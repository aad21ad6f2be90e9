/*
 * Fills the developer's echo request with fixed values and prints the reply as text, so that what
 * came back can be held against what went out. SetTestData and ToString both work on the
 * RepeatValues fields that request and reply inherit, so a new field needs a line in each.
 */
#include "game/net/messages/sample/RepeatMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendRepeat>("/sample/repeat"),
};

// Ends in a newline of its own, so ToString puts no separator between the records of
// tempClassList.
std::string Line(const RepeatValues::TempClass& record)
{
    return fmt::format("tempClass.int={},tempClass.str={}\n", record.tempInt, record.tempStr);
}

// The last element gets a comma too: {"A", "B"} becomes `A,B,`, and an empty list gives an empty
// text.
template <class List>
std::string EachWithComma(const List& list)
{
    std::string text;
    for (const auto& element : list)
        text += fmt::format("{},", element);
    return text;
}

} // namespace

std::string ReceiveRepeat::ToString() const
{
    std::string text = fmt::format("ReceiveRepeat\ni={}\nf={}\nd={}\nb={}\ns={}\n", i, f, d, b ? "True" : "False", s);
    text += fmt::format("nums=[{}]\nlist=[{}]\n", EachWithComma(nums), EachWithComma(list));
    text += Line(tempClass) + "tempClassList=[";
    for (const TempClass& record : tempClassList)
        text += Line(record);
    return text + "]\n";
}

void SendRepeat::SetTestData()
{
    i = 1;
    f = 1.23456f;
    d = 123456789.01234;
    b = true;
    s = "test";
    nums = {0, 1, 2, 3};
    list = {"A", "B"};
    tempClass = {11111111, "tempStr"};
    tempClassList = {{222222, "_temp1.tempStr"}, {333333, "_temp2.tempStr"}};
}

} // namespace game
