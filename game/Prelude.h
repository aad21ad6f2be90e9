// What every file of the game starts from: the engine's names, opened in namespace `game`, and its smallest headers.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Describe.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Service.h"

namespace engine {
class Component;
class Object;
} // namespace engine

namespace game {
using namespace engine;
} // namespace game
