/*
 * Escapes and unescapes text for web addresses, converts between queries and lists of fields, and
 * takes addresses apart. Url::Parse cuts pieces off the end of one shrinking view, then leaves
 * host and port to ReadAuthority; ToString puts the parts together again. Form encoding builds on
 * percent encoding and differs only in how it writes a blank.
 */
#include "engine/format/Url.h"

#include "engine/format/Numbers.h"
#include "engine/format/Strings.h"
#include "engine/io/Encoding.h"

namespace engine {
namespace {

bool IsUnreserved(char letter)
{
    return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') || (letter >= '0' && letter <= '9')
        || Contains("-_.~", std::string_view(&letter, 1));
}

// Takes what follows the first `mark` off the text.
std::string CutAfter(std::string_view& text, char mark)
{
    const size_t position = text.find(mark);
    if (position == text.npos)
        return "";
    // The mark itself goes to neither side. A mark with nothing behind it gives "" just like a
    // missing one, so ToString leaves it out.
    return std::string(std::exchange(text, text.substr(0, position)).substr(position + 1));
}

bool ReadAuthority(std::string_view authority, Url& url)
{
    // Everything up to the last "@" is dropped; without one, npos + 1 is 0 and nothing goes.
    authority.remove_prefix(authority.rfind('@') + 1);
    // In a bare "[::1]" the last colon belongs to the host; in "[::1]:80" it starts the port.
    const size_t colon = authority.ends_with(']') ? authority.npos : authority.rfind(':');
    url.host = ToLower(authority.substr(0, colon));
    // An empty or unreadable port becomes -1, which the range check refuses.
    if (colon != authority.npos)
        url.port = ParseInt(authority.substr(colon + 1)).value_or(-1);
    return url.port >= 0 && url.port <= UINT16_MAX;
}

} // namespace

std::string PercentEncode(std::string_view text)
{
    std::string escaped;
    for (char letter : text) {
        if (IsUnreserved(letter))
            escaped += letter;
        else
            escaped += fmt::format("%{:02X}", static_cast<uint8_t>(letter));
    }
    return escaped;
}

std::string PercentDecode(std::string_view text)
{
    std::string plain;
    while (!text.empty()) {
        const auto byte = text[0] == '%' && text.size() >= 3 ? FromHex(text.substr(1, 2)) : std::nullopt;
        plain += byte ? static_cast<char>(byte->front()) : text[0];
        text.remove_prefix(byte ? 3 : 1);
    }
    return plain;
}

std::string FormEncode(std::string_view text)
{
    // A real "+" has already become "%2B" and a real "%" has become "%25", so "%20" can only be a
    // blank.
    return Replace(PercentEncode(text), "%20", "+");
}

std::string FormDecode(std::string_view text)
{
    // The plus signs must go first; otherwise a "+" decoded from "%2B" would turn into a blank.
    return PercentDecode(Replace(text, "+", " "));
}

std::string JoinQuery(const FormFields& fields)
{
    std::vector<std::string> pairs;
    for (const auto& [name, value] : fields)
        pairs.push_back(FormEncode(name) + "=" + FormEncode(value));
    return Join(pairs, "&");
}

// Cuts before decoding, so escaped "&" and "=" stay inside their field. "a=b=c" gives the value
// "b=c", a name alone gets an empty value, and empty pairs are skipped.
FormFields SplitQuery(std::string_view query)
{
    FormFields fields;
    for (const std::string& pair : Split(query, '&')) {
        std::string_view name = pair;
        const std::string value = CutAfter(name, '=');
        if (!pair.empty())
            fields.emplace_back(FormDecode(name), FormDecode(value));
    }
    return fields;
}

// By hand, since the links of notices have schemes of their own and unescaped Japanese, which libcurl refuses.
std::optional<Url> Url::Parse(std::string_view address)
{
    const size_t schemeEnd = address.find("://");
    // A "://" that comes after a "/", "?" or "#" belongs to a path, query or fragment and starts
    // no scheme.
    if (schemeEnd == 0 || schemeEnd == address.npos || address.find_first_of("/?#") < schemeEnd)
        return {};
    Url url{.scheme = ToLower(address.substr(0, schemeEnd))};
    address.remove_prefix(schemeEnd + 3);
    // The order matters: a "?" after the "#" belongs to the fragment, and a "/" or "@" in the
    // query must not reach the search for path and host.
    url.fragment = CutAfter(address, '#');
    url.query = CutAfter(address, '?');
    const size_t pathStart = std::min(address.find('/'), address.size());
    url.path = address.substr(pathStart);
    if (!ReadAuthority(address.substr(0, pathStart), url))
        return {};
    return url;
}

// Parse does not store the name and password, so they cannot come back. An address that fails to
// parse gives "://", without any of its text; query and fragment are kept.
std::string Url::WithoutPassword(std::string_view address)
{
    return Parse(address).value_or(Url{}).ToString();
}

std::string Url::ToString() const
{
    return scheme + "://" + host + (port == 0 ? "" : ":" + std::to_string(port)) + path + (query.empty() ? "" : "?")
        + query + (fragment.empty() ? "" : "#") + fragment;
}

// Relies on the form ReadAuthority gives the host: small letters, with the brackets kept.
bool Url::IsOnThisDevice() const
{
    return host == "localhost" || host == "[::1]" || host.starts_with("127.");
}

} // namespace engine
