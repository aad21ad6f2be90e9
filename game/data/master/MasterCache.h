// The master data as the device keeps it: a file for each workbook and one for the version, with name and content
// encrypted. The files carry no check of their own; every load compares them with the server's digests.
#pragma once

#include "engine/base/Bytes.h"

#include <optional>
#include <string>

namespace game::MasterCache {

// Raises on failure; the older file then stays.
void Save(const std::string& name, engine::ByteView content);
// Nothing when the file is missing or does not decrypt.
std::optional<engine::Bytes> LoadBytes(const std::string& name);

void SaveVersion(int64_t version);
int64_t LoadVersion(); // 0 when there is none
void DeleteVersion();

std::string PathOf(const std::string& name);

} // namespace game::MasterCache
