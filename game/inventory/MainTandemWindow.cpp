/*
 * Fills the box that describes a skill, and its row of marks. The SetUI overloads narrow down step
 * by step: a link id and a level become a master id, the id becomes a table row, and the row
 * supplies texts and marks. Each mark takes a type and an index from the row, and the type decides
 * where its picture comes from.
 */
#include "game/inventory/MainTandemWindow.h"

#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/AtlasAccessor.h"
#include "game/assets/Pictures.h"
#include "game/core/rules/EquipParameters.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/TandemSkillData.h"
#include "game/data/records/units/UnitListData.h"

namespace game {

REGISTER(MainTandemIconFrame)
REGISTER(MainTandemWindow)

namespace {

constexpr auto FORMAT_COST = "消費 <size=19>{0}</size>";

// The numbers in a row's types are cast to this, so the order must match the table: 0 is Element,
// 3 is Rarity.
enum class Participant { Element, Job, Character, Rarity };

void ShowCharacter(Image& mark, int charaId)
{
    const auto plays = [charaId](const UnitListData& unit) { return unit.chara_id == charaId; };
    // Several units may share a character; the first in the table lends its icon.
    if (const UnitListData* unit = Tables().GetUnitListDataTable().FindFirst(plays))
        ShowPicture(mark, PictureAddress::GetUnitIconURL(unit->id));
    else
        ClearPicture(mark);
}

void ShowMark(Image& mark, Participant type, int index, AtlasAccessor& atlas)
{
    using ElementParam::Element;
    if (type == Participant::Character)
        return ShowCharacter(mark, index);
    // Marks are reused, so one may still carry a unit's picture from an earlier skill.
    ClearPicture(mark);
    mark.FadeTo(1, 0);
    if (type == Participant::Element)
        mark.sprite = atlas.GetAtlasElementLink(static_cast<Element>(index));
    else if (type == Participant::Job)
        mark.sprite = atlas.GetAtlasElement(Element::NONE, static_cast<UnitParam::Job>(index));
    else if (type == Participant::Rarity)
        mark.sprite = atlas.GetAtlasLinkUIRarity(index);
}

} // namespace

void MainTandemIconFrame::SetUI(int linkId, int lv, AtlasAccessor& accessor)
{
    SetUI(Utils::GetTandemMasterId(linkId, lv), accessor);
}

void MainTandemIconFrame::SetUI(int id, AtlasAccessor& accessor)
{
    SetUI(Tables().GetTandemSkillDataTable().At(id), accessor);
}

void MainTandemIconFrame::SetUI(const TandemSkillData& row, AtlasAccessor& accessor)
{
    const std::vector<int> types = row.types(), indexs = row.indexs();
    for (size_t i = 0; i < imageIcon.size(); ++i) {
        // A mark needs both a type and an index: with three types and two indexes, two marks show
        // and the others are hidden.
        const bool isUsed = i < std::min(types.size(), indexs.size());
        imageIcon[i]->Host().Parent()->SetActive(isUsed);
        if (isUsed)
            ShowMark(*imageIcon[i], static_cast<Participant>(types[i]), indexs[i], accessor);
    }
}

void MainTandemWindow::SetUI(int linkId, int lv, AtlasAccessor& accessor)
{
    // The 0 is passed on without a lookup, and the next overload turns it into NotSkillUI.
    SetUI(linkId == 0 ? 0 : Utils::GetTandemMasterId(linkId, lv), accessor);
}

void MainTandemWindow::SetUI(int id, AtlasAccessor& accessor)
{
    if (id == 0)
        return NotSkillUI();
    const TandemSkillData& row = Tables().GetTandemSkillDataTable().At(id);
    textName->text = row.name;
    textDescription->text = row.description;
    // The cost is the number of types in the row, so four of them read as 4.
    textCost->text = Format(FORMAT_COST, row.types().size());
    // An earlier call without a skill may have hidden the frame.
    Show(frameTandem);
    frameTandem->SetUI(row, accessor);
}

void MainTandemWindow::NotSkillUI()
{
    Hide(frameTandem);
    textName->text = "無し";
    textDescription->text = "-";
    textCost->text.clear();
}

} // namespace game
