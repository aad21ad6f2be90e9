/*
 * Draws a Tandem's pattern and shows how far a chain has filled it. Set stores the pattern and
 * gives the nodes their pictures, and Fill then lights the first entries and dims the rest. Fill
 * works on the stored pattern, so Set has to come first. Set also clears the glow of the nodes it
 * fills in, so a new pattern needs a new Fill.
 */
#include "game/battle/tandem/TandemPatternView.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/assets/Pictures.h"
#include "game/battle/staging/BattleTandemEffect.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"

namespace game {

REGISTER(TandemNode)
REGISTER(TandemPatternView)

namespace {

// The unit whose icon stands for a character.
const UnitListData* FindFace(int charaId)
{
    // Character 3, for example, is shown by unit 10 (3 * 4 - 2).
    return Tables().GetUnitListDataTable().Find(charaId * 4 - 2);
}

} // namespace

void TandemNode::SwitchElementjob(const Tandem::Entry& entry)
{
    const auto& sprites = entry.type == Tandem::ELEMENT ? ElementImages
        : entry.type == Tandem::JOb                     ? JobImages
                                                        : rarityImages;
    // An index outside the list hides the picture instead of reading past its end. A character
    // entry has no symbol and uses the portrait below.
    const bool hasSymbol = entry.type != Tandem::CHARACTER && entry.index >= 0 && entry.index < std::ssize(sprites);
    SetActive(picture, hasSymbol);
    picture->sprite = hasSymbol ? sprites[entry.index] : nullptr;

    const UnitListData* face = entry.type == Tandem::CHARACTER ? FindFace(entry.index) : nullptr;
    SetActive(portrait, face != nullptr);
    if (face)
        ShowPicture(*portrait, PictureAddress::GetUnitIconURL(face->id), {.keepsBundle = true});
    glow->Clear();
}

void TandemNode::TandemElementColor(const Tandem::Entry& entry, bool isFilled)
{
    picture->tint = portrait->tint = isFilled ? Color::White() : unfilledColor;
    if (isFilled)
        glow->EffectBegin(entry.type, entry.index);
    else
        glow->EffectEnd();
}

void TandemPatternView::Set(const Tandem::Pattern& shown)
{
    pattern = shown;
    for (size_t entry = 0; entry < nodes.size(); ++entry) {
        SetActive(nodes[entry], entry < pattern.size());
        SetActive(nodes[entry]->arrow, entry > 0);
        if (entry < pattern.size())
            nodes[entry]->SwitchElementjob(pattern[entry]);
    }
}

void TandemPatternView::Fill(size_t count)
{
    // With a pattern of four and a count of 2, entries 0 and 1 glow while 2 and 3 are dimmed.
    for (size_t entry = 0; entry < pattern.size(); ++entry)
        nodes.at(entry)->TandemElementColor(pattern[entry], entry < count);
}

} // namespace game
