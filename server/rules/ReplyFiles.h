// The reply files: bodies written as JSON, one file an endpoint. content/replies/README.md describes their form.
//
// A file is read anew for every request, so an edit shows at once. A bad file raises with its name.
#pragma once

#include "server/base/Value.h"

#include <filesystem>

namespace server {

class ReplyFiles {
public:
    // Gives the value of a placeholder such as "player.name"; raises for one it does not know.
    using Facts = std::function<Value(const std::string& name)>;

    explicit ReplyFiles(std::filesystem::path folder);

    bool Answers(const std::string& path) const;

    // The content of the file for a path such as "/guild/list", its placeholders filled and its cases chosen; or
    // the text of a page such as "/pages/1.html".
    Value Read(const std::string& path, int64_t now, const Facts& facts) const;

private:
    std::filesystem::path folder;
};

} // namespace server
