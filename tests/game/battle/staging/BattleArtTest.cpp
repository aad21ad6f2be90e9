// Whatever the sample tables send into a battle is in the pack, and is made as the battle expects.
#include "engine/animation/Animator.h"
#include "engine/assets/Bundle.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/io/Files.h"
#include "engine/ui/FigureBody.h"
#include "game/Prelude.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillEffectData.h"
#include "game/data/records/battle/TandemSkillData.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/ui/models/Costume.h"
#include "tests/support/SampleTables.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

// Opens bundles straight from the packaged folder by the names that the table rows lead to. Each
// test has its own fixture, and with it an empty record of what was opened.
class BattleArt : public Stage {
protected:
    BattleArt() { LoadSampleTables(); }

    // The bundle's first asset; null if it is missing, which fails the test, or was asked for before.
    template <class T = Template>
    const T* First(const std::string& bundle)
    {
        if (opened.contains(bundle))
            return nullptr;
        const auto file = Files::Read(Files::PackagedFolder() + "/host/ab/v1/Android/" + bundle + ".bundle");
        // The assignment enters the name even if the file is missing, so a bundle that many rows
        // share fails once and not for every row. An asset of another type than T also becomes
        // null here and is reported as not packed.
        const T* first = dynamic_cast<T*>((opened[bundle] = file ? Bundle(bundle, *file).LoadFirst() : nullptr).get());
        EXPECT_TRUE(first) << bundle << " is not packed";
        return first;
    }

    void ExpectFigure(const std::string& folder, int id)
    {
        // Null means missing or already checked, and in both cases there is nothing left to look
        // at.
        const Template* figure = First(fmt::format("model/{}/{}", folder, id));
        if (!figure)
            return;
        EXPECT_EQ(figure->Root().name, std::to_string(id));
        EXPECT_TRUE(figure->Root().Find<FigureBody>()) << id;
        // A motion that the figure lacks must show as a length that is not above 0, so one loop
        // covers both missing and empty motions.
        for (const char* motion : {"attack", "skill", "idle", "criticalDamage", "damage", "win", "entry", "death"})
            EXPECT_GT(figure->Root().At<Animator>().LengthOf(motion), 0) << id << " " << motion;
    }

    // A rig is a path prefix with its closing slash: "entry/" leads to
    // entry/rotate/distance/Camera, and an empty one to a camera rig directly below the root.
    void ExpectLenses(const std::string& bundle, std::vector<std::string> rigs)
    {
        if (const Template* staging = First(bundle)) {
            for (const std::string& rig : rigs)
                EXPECT_TRUE(staging->Root().Find<Camera>(rig + "rotate/distance/Camera")) << bundle << " " << rig;
        }
    }

    // An empty name means that the row wants no effect, which is no failure.
    void ExpectNamed(const std::string& folder, const std::string& name)
    {
        if (!name.empty())
            First(folder + name);
    }

    // Owns the assets, so the plain pointers that First returns stay valid until the test ends.
    std::map<std::string, std::shared_ptr<Asset>> opened;
};

TEST_F(BattleArt, EveryActorHasAFigureWithAllItsMotions)
{
    for (const UnitListData& unit : Tables().GetTable<UnitListData>())
        ExpectFigure("unit", unit.chara_id);
    for (const SummonListData& summon : Tables().GetTable<SummonListData>())
        ExpectFigure("summon", summon.model_id);
    for (const MonsterData& monster : Tables().GetTable<MonsterData>()) {
        // A negative model id marks a monster that borrows a unit's figure: -12 is looked up as
        // model/unit/12. From 80000 on, a monster also needs its own cameras for entry and death.
        ExpectFigure(monster.model_id < 0 ? "unit" : "monster", std::abs(monster.model_id));
        if (monster.model_id >= 80000)
            ExpectLenses(fmt::format("model/monster/camera/{}", monster.model_id), {"entry/", "death/"});
    }
}

