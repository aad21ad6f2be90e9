// Web addresses and percent escapes.
#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace engine {

// Escapes all but letters, digits and "-_.~".
std::string PercentEncode(std::string_view text);
// A "%" without two hexadecimal digits stays as it is.
std::string PercentDecode(std::string_view text);
// The same with "+" for a blank, as forms and queries have it.
std::string FormEncode(std::string_view text);
std::string FormDecode(std::string_view text);

using FormFields = std::vector<std::pair<std::string, std::string>>;
std::string JoinQuery(const FormFields& fields);
FormFields SplitQuery(std::string_view query);

// scheme://host:port/path?query#fragment, with its escapes left as they are. A name and password before the host are
// left out.
struct Url {
    std::string scheme; // in small letters
    std::string host;
    int port = 0; // 0: the scheme's own
    std::string path;
    std::string query;
    std::string fragment;

    static std::optional<Url> Parse(std::string_view address);
    static std::string WithoutPassword(std::string_view address); // for the log
    std::string ToString() const;
    // No proxy can reach such an address for this device.
    bool IsOnThisDevice() const;
};

} // namespace engine
