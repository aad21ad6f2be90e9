// The game with its sample tables and a data loader that is ready, against a content host of its own.
#pragma once

#include "engine/io/Settings.h"
#include "game/assets/AssetBundleManagerAsync.h"
#include "game/assets/DataLoader.h"
#include "server/Server.h"
#include "tests/support/Game.h"
#include "tests/support/SampleTables.h"

namespace game {

class LoaderFixture : public BareGame {
public:
    static DataLoader& Loader() { return *Share::Get().dataloader; }
    static int References(const std::string& name)
    {
        return Loader().Manager().Loaded().ReferenceCount(BundleName(name));
    }

    server::Server server;

protected:
    void Start() override
    {
        Settings::Override("content.url", server.Url());
        Settings::Override("api.url", server.Url());
        BareGame::Start();
        LoadSampleTables();
        Loader().Initialize();
        StepUntil([] { return Loader().IsInitialize(); });
    }
};

} // namespace game
