// A request and a response as the rest of the server sees them, free of the library that carries them.
#pragma once

#include <chrono>
#include <map>
#include <string>

namespace server {

using Fields = std::map<std::string, std::string>;

struct HttpRequest {
    std::string method;
    std::string path; // decoded, without the query
    Fields query;
    Fields headers; // those that the server goes by, with their names in small letters
    std::string body;
};

enum class Delivery {
    Whole,
    CutShort, // the headers promise the whole body, half of it comes, the connection closes
    Stall, // as much comes, but the connection stays open and silent
    HangUp, // the connection closes without a byte
    Never, // the connection stays open and silent
};

struct HttpResponse {
    int status = 200;
    Fields headers;
    std::string body;
    std::chrono::milliseconds delay{0};
    Delivery delivery = Delivery::Whole;
};

// Empty when there is no such field.
inline std::string FieldOf(const Fields& fields, const std::string& name)
{
    const auto found = fields.find(name);
    return found == fields.end() ? "" : found->second;
}

inline HttpResponse PlainText(int status, const std::string& text)
{
    return {status, {{"Content-Type", "text/plain; charset=utf-8"}}, text + "\n"};
}

} // namespace server
