"""What the tables say about the monsters' models: how large each is, and where it appears."""

from dataclasses import dataclass, field

from packer import sheets

from . import SPECIAL_MAPS

FIRST_BOSS_MODEL = 80000
FIRST_SUMMON_MODEL = 90000
MONSTER_HEIGHT, SUMMON_HEIGHT, BOSS_HEIGHT, GIANT_HEIGHT = 0.2, 0.3, 0.37, 0.55


@dataclass
class Model:
    id: int
    monster_id: int  # the first that uses it, and gives it its looks
    scale: float
    element: str
    job: str
    slots: dict = field(default_factory=dict)  # where it stands, by map
    is_giant: bool = False

    @property
    def is_boss(self):
        return self.id >= FIRST_BOSS_MODEL

    @property
    def height(self):
        """Before the row's scale."""
        if self.is_giant:
            return GIANT_HEIGHT / self.scale
        if self.id >= FIRST_SUMMON_MODEL:
            return SUMMON_HEIGHT
        return BOSS_HEIGHT if self.is_boss else MONSTER_HEIGHT


def monster_models():
    """Without those that borrow a unit's figure."""
    models, of_monster = {}, {}
    for row in sheets.rows("MonsterData"):
        first = Model(int(row.model_id), int(row.id), float(row.model_scale), row.element.lower(), row.job)
        of_monster[row.id] = models.setdefault(first.id, first)
    waves = {row.wave_id: vars(row) for row in sheets.rows("QuestWaveData")}
    for battle in sheets.rows("QuestBattleData"):
        for wave in filter(None, (waves.get(getattr(battle, f"wave{number}")) for number in range(1, 11))):
            for slot in range(3):
                if model := of_monster.get(wave[f"monster{slot + 1}_id"]):
                    model.slots[int(battle.battle_map_id)] = slot
                    model.is_giant |= int(battle.battle_map_id) in SPECIAL_MAPS or battle.battle_map_type == "1"
    return [model for model in models.values() if model.id > 0]
