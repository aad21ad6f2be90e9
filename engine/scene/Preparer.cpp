/*
 * Hands an asset to the `Preparer` service, where there is one.
 */
#include "engine/scene/Preparer.h"

#include "engine/base/Service.h"

namespace engine {

bool IsPrepared(Asset& asset)
{
    Preparer* preparer = FindService<Preparer>();
    return !preparer || preparer->Prepare(asset);
}

} // namespace engine
