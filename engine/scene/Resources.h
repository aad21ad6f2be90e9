// The assets packed with the game, from content/resources, by their exact path without extension. Each is decoded once
// and shared. A missing one answers null; a damaged one is logged too.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Asset.h"

namespace engine::Resources {

AssetSource& Source();

template <class T>
std::shared_ptr<T> Load(std::string_view path)
{
    return Source().Load<T>(path);
}

// Answers in a later frame, in the order asked.
void LoadLater(std::string path, AssetKind kind, Callback<std::shared_ptr<Asset>> done);

template <class T>
void LoadLater(std::string path, Callback<std::shared_ptr<T>> done)
{
    LoadLater(
        std::move(path), T::KIND, [done](std::shared_ptr<Asset> asset) { done(std::dynamic_pointer_cast<T>(asset)); });
}

// `file` has its extension.
std::optional<Bytes> ReadFile(std::string_view file);
// The paths of all files with that extension, sorted.
std::vector<std::string> List(std::string_view extension);

// Forgets the assets that nobody holds. Templates stay, since links into them own nothing; only scenes go.
void ReleaseUnused();

// For tests: a file that this world finds before the packed ones.
void AddFile(std::string file, std::string_view content);

} // namespace engine::Resources
