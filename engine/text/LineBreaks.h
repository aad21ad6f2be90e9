// Where a Japanese text may be broken: not before closing marks and small kana, not inside a Latin word or a number.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

namespace engine {

class LineBreaks {
public:
    LineBreaks();
    ~LineBreaks();

    // For each UTF-16 unit, and for the end, whether a line may start there.
    std::vector<uint8_t> Find(std::u16string_view text);

private:
    struct Rules;
    std::unique_ptr<Rules> rules;
};

} // namespace engine
