// One request that the server saw, and what it made of it.
#pragma once

#include "server/api/Frames.h"
#include "server/http/Http.h"

namespace server {

struct Exchange {
    HttpRequest http;
    int status = 0;

    // The game API only. `request` stays empty when the frame could not be opened, `reply` when the request was lost.
    RequestFrame request;
    ReplyFrame reply;
    std::string problem; // why it was refused
};

} // namespace server
