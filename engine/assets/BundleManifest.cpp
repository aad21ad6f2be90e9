/*
 * Turns the host's text list into a map from names to hashes, all or nothing, and answers lookups
 * from it.
 */
#include "engine/assets/BundleManifest.h"

#include "engine/format/Strings.h"
#include "engine/io/Encoding.h"

namespace engine {

std::optional<BundleManifest> BundleManifest::Parse(std::string_view text)
{
    constexpr size_t DIGITS = 2 * sizeof(BundleHash);
    BundleManifest manifest;
    for (const std::string& line : Lines(text)) {
        // DIGITS is 32, so a line needs 34 characters: the digits, the blank at index 32 and at
        // least one of the name. Later blanks belong to the name.
        if (line.size() < DIGITS + 2 || line[DIGITS] != ' ')
            return {};
        const std::optional<Bytes> digits = FromHex(line.substr(0, DIGITS));
        if (!digits)
            return {};
        // 32 digits give 16 bytes, which fill the hash exactly.
        BundleHash hash{};
        std::ranges::copy(*digits, hash.begin());
        if (!manifest.hashes.Add(line.substr(DIGITS + 1), hash))
            return {};
    }
    return manifest;
}

std::vector<std::string> BundleManifest::Names() const
{
    std::vector<std::string> names;
    for (const auto& [name, hash] : hashes)
        names.push_back(name);
    return names;
}

BundleHash BundleManifest::HashOf(const std::string& name) const
{
    const BundleHash* hash = hashes.Find(name);
    return hash ? *hash : BundleHash{};
}

} // namespace engine
