// Everyday work on UTF-8 texts. Nothing here depends on the phone's region.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Empty pieces are kept: "a,,b" has three, "" has one.
std::vector<std::string> Split(std::string_view text, std::string_view separator);
std::vector<std::string> Split(std::string_view text, char separator);
// Without their ends, "\n" or "\r\n". A last line needs none, and "" has no line.
std::vector<std::string> Lines(std::string_view text);
std::string Join(const std::vector<std::string>& pieces, std::string_view separator);

// White space is Unicode's, the wide blank included.
std::string_view Trim(std::string_view text);
std::string_view TrimStart(std::string_view text);
std::string_view TrimEnd(std::string_view text);

std::string Replace(std::string_view text, std::string_view from, std::string_view to); // every occurrence
bool Contains(std::string_view text, std::string_view part);

// These three know the letters of ASCII only.
std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);
bool EqualsIgnoreCase(std::string_view first, std::string_view second);

} // namespace engine
