// What the pages of an event share: the event that they are about, and the way home when it is over.
#pragma once

#include "game/data/kinds/EventNet.h"
#include "game/ui/framework/BasePageStagind.h"
#include "game/ui/page_inputs/MainEvent.h"

namespace game {

class Main;

constexpr auto UNEXPECTED_ERROR = "予期せぬエラーが発生しました";

class EventPage : public BasePageStagind {
public:
    static MainEvent& CurrentEvent();

    // False when the event has ended: the player is then told so, and led home.
    bool CheckPhase(EventNet::Phase phase);
    void Go(SubPage page, FadeType fade, PageParam param = {}); // with the sound of a tap

    void Dispose() override;

protected:
    void OnClickBack() override;
    Task CoOpenHelp(std::string title);
    Main& Pages() const;

private:
    bool backFades = false;

    DESCRIBE(EventPage, (BasePageStagind), backFades)
};

} // namespace game
