// The battle's cut-ins, each held at its fullest.
#include "engine/animation/Animator.h"
#include "engine/ui/Text.h"
#include "game/battle/staging/BattleCutinObj.h"
#include "game/battle/staging/BattleCutinSkill.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// The offset is subtracted from the present height, so 65 lowers a cut-in by 65 and -90 raises it
// by 90. Being relative, it would add up if the same cut-in were held twice.
void Hold(Object& cutin, float down)
{
    Show(cutin);
    cutin.anchoredPosition.y -= down;
    // Seek jumps to the moment worth seeing, and a speed of zero then keeps the animation from
    // running on past it.
    cutin.At<Animator>().Seek(0.6f);
    cutin.At<Animator>().speed = 0;
}

const Showcase cutins("Prefab/Battle/Cutins", [](Object& root) {
    root.At<BattleCutinBand>("UnitBand").Play("灯火斬り", "敵単体に火属性の攻撃", nullptr);
    root.At<BattleCutinBand>("EnemyBand").Play("吹き消し", "", nullptr);
    root.At<BattleCutinWave>("CutinWave").Set(10, 12);
    root.At<Text>("LinkName").text = "三灯なぎ";
    root.At<Text>("LinkDesc").text = "3人で灯をつなぎ、敵全体に威力240%の攻撃";
    Hold(root.At("UnitBand"), -90);
    Hold(root.At("EnemyBand"), 20);
    Hold(root.At("CutinStart"), -90);
    Hold(root.At("CutinWave"), 65);
    Hold(root.At("CutinCongratulations"), 220);
    Hold(root.At("LinkCutin/RootObj"), 100);
});

} // namespace
} // namespace gallery
