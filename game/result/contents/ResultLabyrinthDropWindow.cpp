/*
 * Fills a fixed set of lines from the list of drops, finding the parts of each line by name, and
 * leaves the content out when the list is empty.
 */
#include "game/result/contents/ResultLabyrinthDropWindow.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"
#include "game/core/rules/KindParamExt.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/model/labyrinth/LabyrinthNet.h"

namespace game {
namespace {

void Fill(Object& line, const LabyrinthDropNet::Param& drop)
{
    const std::string counterWord = KindParamExt::NumName(drop.category, drop.mId);
    // The name comes from the item table whatever the category, so mId has to be an item's id.
    line.At<Text>("Name").text = "【" + Tables().GetItemListDataTable().At(drop.mId).name + "】";
    line.At<Text>("Add").text = fmt::format("+{}{}", drop.addNum, counterWord);
    line.At<Text>("After").text = fmt::format("{}{}", drop.nowNum, counterWord);
    ShowPicture(line.At<Image>("Icon"), PictureAddress::GetItemIconURL(drop.mId));
}

} // namespace

REGISTER(ResultLabyrinthDropWindow)

void ResultLabyrinthDropWindow::SetParam(const LabyrinthDropNet& drop)
{
    if (drop.listDrop.empty()) {
        SetNotParam();
        return;
    }
    NoteParam();
    // Runs over the lines rather than the drops, so that with 3 drops and 5 lines the last two are
    // switched off.
    for (size_t index = 0; index < lines.size(); ++index) {
        lines[index]->SetActive(index < drop.listDrop.size());
        if (index < drop.listDrop.size())
            Fill(*lines[index], drop.listDrop[index]);
    }
}

} // namespace game
