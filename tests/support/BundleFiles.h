// Bundles made in a test, and a content host that offers them.
#pragma once

#include "engine/base/Bytes.h"

namespace server {
class Server;
}

namespace test {

// File names and contents, in order.
using BundleEntries = std::vector<std::pair<std::string, std::string>>;

std::string BundleFile(const BundleEntries& entries);

// Publishes the files, given by their full names, with a manifest and checksums. Answers the address of the set, as
// the bundle manager takes it.
std::string PublishBundleSet(server::Server& server, const std::map<std::string, std::string>& files);
// Replaces one file of that set and leaves the lists as they are.
void PublishBundle(server::Server& server, const std::string& name, const std::string& file);

} // namespace test
