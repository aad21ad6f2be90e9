// The game with a data loader that is ready. The scenes that a download leads to are empty ones.
#pragma once

#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"
#include "game/assets/AssetBundleManagerAsync.h"
#include "game/assets/DataLoader.h"
#include "tests/support/Online.h"

namespace game {

class LoaderFixture : public ServedGame {
public:
    static DataLoader& Loader() { return *Share::Get().dataloader; }
    static int References(const std::string& name)
    {
        return Loader().Manager().Loaded().ReferenceCount(BundleName(name));
    }

    bool AwaitScene(const std::string& name)
    {
        return StepUntil([&] { return Scenes::ActiveName() == name; }, 300);
    }

protected:
    void Start() override
    {
        ServedGame::Start();
        for (const std::string scene : {"Title", "Main"})
            Resources::AddFile("Scene/" + scene + ".xml", "<Object name='" + scene + "'/>");
        Loader().Initialize();
        StepUntil([] { return Loader().IsInitialize(); });
    }
};

} // namespace game
