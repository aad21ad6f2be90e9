// Where a Japanese text may be broken: not before closing marks and small kana, not inside a Latin word or a number,
// and best between phrases, so that a word stays whole and keeps its particle.
#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace engine {

enum class LineBreak : uint8_t { Forbidden, Allowed, BetweenPhrases };

class LineBreaks {
public:
    LineBreaks();
    ~LineBreaks();

    // For each UTF-16 unit, and for the end, how well a line starts there.
    std::vector<LineBreak> Find(std::u16string_view text);

private:
    class Rules;
    std::unique_ptr<Rules> characters, phrases;
};

} // namespace engine
