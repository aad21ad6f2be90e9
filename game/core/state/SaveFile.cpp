/*
 * Ties a record's file to its name and settings, and moves an unreadable one out of the way.
 */
#include "game/core/state/SaveFile.h"

#include "engine/io/Files.h"
#include "engine/io/Settings.h"
#include "game/framework/kro/Utils.h"

namespace game {

SaveFileBase::SaveFileBase(const std::string& name, Files::Sync sync)
{
    file.SetSync(sync);
    std::string setting = "saves." + name;
    file.SetFileName(
        Kro::Utils::CurrentPath(name + ".bin"), Settings::Text(setting + ".key"), Settings::Text(setting + ".iv"));
}

bool SaveFileBase::PutAside() const
{
    const std::string& path = file.FileName();
    // With no file there is nothing to lose, so Load may go on and write the defaults.
    if (!Files::IsFile(path))
        return true;
    for (int number = 1;; ++number) {
        // If .bad1 and .bad2 exist, the file becomes .bad3.
        std::string aside = fmt::format("{}.bad{}", path, number);
        if (!Files::IsFile(aside))
            return Files::Move(path, aside);
    }
}

} // namespace game