TEST_F(BattleArt, UnitsOfOneCharacterShareAModelButNotTheirLooks)
{
    // Counts only costumes that are visible after the change. The check for an empty list is
    // needed because all_of holds for nothing at all, and an undressed figure would pass.
    const auto looksAs = [](Object& figure, int unit) {
        Costume::Change(figure, unit);
        const std::vector<Costume*> worn = figure.AllBelow<Costume>(Hidden::Skipped);
        return !worn.empty() && std::ranges::all_of(worn, [=](Costume* costume) { return costume->unitId == unit; });
    };
    std::map<int, std::vector<int>> units;
    for (const UnitListData& unit : Tables().GetTable<UnitListData>())
        units[unit.chara_id].push_back(unit.id);
    for (const auto& [character, all] : units) {
        // A character with a single unit has nothing to share and is skipped.
        const Template* model = all.size() > 1 ? First(fmt::format("model/unit/{}", character)) : nullptr;
        if (!model)
            continue;
        // Changing the costume alters the figure, so it is done on a copy and not on the template.
        Object& figure = Copy(model->Root());
        for (const int unit : all)
            EXPECT_TRUE(looksAs(figure, unit)) << unit;
        // The figure still wears the costume of the last unit from the loop. An id that fits no
        // costume must not hide that one.
        EXPECT_FALSE(looksAs(figure, 0)) << "somebody else's id must leave it dressed";
        EXPECT_FALSE(figure.AllBelow<Costume>(Hidden::Skipped).empty());
    }
}

TEST_F(BattleArt, EveryBattleHasItsMapAndItsSky)
{
    for (const QuestBattleData& battle : Tables().GetTable<QuestBattleData>()) {
        // Ids are padded to three digits: 7 leads to map/007 and map/skybox007. The sky is a
        // material and not a template, hence the other type.
        if (const Template* map = First(fmt::format("map/{:03}", battle.battle_map_id)))
            EXPECT_TRUE(map->Root().FindChild("MapParent"));
        if (const Material* sky = First<Material>(fmt::format("map/skybox{:03}", battle.battle_map_id)))
            EXPECT_TRUE(sky->texture);
    }
}

TEST_F(BattleArt, EveryEffectAndStagingThatATableNamesIsPacked)
{
    for (const SkillEffectData& effect : Tables().GetTable<SkillEffectData>())
        ExpectNamed("effect/battleeffect/", effect.file_name);
    // The camera rig sits below a node that repeats the effect's id, so id 3 needs
    // effect_root/3/rotate/distance/Camera.
    for (const TandemSkillData& tandem : Tables().GetTable<TandemSkillData>())
        ExpectLenses(
            fmt::format("model/tandem/{}", tandem.effect_id), {fmt::format("effect_root/{}/", tandem.effect_id)});
    for (const SummonListData& summon : Tables().GetTable<SummonListData>())
        ExpectNamed("effect/battle/skillmotion/", summon.effect_name);
    for (const MonsterData& monster : Tables().GetTable<MonsterData>()) {
        ExpectNamed("effect/battle/skillmotion/", monster.skillmotion_effect_name);
        ExpectNamed("effect/battle/env/", monster.env_effect_name);
        // The aura is chosen by the action type with two digits, so type 3 needs
        // boss_effect_aura_03.
        ExpectNamed("effect/battle/", fmt::format("boss_effect_aura_{:02}", monster.action_type));
        for (const MonsterData::Parts& part : monster.parts)
            ExpectNamed("effect/battleeffect/", part.effect);
    }
}

// No table row leads to these names, so the other tests would not notice if one were missing.
TEST_F(BattleArt, WhatTheCodeNamesIsPacked)
{
    for (const char* name : {"break", "break_defence_down", "break_defence_down_per", "buff_enemy", "buff_enemy_per"})
        ExpectNamed("effect/battle/", name);
    for (const char* name : {"ef_link_unit_aura", "ef_bigdamage_hit"})
        ExpectNamed("effect/battleeffect/", name);
    ExpectNamed("map/", "skybox_tandem_sphere");
    ExpectLenses("model/tandem/tandem_unit", {""});
}

} // namespace
} // namespace game
