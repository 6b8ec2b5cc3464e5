#pragma once

#include <array>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/extension.h"
#include "engine/main_engine.h"
#include "progress/ingredients.h"
#include "ui/remake/craft_states.h"
#include "ui/remake/page_effects.h"
#include "ui/remake/page_frame.h"

namespace pellorin {

class ImportantItem2;

// The names of the layers in the scene of the cooking page or of the weapon page. Names that are the same in
// both scenes are in craft_page.cpp.
struct CraftPageLayers {
    struct Chapter {
        std::string_view Title, Label;
        ImportantItem2* Book;  // the chapter's tab is visible when the player has this book
    };
    struct Price {
        std::string_view Back, Icon, Number;
    };

    std::string_view Scene, Icons;  // the scene of the page, and the scene with its icons
    // the canvas with all templates, and the template of the cut-scene
    std::string_view Templates, Performance;
    std::string_view Words, SmallWords, Numbers;  // templates of labels
    std::array<Chapter, 3> Chapters;
    std::string_view LabelFrame;
    CellLayers Cells;
    // `Cursor` is the frame around the cell under the cursor. `Chosen` is the frame around the cell whose
    // details are visible.
    std::string_view Cursor, Chosen;
    std::string_view Icon, Name, Description;
    Price Needs;  // the necessary experience
    std::string_view Button, ButtonFrame;
};

// The dish or weapon whose details a crafting page shows.
struct CraftThing {
    const Picture* Icon = nullptr;
    Color Tint{1, 1, 1};
    std::string Name, Source;  // the untranslated name and description
    std::string Description;   // the description in the player's language
    int ExpRequired = 0;       // price in experience; only shown until the dish or weapon was made once
    // a recipe that the player doesn't have; shown instead of the ingredients
    ImportantItem2* MissingRecipe = nullptr;
    const IngredientPairs3* Ingredients = nullptr;
    bool IsNew = false;       // true: the hero knows how to make the dish or weapon, but hasn't done so yet
    bool IsUsed = false;      // true: the hero has eaten the dish or holds the weapon
    bool CanTake = false;     // true: the dish or weapon was already made, and the hero could eat or hold it
    bool CanImprove = false;  // true: the next level is shown below the description

    int Kinds() const;  // returns the number of different ingredients
};

// A page on which the player makes dishes or weapons. It contains a grid for each chapter, the details of the
// chosen dish or weapon with its ingredients, and below them what the hero has eaten or holds. Stoves and
// forges open the page. The status page also contains such a page, but nothing can be made there. The page
// loads its own scene, and finds the objects there by the names in `CraftPageLayers`. The derived classes
// define what the confirm key does.
class CraftPage : public RemadePage, public std::enable_shared_from_this<CraftPage> {
public:
    int Chapter = 0;               // 0: first chapter
    bool CanCraft = true;          // true: there is a stove or a forge
    bool HasCloseButton = true;    // false: this page is part of the status page
    bool EnterWhenLoaded = false;  // true: the page receives the input when its scene is loaded

    void Update(MainEngine& engine) override;
    // Closes the page. Afterwards `next` receives the input, or the hero if `next` is null.
    void Close(MainEngine& engine, std::shared_ptr<UserInputState> next);
    void Destroy();  // unloads the page's scene
    bool IsReady() const { return Root && !_routed.empty(); }

    // --- What is shown ---
    void SwitchChapter(int index);
    void SwitchToLabel(const Rect& label);  // shows the chapter of this tab
    virtual void Refresh();                 // updates everything except the details
    // Returns the cell to which the cursor moves when it comes back from below the grid.
    virtual int CellAfterReturn(int cell) const { return cell; }
    virtual int Count() const = 0;       // returns the number of dishes or weapons in the chapter
    virtual void LookAt(int index) = 0;  // shows the details of the dish or weapon in a cell, if there is one
    virtual void LookAtSlot(int index) = 0;
    virtual CraftThing Selected() const = 0;  // returns the dish or weapon whose details are visible
    void ShowIngredient(int index);  // shows the ingredient's description and the monster that drops it
    void HideIngredient() const;
    // Shows the button that empties the chosen slot, if the slot isn't empty. The button stays until another
    // dish or weapon is chosen.
    void ShowSlotButton() const;
    // Shows the icon of the confirm key on the button that this key presses now.
    virtual void PlaceKey() const;
    virtual void HideKey() const;                        // removes the icon from all buttons
    std::span<const Ref<Rect>> IngredientRects() const;  // returns the areas of the visible ingredients

