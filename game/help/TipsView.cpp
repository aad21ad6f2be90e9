/*
 * Covers a wait with a picture and a tip. Init comes first: it picks and shuffles the tips, then
 * waits for a background. Show brings the view up and fades it in, a tap moves tipsCount on
 * through the shuffled list, and Hide takes the view down and lets the picture go. Of these steps
 * only Init sets the alpha back to 0, so a view shown again without a new Init appears at once
 * instead of fading.
 */
#include "game/help/TipsView.h"

#include "engine/animation/Animator.h"
#include "engine/assets/Bundle.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/format/Format.h"
#include "engine/scene/Resources.h"
#include "engine/ui/Group.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/data/master/CSVAccessor.h"
#include "game/framework/kro/ObjectUtils.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Indicator.h"

namespace game {

REGISTER(TipsView)

namespace {

constexpr int FADE_FRAME = 5;
constexpr float FADE_IN = 1, FADE_OUT = 0;
constexpr double MOST_PICTURE_SECONDS = 3;
constexpr auto TIPSBG_BUNDLE_FORMAT = "image/tips/{0}";

// The rows from id 1 on that `wanted` accepts, by ascending id.
template <class Row>
std::vector<const Row*> RowsOf(const MasterDictionary<int, Row>& table, auto wanted)
{
    // These point into the table itself, so callers copy the strings they need beyond the call or
    // across a wait.
    std::vector<const Row*> rows;
    for (const Row& row : table) {
        if (row.id >= 1 && wanted(row))
            rows.push_back(&row);
    }
    std::ranges::sort(rows, {}, &Row::id);
    return rows;
}

std::vector<std::string> TipTexts(bool forUnion)
{
    const auto fits = [forUnion](const TipsData& tip) {
        // Only the UNION category is told apart: any other value, NONE included, counts as an
        // ordinary tip.
        return (TipsView::TIPS_CATEGORY(tip.tips_category) == TipsView::TIPS_CATEGORY::UNION) == forUnion;
    };
    std::vector<std::string> texts;
    for (const TipsData* tip : RowsOf(Tables().GetTipsDataTable(), fits))
        texts.push_back(tip->tips_text);
    return texts;
}

} // namespace

void TipsView::Shuffle(std::vector<std::string>& list)
{
    // Each place in turn swaps with a random one from itself to the end, so Range must exclude its
    // upper bound. With 3 entries, place 0 draws from 0 to 2, place 1 from 1 to 2, and place 2
    // keeps what is left.
    const int count = static_cast<int>(list.size());
    for (int index = 0; index < count; ++index)
        std::swap(list[index], list[Random::Range(index, count)]);
}

Task TipsView::Init()
{
    isInited = false;
    // Read and cleared before the wait below, so a flag set while the picture loads counts for the
    // Init after this one.
    tipsParam = TipTexts(std::exchange(isUnion, false));
    Shuffle(tipsParam);
    windowFlame->texture = co_await CoLoadBackground();
    // A view already on screen keeps its alpha; a hidden one starts its next fade from 0.
    if (!IsShow())
        canvasGroup->alpha = FADE_OUT;
    SetActive(readyText, false);
    isInited = true;
}

// This must end after a failure too: the way back to the title waits for the change of scene that waits for this.
TaskOf<std::shared_ptr<Texture>> TipsView::CoLoadBackground()
{
    DataLoader& loader = *Share::Get().dataloader;
    const auto rows = RowsOf(Tables().GetTipsBgDataTable(), [](const TipsBgData& row) { return row.is_show; });
    // Without a row or a ready loader no callback would come, so this answers at once rather than
    // waiting out the limit.
    if (rows.empty() || !loader.IsInitialize())
        co_return nullptr;
    const std::string asset = rows[Random::Range(0, static_cast<int>(rows.size()))]->asset_name;
    const std::string name = BundleName(Format(TIPSBG_BUNDLE_FORMAT, asset));

    Signal<std::shared_ptr<Texture>> loaded;
    // Holds its own copies of the names and the signal, since the bundle may arrive after the wait
    // has given up. The request is then still handed back.
    const auto take = [&loader, asset, name, loaded](std::shared_ptr<Bundle> bundle) {
        const std::shared_ptr<Texture> picture = bundle->Load<Texture>(asset);
        loaded(picture ? picture : bundle->Load<Texture>(DataLoader::IMAGE_DUMMY_ASSET_NAME));
        loader.UnLoadRequest(name);
    };
    loader.LoadRequest(name, take, [loaded] { loaded(nullptr); });
    const double latest = Clock::RealTime() + MOST_PICTURE_SECONDS;
    co_await Until([&] { return loaded.HasCome() || Clock::RealTime() > latest; });
    co_return loaded.HasCome() ? loaded.Result() : nullptr;
}

void TipsView::Show(Callback<> onComplete)
{
    GlobalUI::Get().indicator->SetDisable();
    obj->SetActive(true);
    ShowTip(0);
    loading->Play("Point");
    ring->Play("Ring@Loop");
    fade = Run(CoFade(FADE_IN, FADE_FRAME, std::move(onComplete)));
}

void TipsView::Hide()
{
    GlobalUI::Get().indicator->SetEnable();
    obj->SetActive(false);
    // The picture must be let go before the release below, or it would still count as used.
    windowFlame->texture = nullptr;
    Resources::ReleaseUnused();
}

bool TipsView::IsShow() const
{
    return obj->IsActive();
}

void TipsView::SetReadyText(int readyCount, int entryCount, int countDownTime)
{
    readyText->text = Format(
        "討伐エントリー　{0}/{1}　{2}秒", std::max(readyCount, 0), std::max(entryCount, 0), std::max(countDownTime, 0));
}

void TipsView::OnColorUpdated(Color color)
{
    canvasGroup->alpha = color.a;
}

void TipsView::OnUpdate()
{
    if (isInited && IsShow() && Kro::Utils::GetMouseButtonDown())
        ShowTip(tipsCount + 1);
}

void TipsView::ShowTip(size_t index)
{
    SetActive(card, !tipsParam.empty());
    if (tipsParam.empty())
        return;
    // Wraps round: with 3 tips, a tap on tip 2 asks for 3, and 3 % 3 gives 0. The check above
    // keeps the divisor from being zero.
    tipsCount = index % tipsParam.size();
    mainText->text = tipsParam[tipsCount];
    card->Play("Next");
}

Task TipsView::CoFade(float alphaTarget, int frame, Callback<> onComplete)
{
    const float from = canvasGroup->alpha;
    // From 0 to 1 in 5 frames this gives 0.2, 0.4, 0.6, 0.8 and exactly 1. If the alpha is already
    // at the target, the loop is skipped and onComplete runs without waiting a frame.
    for (int step = 1; step <= frame && from != alphaTarget; ++step) {
        canvasGroup->alpha = std::lerp(from, alphaTarget, static_cast<float>(step) / static_cast<float>(frame));
        co_await NextFrame();
    }
    onComplete();
}

} // namespace game
