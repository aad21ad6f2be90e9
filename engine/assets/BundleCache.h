// The bundle files on disk, one version of each. Names come from the host, so a file's name is only derived from one.
// Nothing here looks into a file. Main thread only.
#pragma once

#include "engine/assets/BundleManifest.h"
#include "engine/base/Bytes.h"

namespace engine::BundleCache {

bool IsReady();
std::optional<Bytes> Read(const std::string& name, const BundleHash& hash);
std::optional<std::string> Find(const std::string& name, const BundleHash& hash); // the file's path, if it is there
// Takes the place of any other version. Raises when the file cannot be written.
void Store(const std::string& name, const BundleHash& hash, ByteView file);
void Remove(const std::string& name);
bool Clear();

} // namespace engine::BundleCache
