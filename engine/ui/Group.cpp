/*
 * Registers Group, Clip and Mask, whose classes hold no drawing code.
 */
#include "engine/ui/Group.h"

namespace engine {

REGISTER(Group);
REGISTER(Clip);
REGISTER(Mask);

} // namespace engine
