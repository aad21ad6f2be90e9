// A game that is about to show its title. The scenes that follow it are empty ones.
#pragma once

#include "engine/io/Files.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"
#include "tests/support/Online.h"
#include "tests/support/Road.h"

namespace game {

class AtTheTitle : public Road {
protected:
    void Start() override
    {
        Files::UseDataFolder(dataFolder);
        LoadSettingsFor(server);
        for (const std::string scene : {"Main", "Battle", "DownloadAssetBundle"})
            Resources::AddFile("Scene/" + scene + ".xml", "<Object name='Empty'/>");
        Scenes::Load("Title");
    }

    size_t CountOf(const std::string& path) const { return server.Requests(path).size(); }

    // The scene that the title gives way to.
    std::string AwaitNextScene()
    {
        AwaitScene("MemoryRelease");
        StepUntil([] { return Scenes::ActiveName() != "MemoryRelease"; });
        return Scenes::ActiveName();
    }
};

} // namespace game
