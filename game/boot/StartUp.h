// The loads that the start-up and the download windows make, and the way to throw away all that was downloaded.
//
// An index bundle that cannot be loaded ends in the loader's own dialog and a return to the title; the task that waits
// for it then never ends. A text in one that is no number counts as 0.
#pragma once

#include "engine/scene/Task.h"
#include "game/Prelude.h"

namespace game::Utils {

// After a failure it shows the error, and answers false once that was closed.
TaskOf<bool> CoLoadMasterData(bool updatedOnly);

TaskOf<int> CoLoadAssetBundleVersion();

// Whole megabytes, rounded down; 0 until the task has run.
Task CoUpdateAssetBundleDownloadSizeFirstMB();
Task CoUpdateAssetBundleDownloadSizeAllMB();
int AssetBundleDownloadSizeFirstMB();
int AssetBundleDownloadSizeAllMB();

// False if a step failed; those before it stay done.
bool DataClear();

} // namespace game::Utils
