// What the sliding pages of the union mode share. Their templates start from "Prefab/Main/UnionBattle/Page".
#pragma once

#include "game/multiplayer/union/MainUnion.h"
#include "game/ui/framework/BasePageStagind.h"

namespace game {

class UnionPage : public BasePageStagind {
public:
    static constexpr auto BACKGROUND = "bac_028_01";

    void Init(PageParam param) final;
    void Exit(PageParam param) final;

protected:
    virtual Task CoLoad() = 0; // on every entry, while the page is unseen
    MainUnion& Room() const;
    void GoBackTo(SubPage page); // with the sound and the fade of a back button

private:
    Task CoInit(PageParam param);

    DESCRIBE(UnionPage, (BasePageStagind))
};

} // namespace game
