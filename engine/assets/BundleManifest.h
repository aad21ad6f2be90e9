// The list of all bundles on the content host, each with the hash that tells its versions apart.
#pragma once

#include "engine/base/OrderedMap.h"

namespace engine {

using BundleHash = std::array<uint8_t, 16>;

class BundleManifest {
public:
    // One line a bundle: 32 hexadecimal digits, a blank, the name. Nothing if any line is otherwise.
    static std::optional<BundleManifest> Parse(std::string_view text);

    std::vector<std::string> Names() const;
    // All zero for a name that is not listed.
    BundleHash HashOf(const std::string& name) const;

private:
    OrderedMap<std::string, BundleHash> hashes;
};

} // namespace engine
