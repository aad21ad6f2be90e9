// What everyone who asks for a bundle needs: its full name, and the types of the answers.
#pragma once

#include "game/Prelude.h"

namespace engine {
class Asset;
class Bundle;
} // namespace engine

namespace game {

// "image/dummy/dummy" with the extension of bundle files. Only story faces and a unit's first voice go without.
std::string BundleName(std::string_view withoutExtension);

// From the asset name of the request to its bundle, which is null after a request that only downloads.
using LoadResult = std::map<std::string, std::shared_ptr<Bundle>>;
using OnLoadSuccess = Callback<const LoadResult&>;
using OnLoadFailed = Callback<>;
using OnLoadComplete = Callback<>;

} // namespace game
