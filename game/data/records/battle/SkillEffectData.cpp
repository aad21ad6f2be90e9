/*
 * Binds the columns that time the effects, sounds and stages of skills and of other happenings.
 * Both records use the same node type, so DeclareNode reads the columns they have in common, and a
 * column added there is expected in both tables. The skill table adds a distance for each stage.
 * The sound_id is text in the skill table but a number in the generic one, which is why the two
 * are bound differently.
 */
#include "game/data/records/battle/SkillEffectData.h"

#include "game/data/master/Columns.h"

namespace game {
namespace {

void DeclareNode(Columns& columns, int n, SkillEffectData::EffectNode& node)
{
    columns.Lenient({"awake_time{}", n}, node.awake_time);
    columns.Lenient({"end_time{}", n}, node.end_time);
    columns.Named({"effect_type{}", n}, node.effect_type);
}

} // namespace

void SkillEffectData::Declare(Columns& columns)
{
    columns.Scanned("id", id);
    columns.Text("file_name", file_name);
    columns.Text("sound_id", sound_id);
    columns.Lenient("sound_start_time", sound_start_time);
    columns.Text("voice_id", voice_id);
    columns.Lenient("voice_start_time", voice_start_time);
    // Eight stages are read, numbered from 0: awake_time0 to awake_time7, and likewise for the
    // other columns.
    Numbered(node, 0, [&](int n, EffectNode& stage) {
        DeclareNode(columns, n, stage);
        columns.Lenient({"distance{}", n}, stage.distance);
    });
}

void GenericEffectData::Declare(Columns& columns)
{
    columns.Scanned("id", id);
    columns.Text("file_name", file_name);
    columns.Scanned("sound_id", sound_id);
    columns.Lenient("sound_start_time", sound_start_time);
    // Nothing is bound to distance here, so it stays 0 in every node.
    Numbered(node, 0, [&](int n, SkillEffectData::EffectNode& stage) { DeclareNode(columns, n, stage); });
}

} // namespace game
