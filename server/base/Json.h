// JSON for settings, tables, reply files and players. "//" comments are allowed; a bad text raises BadValue.
#pragma once

#include "server/base/Value.h"

#include <filesystem>
#include <iosfwd>

namespace server {

Value ParseJson(std::string text);

// The error names the file.
Value ReadJson(const std::filesystem::path& file);

// Byte strings are shown by their length only: they are keys.
std::string ToJson(const Value& value);

std::ostream& operator<<(std::ostream& stream, const Value& value);

} // namespace server
