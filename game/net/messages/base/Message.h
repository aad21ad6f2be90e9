// What a header that declares requests and replies starts from.
#pragma once

#include "game/net/messages/base/ReceiveServerClass.h"
#include "game/net/messages/base/SendServerClass.h"
