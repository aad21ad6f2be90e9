/*
 * Draws titles and faces from master ids, looking each id up in its table before using it. An
 * unknown id clears the picture or draws an empty parameter, so that nothing of an earlier drawing
 * stays.
 */
#include "game/social/common/PlayerPictures.h"

#include "engine/ui/Graphic.h"
#include "engine/ui/Text.h"
#include "game/assets/PictureAddress.h"
#include "game/assets/Pictures.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/player/DegreeData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/CharaIconParam.h"
#include "game/party/windows/PartySlot.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/CharaIcon.h"

namespace game {

void ShowDegree(Graphic& picture, int degreeId, Text& number, int degreeVal)
{
    if (Tables().GetDegreeDataTable().Contains(degreeId))
        ShowPicture(picture, PictureAddress::DegreeURL(degreeId));
    else
        ClearPicture(picture);
    // Only 0 hides the number; a negative value would be shown.
    SetActive(&number, degreeVal != 0);
    number.text = std::to_string(degreeVal);
}

void ShowFace(PartySlot& slot, MainManager& manager, int masterId, KindParam::Category category)
{
    if (category == KindParam::Category::Unit) {
        UnitIconParam unit;
        // An unknown id leaves the parameter at its defaults, and the slot is drawn with that.
        if (Tables().GetUnitListDataTable().Contains(masterId))
            unit.SetSimple(masterId, false);
        slot.Draw(*manager.poolManager, unit);
    } else if (category == KindParam::Category::Summon) {
        SummonIconParam summon;
        if (Tables().GetSummonListDataTable().Contains(masterId))
            summon.Set(masterId, 0, false, 0);
        slot.Draw(*manager.poolManager, summon);
    } else {
        // For any other category the slot is drawn blank, whatever the id.
        slot.DrawBlank();
    }
    // Asked for after the drawing, and a slot may have no icon then.
    if (CharaIcon* icon = slot.Icon())
        icon->ChangeShowUpUI(false);
}

} // namespace game
