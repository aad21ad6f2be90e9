/*
 * Translates between the Permission values and the system's names for them, and asks the
 * Permissions service about the name. Both directions rest on GetConstantValue, so a new
 * permission needs its prefix right there alone.
 */
#include "game/device/AndroidPermissionCheck.h"

#include "engine/device/Permissions.h"

namespace game::AndroidPermissionCheck {

std::string GetConstantValue(Permission permission)
{
    if (!IsDefined(permission))
        Raise("There is no permission {}", ToInt(permission));
    // CAMERA becomes "android.permission.CAMERA", while ADD_VOICEMAIL takes the prefix of its own.
    bool isVoicemail = permission == Permission::ADD_VOICEMAIL;
    return (isVoicemail ? "com.android.voicemail.permission." : "android.permission.") + NameOf(permission);
}

Permission GetPermission(const std::string& constantValue)
{
    for (Permission permission : ValuesOf<Permission>()) {
        if (GetConstantValue(permission) == constantValue)
            return permission;
    }
    // A caller cannot tell this fallback from a real match for READ_CALENDAR.
    return Permission::READ_CALENDAR;
}

bool Check(Permission permission)
{
    return Check(GetConstantValue(permission));
}

bool Check(const std::string& permission)
{
    return Service<Permissions>().IsGranted(permission);
}

bool CheckGroupPermission_Storage()
{
    // Both rights are needed; if writing is refused, reading is not asked about.
    return Check(Permission::WRITE_EXTERNAL_STORAGE) && Check(Permission::READ_EXTERNAL_STORAGE);
}

void AllCheck()
{
    for (Permission permission : ValuesOf<Permission>())
        Check(permission);
}

} // namespace game::AndroidPermissionCheck
