/*
 * Draws the world map at a chapter's place and moves it to another's. CoInit loads each map
 * picture once into mapTextureList, and Place puts a chapter's texture, position and scale on an
 * image. Within one picture SetPositionTween moves the front image; between two, CoSetMapCrossFade
 * fades the front out over the back and then makes the new map the front again. Each new placement
 * goes through SetMap, which first ends the move before it.
 */
#include "game/quest/menus/MainQuestMap.h"

#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestChapterData.h"

namespace game {

REGISTER(MainQuestMap)

namespace {

// 1/16 is exact in binary, so a fade takes alpha from 0.9375 down to 0.0625 in 15 frames and then
// meets 0 without a rounding error.
constexpr float FADE_STEP = 0.0625f; // a frame

const QuestChapterData* RowOf(int chapter)
{
    return Tables().GetQuestChapterDataTable().Find(chapter);
}

// A chapter without a row borrows chapter 1's map; if that row is missing too, the name is empty
// and no texture is found for it.
std::string MapName(int chapter)
{
    const QuestChapterData* row = RowOf(chapter) ? RowOf(chapter) : RowOf(1);
    return row ? row->map_name : "";
}

} // namespace

// Chapter 3 with Part::Number gives "ui_icon_chapter_number_03" in "image/quest/chapter/0003".
// NAMES must keep the order of Part.
PictureAddress MainQuestMap::PictureOf(int chapter, Part part)
{
    constexpr const char* NAMES[] = {"ui_btn_chapter", "ui_icon_chapter_number", "ui_icon_chapter_story"};
    return PictureAddress::In(
        fmt::format("image/quest/chapter/{:04}", chapter), fmt::format("{}_{:02}", NAMES[ToInt(part)], chapter));
}

Vec2 MainQuestMap::GetChapterPos(int chapter)
{
    const QuestChapterData* row = RowOf(chapter);
    return row ? Vec2(row->pos_x, row->pos_y) : Vec2(0);
}

Vec2 MainQuestMap::GetChapterScl(int chapter)
{
    const QuestChapterData* row = RowOf(chapter);
    return row ? Vec2(row->sca_x, row->sca_y) : Vec2(0.5f);
}

Task MainQuestMap::CoInit(int chapter)
{
    ShowPicture(*frameImage, PictureAddress::In("image/quest/top/map", "map"));
    std::map<std::string, TaskHandle> loads;
    for (const QuestChapterData& row : Tables().GetQuestChapterDataTable()) {
        // Chapters can share a map, so loads are keyed by name. All are started before the first
        // is awaited below, so they needn't wait for one another.
        if (row.chapter <= chapter && !loads.contains(row.map_name))
            loads[row.map_name] = Run(CoLoadMap(row.map_name));
    }
    for (const auto& [name, load] : loads)
        co_await load;
    SetPosition(chapter);
}

// The name is taken by value because the coroutine still needs it after the wait. A failed load
// leaves no entry, and Place then turns to chapter 1's map.
Task MainQuestMap::CoLoadMap(std::string name)
{
    if (const Picture picture = co_await CoLoadPicture(PictureAddress::In("image/quest/map/" + name, name)))
        mapTextureList[name] = picture.texture;
}

void MainQuestMap::Release()
{
    mapTextureList.clear();
    // With the list already empty this finds no texture, so the images let go of theirs as well.
    SetMap(current);
}

void MainQuestMap::SetPosition(int chapter)
{
    HideLabels();
    SetMap(chapter);
}

// Ends whatever move is under way.
void MainQuestMap::SetMap(int chapter)
{
    // Fade and tweens must end before the image is placed, or they would go on overwriting its
    // alpha, position and scale.
    crossFade.Stop();
    Tweens::StopAll(frontImage->Host());
    backImage->texture = nullptr;
    Place(*frontImage, chapter);
    current = chapter;
}

void MainQuestMap::Place(TextureImage& image, int chapter) const
{
    // If the chapter's own map isn't loaded, chapter 1's is taken, yet the position and scale
    // below stay those of the chapter asked for.
    const auto found = mapTextureList.find(MapName(mapTextureList.contains(MapName(chapter)) ? chapter : 1));
    image.texture = found == mapTextureList.end() ? nullptr : found->second;
    image.color = Color::White();
    image.SetNativeSize();
    image.Host().anchoredPosition = GetChapterPos(chapter);
    image.Host().scale = Vec3(GetChapterScl(chapter), 1);
}

void MainQuestMap::SetPositionTween(int chapter, Ease ease, float duration)
{
    // 0 means that nothing has been shown yet. The move then starts and ends at the same chapter,
    // which still brings in the labels.
    const int from = current == 0 ? chapter : current;
    SetPosition(from);
    ShowPicture(*chapterImage, PictureOf(chapter, Part::Number), {.nativeSize = true});
    ShowPicture(*storyImage, PictureOf(chapter, Part::Story), {.nativeSize = true});
    // SetPosition has just set current to the starting chapter, so the target is noted only now.
    current = chapter;
    if (MapName(from) != MapName(chapter)) {
        crossFade = Run(CoSetMapCrossFade(chapter));
        return;
    }
    Tweens::ScaleTo(frontImage->Host(), Vec3(GetChapterScl(chapter), 1), {.seconds = duration, .ease = ease});
    // Only this one of the two equally long tweens has an onEnd, so the labels come in once.
    Tweens::MoveTo(frontImage->Host(), Vec3(GetChapterPos(chapter), 0),
        {.seconds = duration, .ease = ease, .onEnd = Guard(this, [this] { OnCompleteTween(); })});
}

Task MainQuestMap::CoSetMapCrossFade(int chapter)
{
    Place(*backImage, chapter);
    for (float alpha = 1 - FADE_STEP; alpha > 0; alpha -= FADE_STEP) {
        frontImage->color.a = alpha;
        backImage->color.a = 1 - alpha;
        co_await NextFrame();
    }
    // Place also resets the colour to white, which undoes the faded alpha of the front image.
    Place(*frontImage, chapter);
    backImage->texture = nullptr;
    OnCompleteTween();
}

void MainQuestMap::HideLabels()
{
    chapterAnim->Play("Map@Hide");
    storyAnim->Play("Map@Hide");
}

void MainQuestMap::OnCompleteTween()
{
    chapterAnim->Play("Map@ChapterIn");
    storyAnim->Play("Map@StoryIn");
}

} // namespace game
