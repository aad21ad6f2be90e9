// Hands a text and a picture to another app of the player's choice. A service with a recording side, see Device.h.
#pragma once

#include "engine/base/Bytes.h"

#include <string>

namespace engine {

class Sharing {
public:
    struct Post {
        std::string text;
        Bytes screenshot; // a PNG file, or empty
    };

    virtual ~Sharing() = default;

    virtual void Share(const Post& post) { posts.push_back(post); }

    std::vector<Post> posts;
};

} // namespace engine
