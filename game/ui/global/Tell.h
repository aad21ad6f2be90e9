// The commonest dialog: "確認", a message and OK. A task may wait until it has gone: `co_await Tell("…");`
#pragma once

#include "game/data/master/Common.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

inline SimpleStretchWindow::Answer Tell(
    std::string message, SimpleStretchWindow::Options options = SimpleStretchWindow::Defaults())
{
    return CommonDialog().PresetOpenOk(Common::COMMON_TITLE, std::move(message), std::move(options));
}

} // namespace game
