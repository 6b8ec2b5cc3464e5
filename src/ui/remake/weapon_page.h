#pragma once

#include <array>
#include <memory>
#include <span>
#include <vector>

#include "engine/extension.h"
#include "engine/main_engine.h"
#include "ui/remake/page_effects.h"
#include "ui/remake/page_frame.h"
#include "ui/remake/weapon_states.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

// The weapon page: the weapons of a chapter, the one that is looked at, and the hero's two hands. Forges and
// other places of the world open it, and the status page holds one in which nothing can be made. It loads its
// own scene, binds the painted layers by their names, and gives its states the input; they decide what a
// confirm does.
class WeaponUIRemake : public RemadePage, public std::enable_shared_from_this<WeaponUIRemake> {
public:
    bool CanCraft = true;            // there is a forge
    bool ShowingCloseButton = true;  // that closes it
    bool EnterLoaded = false;        // takes the input as soon as it is there

    WeaponUIRemake();
    // Where a player makes weapons: it takes the input. Nothing while another page is open.
    static void OpenInField(MainEngine& engine, int chapter);

    void Update(MainEngine& engine) override;
    // The input goes on there, or back to the hero.
    void Close(MainEngine& engine, std::shared_ptr<UserInputState> next);
    void Destroy();  // takes its scene away

    // --- What is shown ---
    void SetChapterPage(int chapter);  // from 0
    void SwitchToLabel(const Rect& label);
    void Refresh();
    void RefreshDetail(WeaponData2Base* weapon);
    std::span<WeaponData2Base* const> GetData() const;
    void ShowIngredient(int index);  // its words, and who drops it

    // --- Equipping ---
    void FlyToHand(const Rect& from, WeaponData2Base& weapon);
    void Equip();  // what still flies is in the hand at once

    // --- Its states. Whoever holds one holds the page. ---
    WeaponUiEntrance Entrance{*this};
    LabelStateWeapon LabelNavi{*this};
    WeaponIngredient IngredientsNav{*this};
    EquipOnHandState EquipNav{*this};
    CraftButtonState CraftNav{*this};
    WeaponUiClose CloseNav{*this};
    std::shared_ptr<UserInputState> Share(UserInputState& state) { return {shared_from_this(), &state}; }

    WeaponData2Base* CurrentSelected = nullptr;
    WeaponData2Base* ToEquip = nullptr;  // its icon flies to the hand

    // --- For its states ---
    Ref<Rect> Root;   // none until its scene is there
    Vec2 RootTarget;  // where the root glides to
    std::vector<Ref<Rect>> MainCellRects;
    Ref<Rect> MainCursor, MainSelectedFrame, ChapterLabelSelectionFrame, EquipFrame, IngredientSelectionFrame;
    Ref<Image> MainHandSlotIcon, SubHandSlotIcon;
    Ref<Object> CraftButton, CraftButtonHoverHint, ExitHover, CraftingPerformance;
    std::vector<Ref<Object>> IngredientDetail;

private:
    void Initialize();
    void BindDetail();
    void BindGrid();
    void BindLabels();
    void InitializeMouseNavi();
    Object& Layer(std::string_view name) const { return IgnoingNumberFind(&Root->Owner(), name); }
    Object& Frame(std::string_view name) const;  // hidden, and out of the pointer's way
    Text& Label(std::string_view layer, std::string_view original) const;

    void RefreshCells();
    void RefreshChapterStatus();
    void MoveSelectFrame();

    std::array<SceneLoader, 3> _sceneLoaders;
    ColorMap _colorMap;
    int _chapterIndex = 0;
    bool _firtRefresh = false;  // since the weapons' icons are there
    std::vector<Ref<Rect>> _routed;

    std::vector<MainCell> _mainCells;
    std::array<Ref<Object>, 3> _chapterBg;
    std::array<Ref<Image>, 3> _chapterLabels;
    std::unique_ptr<FlyingItemEffect> _flyingItem;

    // --- The weapon that is looked at ---
    Ref<Image> _iconDetail, _requiredRecipeIcon;
    TextLocalizer _weaponName, _weaponSlotName, _weaponDescription, _requireRecipeName, _requiring,
        _ingredientDescription;
    Ref<Text> _weaponExpRequired, _currentExp;
    std::array<Ref<Image>, 2> _slotIcons;  // main hand, other hand
    std::array<IngredientCell, 3> _ingredentCells;
    DropBox _drops;
    std::vector<Ref<Object>> _requredGroup, _monsterGroup, _priceGroup;
};

}  // namespace pellorin
