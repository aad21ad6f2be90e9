// Row classes that no file of the catalogue fills, and the description of a spreadsheet's conversion. Nothing in the
// game uses them yet.
#pragma once

#include "game/data/kinds/RarityParam.h"
#include "game/data/master/Record.h"

namespace game {

// The levels of a unit's three skills, by rarity and unit level.
struct SkillLevelData : Record<SkillLevelData> {
    int id = 0;
    RarityParam::Rarity rarity{};
    int unit_level = 0;
    int skill1_level = 0;
    int skill2_level = 0;
    int skill3_level = 0;

    void Declare(Columns& columns);
};

struct ErrorCodeData : Record<ErrorCodeData> {
    int id = 0;
    std::string message;

    void Declare(Columns& columns);
};

// The pattern for a new row class. Give it a line in Catalogue.cpp, a getter in CSVAccessor.h and a sheet in content/.
struct _TemplateExcel : Record<_TemplateExcel> {
    int num = 0;
    float f = 0;
    std::string name;

    void Declare(Columns& columns);
};

struct ExcelConvertData {
    std::string type;
    std::vector<std::string> sheets;
};

} // namespace game
