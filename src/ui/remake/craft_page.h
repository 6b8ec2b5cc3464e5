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

// Names of the layers that a crafting page (for dishes or for weapons) finds in its scene. Layers with the
// same name on both pages are in craft_page.cpp.
struct CraftPageLayers {
    struct Chapter {
        std::string_view Title, Label;
        ImportantItem2* Book;  // the chapter's label is shown once the player has this book
    };
    struct Price {
        std::string_view Back, Icon, Number;
    };

    std::string_view Scene, Icons;                // the page's scene, and the scene of the icons on it
    std::string_view Templates, Performance;      // the canvas of all templates, and the cut-scene among them
    std::string_view Words, SmallWords, Numbers;  // templates of labels there
    std::array<Chapter, 3> Chapters;
    std::string_view LabelFrame;
    CellLayers Cells;
    // Frames: around the cell under the cursor, and around the one shown in detail.
    std::string_view Cursor, Chosen;
    std::string_view Icon, Name, Description;
    Price Needs;  // the experience that the dish or weapon takes
    std::string_view Button, ButtonFrame;
};

// The dish or weapon that a crafting page shows in detail.
struct CraftThing {
    const Picture* Icon = nullptr;
    Color Tint{1, 1, 1};
    std::string Name, Source;                 // untranslated; `Source` is the description
    std::string Description;                  // as it is shown, in the player's language
    int ExpRequired = 0;                      // shown while it can be made for the first time
    ImportantItem2* MissingRecipe = nullptr;  // shown in place of the ingredients
    const IngredientPairs3* Ingredients = nullptr;
    bool IsNew = false;       // it wasn't made yet, and the hero knows how
    bool IsUsed = false;      // eaten, or in the hero's hand
    bool CanTake = false;     // it was made, and the hero could eat or hold it
    bool CanImprove = false;  // its next level is shown below the description

    int Kinds() const;  // number of different ingredients
};

// A page on which the player makes dishes or weapons: a grid with those of a chapter, the chosen one with its
// ingredients, and below them what the hero has eaten or holds. Kitchens and forges open it; the status page
// also contains one, where nothing can be made. It loads its own scene, finds the painted layers by their
// names, and gives the input to its states. The derived pages define what the confirm key does.
class CraftPage : public RemadePage, public std::enable_shared_from_this<CraftPage> {
public:
    int Chapter = 0;               // from 0
    bool CanCraft = true;          // there is a kitchen, or a forge
    bool HasCloseButton = true;    // false while this page is part of the status page
    bool EnterWhenLoaded = false;  // takes the input as soon as its scene is loaded

    void Update(MainEngine& engine) override;
    // Gives the input to `next`, or back to the hero if that is null.
    void Close(MainEngine& engine, std::shared_ptr<UserInputState> next);
    void Destroy();  // unloads its scene
    bool IsReady() const { return Root && !_routed.empty(); }

    // --- What is shown ---
    void SwitchChapter(int index);
    void SwitchToLabel(const Rect& label);  // to the label's chapter
    virtual void Refresh();                 // refreshes all but the details
    // Returns the cell to which the frame goes back from below the grid.
    virtual int ComesBackTo(int cell) const { return cell; }
    virtual int Count() const = 0;       // number of the chapter's dishes or weapons
    virtual void LookAt(int index) = 0;  // shows the details of a cell's dish or weapon, or none
    virtual void LookAtSlot(int index) = 0;
    virtual CraftThing Selected() const = 0;  // the dish or weapon that is shown in detail
    void ShowIngredient(int index);           // its description, and the monster that drops it
    void HideIngredient() const;
    // Shows the button that empties the chosen slot, if there is something in it. It stays until another dish
    // or weapon is chosen.
    void ShowSlotButton() const;
    // Shows the confirm key's icon on the button that the key presses, such as the one that makes or takes.
    // The pointer can press all buttons.
    virtual void PlaceKey() const;
    virtual void HideKey() const;                        // for cases in which the key presses no button
    std::span<const Ref<Rect>> IngredientRects() const;  // of the dish or weapon that is shown

    // --- What is done ---
    virtual void Choose() = 0;  // makes the chosen dish or weapon, or takes it
    // Moves to the first of the shown ingredients of which the player has too little.
    void LookAtFirstMissing();
    virtual void EmptySlot(int index) = 0;
    virtual void Finish() = 0;            // ends the flight of an icon at once
    virtual bool& PerformanceSeen() = 0;  // flag in the saved game: the cut-scene was seen once
    virtual void RememberMade() = 0;      // records that the chosen dish or weapon was made
    virtual void Take() = 0;              // the hero eats the chosen dish, or holds the chosen weapon

    // --- Its input states. A pointer to one of them keeps the page alive. ---
    pellorin::Entrance Entrance{*this};
    CraftSlots SlotsNav{*this};
    ChapterLabels LabelNavi{*this};
    SelectIngredients IngredienNav{*this};
    CraftButtonNav CraftNav{*this};
    CloseState CloseNav{*this};
    std::shared_ptr<UserInputState> Share(UserInputState& state) { return {shared_from_this(), &state}; }

    Ref<Rect> Root;   // null until the page's scene is loaded
    Vec2 RootTarget;  // where the root glides to
    std::span<const Ref<Rect>> CellRects() const { return _cellRects; }
    std::vector<Ref<Rect>> SlotRects;
    Ref<Rect> Cursor, SlotFrame, LabelFrame;
    Ref<Object> CraftButtonFrame, CloseFrame;
    bool HasCraftButton() const { return CraftButton->ActiveSelf() || _takeButton->ActiveSelf(); }
    Ref<Object> Performance, NewItem;  // templates of the cut-scene, and of the pop-up with the new thing

protected:
    explicit CraftPage(const CraftPageLayers& layers);

    virtual void Bind() = 0;  // finds the page's own layers, SlotRects and SlotFrame
    virtual void AddNavs(std::vector<UiRemakeNav>&) {}
    virtual void RefreshCell(int index, const MainCell& cell) = 0;
    // Returns the engine's pointer to this page.
    virtual std::shared_ptr<RemadePage>& Place(MainEngine& engine) const = 0;

    // Shows the thing in detail. `place` is its cell, or -1.
    void ShowThing(const CraftThing& thing, int place);
    void Fly(int from, Rect& target, const Picture* icon);

    Object& Layer(std::string_view name) const { return IgnoingNumberFind(&Root->Owner(), name); }
    Object& Frame(std::string_view name) const;  // returns the layer, hidden, and ignored by the pointer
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
    IngredientPairs3 InRows(const IngredientPairs3& ingredients) const;
    void ShareRoom(int rows);
    // True if the page shows its own name and the hero's experience at its top. The status page has its tabs
    // there.
    bool HasHeading() const { return HasCloseButton; }

    const CraftPageLayers& _layers;
    std::array<SceneLoader, 3> _sceneLoaders;
    ColorMap _colorMap;
    bool _hasIcons = false;  // the page was refreshed after the icons were loaded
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
    Ref<Object> _nothingThere;  // says that nothing is in the chosen place
    std::array<IngredientCell, 3> _ingredients;
    IngredientPairs3 _named;  // the ingredients that the rows show
    std::array<Ref<Rect>, 3> _ingredientRects;
    std::array<Vec2, 3> _rows;  // places of the rows if all three are shown
    Ref<Text> _words;           // the label of the description
    float _wordsHeight = 0;     // height of the description if all three rows are shown
    DropBox _drops;
    Group _recipeGroup, _priceGroup, _ingredientDetail;
};

}  // namespace pellorin
