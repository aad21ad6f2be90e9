// The commonest dialog: "確認", a message and OK. A task may wait until it has gone: `co_await Tell("…");`
#pragma once

#include "engine/scene/Waits.h"
#include "game/data/master/Common.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

inline Signal<ButtonResultID> Tell(
    std::string message, SimpleStretchWindow::Options options = SimpleStretchWindow::Defaults())
{
    Signal<ButtonResultID> closed;
    options.onClosed = closed;
    CommonDialog().PresetOpenOk(Common::COMMON_TITLE, std::move(message), std::move(options));
    return closed;
}

} // namespace game
