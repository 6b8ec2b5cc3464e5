#pragma once

#include <array>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "cuisine/cuisine_data.h"
#include "engine/extension.h"
#include "engine/main_engine.h"
#include "progress/stomach.h"
#include "ui/remake/cooking_states.h"
#include "ui/remake/page_effects.h"
#include "ui/remake/page_frame.h"

namespace pellorin {

// One star of a dish's level.
struct StarGroup {
    Ref<Object> Off, On;  // its frame, and its light
};

// The cooking page: the dishes of a chapter, the one that is looked at, and the stomach. Cooks and other
// places of the world open it, and the status page holds one in which nothing can be cooked. It loads its own
// scene, binds the painted layers by their names, and gives its states the input; they decide what a confirm
// does.
class CookingUiRemake : public RemadePage, public std::enable_shared_from_this<CookingUiRemake> {
public:
    int Chapter = 0;               // from 0
    bool CanCook = true;           // there is a kitchen
    bool HasCloseState = true;     // with a button that closes it
    bool EnterWhenLoaded = false;  // takes the input as soon as it is there

    CookingUiRemake();
    // Where a player cooks: it takes the input. Nothing while another page is open.
    static void OpenInField(MainEngine& engine, int chapter);

    void Update(MainEngine& engine) override;
    // The input goes on there, or back to the hero.
    void Close(MainEngine& engine, std::shared_ptr<UserInputState> next);
    void Destroy();  // takes its scene away
    bool IsReady() const { return Root && !_routed.empty(); }

    // --- What is shown ---
    void SwitchChapter(int index);
    void SwitchToLabel(const Rect& label);  // to its chapter
    void Refresh();
    void RefreshDetail(CuisineDataBase* dish);
    std::span<CuisineDataBase* const> GetData() const;
    CuisineDataBase* GetCuisineByIndex(int index) const;
    void SetSelected(MainEngine& engine, int index);
    int RefreshCurrentSelected(MainEngine& engine);  // answers its place in the chapter, or -1

    // --- Cursors ---
    void SwitchSelectionFrame(int index);
    void CenterHover(const Rect& rect);
    void HoverStomach(int index);
    void ClearCursor();
    int CuisineCellsIndexOf(const Rect& rect) const;
    std::span<const Ref<Rect>> CellRects() const { return _rectsRecipes; }
    std::span<const Ref<Rect>> StomachStlotsRects() const { return _stomachSlotsRects; }  // left to right

    // --- Ingredients ---
    void SelectIngredients(int index, const CuisineDataBase* dish);
    std::span<const Ref<Rect>> GetIngredientRects(const CuisineDataBase* dish) const;
    void ShowIngredientDetail(bool on) const { Toggle(_ingredientDetail, on); }
    void SelectIngredietHide() const { Toggle(_ingredientSelection.Get(), false); }

    // --- Eating ---
    // Lets it fly into the first empty slot, where it is eaten. Nothing without such a slot.
    void Equip(CuisineDataBase* dish);
    void Exit();  // what still flies is eaten at once
    void PlayVomit() { _vomitAnimator.Play(); }
    void PlayUpgradeFx();
    void ShowUpgradeDetail(bool on) const { Toggle(_upgradeDetailGroup, on); }
    void ShowNextLevel(CuisineDataBase& dish);
    void ShowButtonCookSelected(bool on) const { Toggle(CookButtonSelect.Get(), on); }

    // --- Its states. Whoever holds one holds the page. ---
    pellorin::Entrance Entrance{*this};
    pellorin::StomachNav StomachNav{*this};
    pellorin::LabelNaviCuisine LabelNavi{*this};
    pellorin::SelectIngredients IngredienNav{*this};
    pellorin::UpgradeNav UpgradeNav{*this};
    pellorin::CookButtonNav CookButtonNav{*this};
    pellorin::CloseState CloseState{*this};
    std::shared_ptr<UserInputState> Share(UserInputState& state) { return {shared_from_this(), &state}; }

    Ref<Rect> Root;   // none until its scene is there
    Vec2 RootTarget;  // where the root glides to
    Ref<Object> PrefabCookingPerformance;
    Ref<Object> CookButton_CanNotCook, CookButton_CanCook, CookButtonSelect, CloseHover;
    Ref<Rect> ChapterLabelSelection;
    std::vector<MainCell> CuisineCells;
    DropBox Drops;

private:
    using Group = std::vector<Ref<Object>>;

    void Open();
    void Initialize();
    void BindEffects();
    void BindStomach();
    void BindLabels();
    void BindStars();
    void BindGrid();
    void BindStates();
    Object& Layer(std::string_view name) const { return IgnoingNumberFind(&Root->Owner(), name); }
    // Out of the pointer's way.
    Object& Frame(std::string_view name) const;
    Text& Label(std::string_view layer, std::string_view original, Color unknown = {0, 0, 0, 0}) const;

    void RefreshSelectedInCells();
    void RefreshGridIcons();
    void RefreshIngredients(CuisineDataBase* dish);
    void RefreshRecipe(const CuisineDataBase* dish);
    void RefreshUpgrade(CuisineDataBase* dish);
    void Eat();
    void FadeUpgradeFx();

    std::array<SceneLoader, 3> _sceneLoaders;
    ColorMap _colorMap;
    bool _firrtRefresh = false;  // since the dishes' icons are there

    // --- The dish that is looked at ---
    Ref<Image> _iconSelected;
    const Picture* _defaultSprite = nullptr;
    TextLocalizer _cuisineNameSelected, _descriptionSelected, _nextLevelDescription;
    Ref<Text> _currentExp, _expRequired, _upgradePrice;
    Color _expRequiredOriginColor;
    std::array<IngredientCell, 3> _ingredientCells;
    std::array<Ref<Rect>, 3> _rectsIngredients;
    TextLocalizer _ingredientDescription, _requiredText, _requiredRecipeName;
    Ref<Image> _requiredRecipe;
    Group _ingredientDetail, _upgradeDetailGroup, _requiredRecipsGroup, _expRequiredGroup,
        _droppingMonsterInfo, _upgradeButtons;
    Ref<Object> _upgradeSection;
    std::array<StarGroup, 7> _stars;

    // --- Cells and cursors ---
    Ref<Rect> _frameSelected, _gridCursor, _stomachSelectionFrame, _ingredientSelection;
    std::array<Ref<Image>, 3> _chapterLabels;
    std::array<Ref<Image>, Stomach2::kSlots> _stomachSlots;  // from left to right
    std::vector<Ref<Rect>> _rectsRecipes, _stomachSlotsRects;
    std::vector<Ref<Rect>> _routed;  // that lead the pointer to its states

    // --- What moves ---
    std::unique_ptr<FlyingItemEffect> _flyingItemEffect;
    CuisineDataBase* _toEquip = nullptr;  // flies at the moment
    int _stomachIndex = 0;                // to there
    SeqAnimator _eatingAnimator, _vomitAnimator;
    std::array<Ref<Rect>, 2> _upgradeFxes;  // of the first two chapters
    float _durationUpgradeFx = 0;           // seconds that are left
    Vec3 _velFx;
};

}  // namespace pellorin
