"""Every effect, Tandem, summon and boss camera that the tables name, and the small pictures that they share."""

import art
import stagecraft
from art import sparks, summons
from art.palette import JOBS
from packer import sheets
from packer.picture import Picture
from packer.sprites import write_sprites
from packer.templates import template_bundle
from stagecraft import effects, memory, rigs, spectacles
from stagecraft.cast import monster_models

INPUTS = [*sheets.INPUTS, *art.INPUTS, *stagecraft.INPUTS]

BY_JOB = "1"  # the type of a Tandem's condition


def build(pack):
    pictures = sparks.pictures() | sparks.summon_frames()
    write_sprites(pack, effects.SPRITES, [Picture(name, svg) for name, svg in pictures.items()], density=1.5)
    _add_effects(pack)
    _add_first_battle(pack)
    skills = {row.id: row for row in sheets.rows("SkillData")}
    _add_tandems(pack, skills)
    for row in sheets.rows("SummonListData"):
        if row.effect_name and int(row.id) in summons.SUMMONS:
            template_bundle(pack, "effect/battle/skillmotion", *spectacles.summon(row, _attacks(skills[row.skill0_id])))
    for model in monster_models():
        if model.is_boss:
            template_bundle(pack, "model/monster/camera", rigs.boss_cameras(model))


def _add_effects(pack):
    rows = {(row.file_name, _node_count(row)): row for row in sheets.rows("SkillEffectData")}
    for name, node_count in sorted(rows):
        template_bundle(pack, "effect/battleeffect", effects.effect(name, node_count, rows[name, node_count]))
    for template in (*effects.monster_states(), effects.burst(), spectacles.break_cutin()):
        template_bundle(pack, "effect/battle", template)


def _add_first_battle(pack):
    pack.file("resources/Prefab/Tutorial/Cuts.xml", memory.cuts().xml())
    for spectacle in memory.spectacles():
        template_bundle(pack, "effect/battleeffect", *spectacle)


def _add_tandems(pack, skills):
    backdrop, assets = spectacles.backdrop()
    pack.bundle("map/skybox_tandem_sphere", {"skybox.prefab": backdrop.xml(), **assets})
    template_bundle(pack, "model/tandem", spectacles.unit_cutin())
    template_bundle(pack, "effect/battleeffect", spectacles.unit_aura())
    template_bundle(pack, "effect/battleeffect", spectacles.big_hit())
    for row in {row.effect_id: row for row in sheets.rows("TandemSkillData")}.values():
        skill = skills[row.skill_type]
        members = max(2, sum(getattr(row, f"type{step}") != "-1" for step in range(1, 7)))
        job = JOBS[int(row.index1) % len(JOBS)] if row.type1 == BY_JOB else "mage"
        staging = spectacles.tandem(row.effect_id, members, job, _attacks(skill), skill.target != "SINGLE")
        template_bundle(pack, "model/tandem", staging)


def _node_count(row):
    return sum(float(getattr(row, f"end_time{entry}")) > 0 for entry in range(8))


def _attacks(skill):
    return skill.skill_type.endswith("ATTACK")
