/*
 * Runs one pooled copy of an effect against its own clock. InitOnce pairs the copy's children with
 * the row's entries and hides them; each SetEffect then passes through Begin, which resets the
 * run, and OnUpdate advances the time, starts what is due and stops the run at its end. The pool's
 * count of playing effects rises in Begin and falls in Stop, with isEnd guarding that the two stay
 * paired.
 */
#include "game/battle/staging/EffectController.h"

#include "engine/base/Clock.h"
#include "engine/format/Strings.h"
#include "engine/scene/Object.h"
#include "game/battle/staging/EffectControllerNode.h"
#include "game/core/state/Share.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(EffectController)

namespace {

// Effects that were drawn for another height than their row gives them.
constexpr std::array RAISED_AT_TRIGGER = {
    "arrow_fire", "arrow_water", "arrow_earth", "arrow_wind", "arrow_lightfire", "arrow_darkfire"};
constexpr std::array GROUNDED_AT_TARGET = {"ef_karin_skill_top", "ef_pernod_skill_top", "ef_xmas_liza_skill_effect_top",
    "ef_cassandra_skill_top", "eff_24_01", "ef_louise_skill_effect_top", "ef_swim_cecilia_skill_effect_top",
    "ef_swim_melissa_skill_effect_top"};
constexpr std::array NEVER_TURNED = {"buff_eff_up", "buff_eff_down"};

bool ContainsAny(const std::string& name, std::span<const char* const> parts)
{
    return std::ranges::any_of(parts, [&](const char* part) { return Contains(name, part); });
}

} // namespace

void EffectController::InitOnce(BattleEffectManager& pool, const SkillEffectData& effectRow)
{
    effectManager = &pool;
    row = &effectRow;
    // An entry's end_time counts from its own start, so the effect lasts until the latest sum:
    // entries of 0.2 + 0.5 and 0.6 + 0.3 give 0.9.
    for (const SkillEffectData::EffectNode& entry : row->node)
        endTime = std::max(endTime, entry.awake_time + entry.end_time);
    orginScale = Host().scale;
    Hide(Host());
    AtttachEffectNode(Host());
}

void EffectController::AtttachEffectNode(Object& holder)
{
    // The list is copied because the branch below gives the holder a new child and moves the old
    // ones away.
    const std::vector<Object*> children = holder.Children();
    if (children.size() == 2 && children[0]->name == "self" && children[1]->name == "HitObject") {
        rootObj = &NewObject("root", &holder);
        for (Object* child : children) {
            child->SetParent(rootObj);
            child->SetLocalPosition({});
        }
        if (Object* place = children[0]->FindChild("self_pos"); place && row->id != EffectId::SHILED)
            place->SetLocalPosition({});
        return AddNode(*rootObj, false);
    }
    for (Object* child : children) {
        if (Contains(child->name, "not_node"))
            AtttachEffectNode(*child);
        else
            AddNode(*child, !ContainsAny(Host().name, NEVER_TURNED));
    }
}

void EffectController::AddNode(Object& object, bool rotationUpdate)
{
    // The count of nodes so far picks the entry, so the order of these calls decides the pairing.
    // With two entries, a third child is merely hidden.
    if (effectNode.size() < row->node.size()) {
        auto& node = object.Add<EffectControllerNode>();
        node.InitOnce(*this, row->node[effectNode.size()], rotationUpdate);
        effectNode.push_back(&node);
    }
    Hide(object);
}

void EffectController::SetEffect(Vec3 position, float scale)
{
    Host().SetWorldPosition(position);
    Begin({.triggerRootPos = position, .targetRootPos = position, .isUnit = Host().layer == Layer::Unit}, scale);
}

void EffectController::SetEffect(const EffectPath& between, float scale)
{
    EffectPath corrected = between;
    if (ContainsAny(Host().name, RAISED_AT_TRIGGER))
        corrected.triggerRootPos.y += 0.06f;
    if (ContainsAny(Host().name, GROUNDED_AT_TARGET))
        corrected.targetRootPos.y = 0.01f;
    Begin(corrected, scale);
}

void EffectController::Begin(const EffectPath& between, float scale)
{
    // A run still under way has to leave the pool's count first, or the increment below would
    // count this copy twice.
    Stop();
    path = between;
    elapsedTime = 0;
    curIdx = 0;
    isEnd = isPlaySound = false;
    ++effectManager->playEffectNum;
    Host().scale = Vec3(scale);
    Show(Host());
    // Starts the nodes with an awake time of 0 now instead of one update later.
    CheckAwakeTime();
}

void EffectController::Stop()
{
    // A second call finds the flag set and leaves, so the pool's count drops just once for each
    // run.
    if (std::exchange(isEnd, true))
        return;
    --effectManager->playEffectNum;
    for (EffectControllerNode* node : effectNode)
        Hide(node);
    Hide(Host());
}

void EffectController::OnUpdate()
{
    if (isEnd)
        return;
    elapsedTime += Clock::Delta();
    CheckAwakeTime();
    if (endTime <= elapsedTime)
        Stop();
}

void EffectController::CheckAwakeTime()
{
    CheckSoundAwake();
    // The index only moves forward, so the entries need rising awake times: a node due at 0.1 that
    // follows one due at 0.5 would wait until 0.5.
    while (curIdx < effectNode.size() && effectNode[curIdx]->entry.awake_time <= elapsedTime)
        effectNode[curIdx++]->SetEffect();
}

void EffectController::CheckSoundAwake()
{
    const std::string& key = row->sound_id;
    // The exchange stands last so that the flag is set only when there is a sound and its time has
    // come.
    if (key.empty() || key == "-" || key == "0" || row->sound_start_time > elapsedTime
        || std::exchange(isPlaySound, true))
        return;
    SoundManager& sounds = *Share::Get().soundMgr;
    if (sounds.IsPlaying(key))
        sounds.Stop(key);
    sounds.Play(key);
}

float EffectController::SoundAwakePrecede(float delay)
{
    // A start time of -0.5 with a delay of 0.3 gives -0.2, so the sound is due. Clearing the flag
    // lets it play although an earlier run has set it.
    if (row->sound_start_time + delay < 0) {
        isPlaySound = false;
        CheckSoundAwake();
    }
    return row->sound_start_time;
}

} // namespace game
