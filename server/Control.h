// The control address: what a test tells the Server by a call, a person tells the running program by a POST.
//
//     curl -d '{"path": "/main/mypage", "damage": "HangUp", "times": 3}' http://127.0.0.1:18640/control/fail
#pragma once

#include "server/Server.h"

namespace server {

constexpr std::string_view ControlPath = "/control/";

// The request's body is the command's argument, as JSON. An unknown command is answered with the list of all,
// and whatever comes from a browser with 403.
HttpResponse Control(Server& server, const HttpRequest& request);

} // namespace server
