// Regular expressions with back-references and Unicode classes.
//
// A bad pattern raises when it is made. A search that runs away is stopped after some milliseconds and raises too.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

class Regex {
public:
    enum class Case { Exact, Ignore };

    struct Match {
        int index = 0; // in UTF-16 units
        int length = 0;
        std::vector<std::string> groups; // the whole match first; "" for a group that took no part
    };

    explicit Regex(std::string_view pattern, Case letters = Case::Exact);

    bool IsMatch(std::string_view text) const; // anywhere in the text
    std::optional<Match> Find(std::string_view text) const;
    std::vector<Match> FindAll(std::string_view text) const;
    std::string Replace(std::string_view text, std::string_view replacement) const; // every match; "$1" is a group

private:
    struct Compiled;
    std::shared_ptr<const Compiled> compiled;
};

} // namespace engine