    // --- What is done ---
    virtual void Choose() = 0;  // makes the chosen dish or weapon, or lets the hero eat or hold it
    // Moves the cursor to the first visible ingredient that the player doesn't have enough of.
    void LookAtFirstMissing();
    virtual void EmptySlot(int index) = 0;
    virtual void Finish() = 0;  // ends the flight of an icon at once
    // returns the value in the saved game that tells whether the cut-scene was already seen
    virtual bool& PerformanceSeen() = 0;
    virtual void RememberMade() = 0;  // stores that the chosen dish or weapon was made
    virtual void Take() = 0;          // lets the hero eat the chosen dish or hold the chosen weapon

    // --- Its input states. A pointer to one of them keeps the page alive. ---
    pellorin::Entrance Entrance{*this};
    CraftSlots SlotsNav{*this};
    ChapterLabels LabelNavi{*this};
    SelectIngredients IngredienNav{*this};
    CraftButtonNav CraftNav{*this};
    CloseState CloseNav{*this};
    std::shared_ptr<UserInputState> Share(UserInputState& state) { return {shared_from_this(), &state}; }

    Ref<Rect> Root;   // null until the page's scene is loaded
    Vec2 RootTarget;  // the position to which the root moves
    std::span<const Ref<Rect>> CellRects() const { return _cellRects; }
    std::vector<Ref<Rect>> SlotRects;
    Ref<Rect> Cursor, SlotFrame, LabelFrame;
    Ref<Object> CraftButtonFrame, CloseFrame;
    bool HasCraftButton() const { return CraftButton->ActiveSelf() || _takeButton->ActiveSelf(); }
    // templates of the cut-scene and of the pop-up for a new dish or weapon
    Ref<Object> Performance, NewItem;

protected:
    explicit CraftPage(const CraftPageLayers& layers);

    virtual void Bind() = 0;  // finds the layers that only this page has, and sets SlotRects and SlotFrame
    virtual void AddNavs(std::vector<UiRemakeNav>&) {}
    virtual void RefreshCell(int index, const MainCell& cell) = 0;
    // Returns the pointer in the engine that holds this page.
    virtual std::shared_ptr<RemadePage>& Place(MainEngine& engine) const = 0;

    // Shows the details of a dish or weapon. `place` is the index of its cell, or -1 if it has none on this
    // page.
    void ShowThing(const CraftThing& thing, int place);
    void Fly(int from, Rect& target, const Picture* icon);

    Object& Layer(std::string_view name) const { return IgnoingNumberFind(&Root->Owner(), name); }
    // hides the layer, makes the pointer ignore it, and returns it
    Object& Frame(std::string_view name) const;
    Text& Label(std::string_view layer, std::string_view original) const;
    Ref<Object> CraftButton;

private:
    Ref<Object> _slotButton, _takeButton;
    using Group = std::vector<Ref<Object>>;

    void Open(MainEngine& engine);
    void BindChapters();
    void BindGrid();
    void BindDetail();
    void RoutePointer();
    IngredientPairs3 FittingIngredients(const IngredientPairs3& ingredients) const;
    void ShareRoom(int rows);
    // Returns true if the page shows its own title and the hero's experience at the top. As a part of the
    // status page it doesn't, because the tabs are there.
    bool HasHeading() const { return HasCloseButton; }

    const CraftPageLayers& _layers;
    std::array<SceneLoader, 3> _sceneLoaders;
    ColorMap _colorMap;
    bool _hasIcons = false;  // true: the icons are loaded, and the page shows them
    std::vector<Ref<Rect>> _routed;
    std::array<Ref<Image>, 3> _chapterLabels;
    std::vector<MainCell> _cells;
    std::vector<Ref<Rect>> _cellRects;
    Ref<Rect> _chosenFrame, _ingredientFrame;
    std::unique_ptr<FlyingItemEffect> _flyingItem;

    // --- The thing shown in detail ---
    Ref<Image> _icon, _recipeIcon;
    TextLocalizer _name, _description, _recipeNeeded, _recipeName, _ingredientDescription;
    Ref<Text> _currentExp, _expRequired;
    Ref<Image> _expMark;        // shows whether the hero has enough experience
    Ref<Object> _nothingThere;  // this text is visible if the chosen cell or slot is empty
    std::array<IngredientCell, 3> _ingredients;
    IngredientPairs3 _shownIngredients;  // the ingredients in the rows
    std::array<Ref<Rect>, 3> _ingredientRects;
    std::array<Vec2, 3> _rows;  // positions of the rows when all three are visible
    Ref<Text> _words;           // the label of the description
    float _wordsHeight = 0;     // height of the description when all three rows are visible
    DropBox _drops;
    Group _recipeGroup, _priceGroup, _ingredientDetail;
};

}  // namespace pellorin
