/*
 * Appends the bundle extension, a wildcard pattern stripped of its asterisk, to a name.
 */
#include "game/assets/BundleRequest.h"

#include "engine/format/Strings.h"
#include "game/framework/obx/ResourceUtil.h"

namespace game {

std::string BundleName(std::string_view withoutExtension)
{
    return std::string(withoutExtension) + Replace(Obx::ResourceUtil::BaseExtension(), "*", "");
}

} // namespace game
