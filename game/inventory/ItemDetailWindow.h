// The one window that shows a weapon, an accessory, a material, an item or a magic stone. It lasts across pages:
//
//     itemDetail = co_await mainManager->mainShare->CoCreate<ItemDetailWindow>();
//     itemDetail->OpenWeaponWindow(uniqueId, *mainManager, Guard(this, [this](int64_t) { ShowList(); }));
//
// It locks and unlocks owned equipment at the server. Where its out button leads is the caller's business, and as a
// rule `Utils::TransPageByItemDetail`. Asked for a piece that the player doesn't own, it logs that and stays shut.
#pragma once

#include "game/ui/framework/PageJumps.h"
#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/lists/ScrollHold.h"

namespace engine {
class Image;
class Sprite;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class AtlasAccessor;
class CharaIcon;
class ItemDetailSubWindow;
class ItemEffectWindow;
class MainTandemWindow;
struct PictureAddress;

class ItemDetailWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("ItemDetailWindow");

    // When it has closed, with the unique id of an owned piece and else the master id.
    using CallbackWindowClose = Callback<int64_t>;
    // After that, if the out button closed it.
    using CallbackWindowChangePage = Callback<int, ItemDetailType>;

    void OpenWeaponWindow(int64_t uniqueId, MainManager& manager, CallbackWindowClose onClose = {});
    void OpenAccessoryWindow(int64_t uniqueId, MainManager& manager, CallbackWindowClose onClose = {});
    // These look for the wearer among the labyrinth's units.
    void OpenLabyrinthWeaponWindow(int64_t uniqueId, MainManager& manager, CallbackWindowClose onClose = {});
    void OpenLabyrinthAccessoryWindow(int64_t uniqueId, MainManager& manager, CallbackWindowClose onClose = {});

    void OpenNotHaveWeaponWindow(int masterId, MainManager& manager, CallbackWindowClose onClose = {});
    void OpenNotHaveWeaponWindow(
        int masterId, int strVal, int abilityNo, MainManager& manager, CallbackWindowClose onClose = {});
    void OpenPictureBookWeaponWindow(int masterId, MainManager& manager, CallbackWindowClose onClose = {});
    void OpenNotHaveAccessoryWindow(int masterId, MainManager& manager, CallbackWindowClose onClose = {});
    void OpenNotHaveMaterialWindow(int masterId, MainManager& manager, CallbackWindowClose onClose = {});
    void OpenNotHaveItemWindow(int masterId, MainManager& manager, CallbackWindowClose onClose = {});

    // With an out button.
    void OpenMaterialWindow(
        int masterId, MainManager& manager, CallbackWindowChangePage onChange, CallbackWindowClose onClose = {});
    // `useWindow` serves items that recover AP. Without one those have no button.
    void OpenItemWindow(int masterId, MainManager& manager, ItemEffectWindow* useWindow,
        CallbackWindowChangePage onChange, CallbackWindowClose onClose = {}, bool showButton = true);
    void OpenMagicStoneWindow(int masterId, int level, MainManager& manager, CallbackWindowChangePage onChange = {},
        CallbackWindowClose onClose = {});

    void OnClickClose() override { CloseWindow(false, true); }
    void CloseWindow(bool flagChange, bool sound);

private:
    enum class OutButtonType {
        GET_MATERIAL_QUEST,
        TO_WEEK_QUEST,
        TO_GACHA,
        TO_EXCHANGE,
        ITEM_USE,
        TO_QUEST,
        TO_MAGIC_STONE_ENHANCE
    };

    void Begin(ItemDetailType type, int64_t id, MainManager& manager, CallbackWindowClose onClose,
        CallbackWindowChangePage onChange = {});
    void OpenOwned(
        ItemDetailType type, int64_t uniqueId, MainManager& manager, CallbackWindowClose onClose, bool isLabyrinth);

    void ShowWeapon(int masterId, int strVal, int abilityNo);
    void ShowAccessory(int masterId);
    void ShowMaterial(int masterId);
    void ShowItem(int masterId);

    void ShowFace(const std::string& name, const PictureAddress& picture, std::shared_ptr<Sprite> mark,
        std::shared_ptr<Sprite> rarity);
    void ShowValue(const std::string& title, int value);
    void ShowCondition(int conditionId);
    void ShowWearer(int unitMasterId);
    void ShowFavorite();
    void ShowOutButton(std::optional<OutButtonType> type);
    std::optional<OutButtonType> OutButtonOfItem() const;
    bool IsApItem() const;
    bool* FavoriteFlag() const;
    AtlasAccessor& Atlas() const;

    Task CoClickFavorite();
    void onClickOutButton();
    void ReturnUseItem(bool result);
    void OnClosed(bool flagChange);
    void OnDestroy() override { scrolls.Release(); }

    Ref<MainManager> managerMain;
    Ref<ItemEffectWindow> windowItemEffect;
    CallbackWindowClose callbackClose;
    CallbackWindowChangePage callbackChange;
    ItemDetailType typeDetail = ItemDetailType::WEAPON;
    int64_t winId = 0;
    ScrollHold scrolls;

    Ref<Image> imageJob, imageRarity, imageFavorite;
    Ref<TextureImage> rawimageItem;
    Ref<Text> textName, textMidleRightTitle, textMidleRightVal, texMinWeapon, texMaxWeapon, texCondition, textOutButton;
    Ref<Object> objMidleRightFrame, objPictureBookFrame, objConditionFrame, objOutButton, iconRoot;
    Ref<CharaIcon> iconChara;
    Ref<MainTandemWindow> tandemWindow;
    std::vector<Ref<ItemDetailSubWindow>> subDetail; // two
    std::shared_ptr<Sprite> sprSkillIcon, sprGrantSkillIcon, sprFavoriteOnImage, sprFavoriteOffImage;
    std::vector<std::string> outButtonLabels; // by OutButtonType

    DESCRIBE(ItemDetailWindow, (UIWindowBase), imageJob, imageRarity, imageFavorite, rawimageItem, textName,
        textMidleRightTitle, textMidleRightVal, texMinWeapon, texMaxWeapon, texCondition, textOutButton,
        objMidleRightFrame, objPictureBookFrame, objConditionFrame, objOutButton, iconRoot, iconChara, tandemWindow,
        subDetail, sprSkillIcon, sprGrantSkillIcon, sprFavoriteOnImage, sprFavoriteOffImage, outButtonLabels,
        CoClickFavorite, onClickOutButton)
};

} // namespace game
