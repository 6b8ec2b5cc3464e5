#pragma once

#include <functional>
#include <memory>

#include "engine/input_state.h"
#include "host/ui/rect.h"
#include "ui/framework/confirming_stack.h"

// What a player can do with a dish on the older pages: cook it, eat it, and spit it out. All these pages use
// the same classes.
namespace pellorin {

class CuisineDataBase;

// Is notified when a dish was cooked for the first time.
class ICookingListener {
public:
    virtual ~ICookingListener() = default;
    virtual void PerformFinished() = 0;
};

// Uses a dish. The first time, this cooks it for ingredients and experience, and the hero eats it if there is
// a free slot in his stomach. Later he can eat it again for free. If he has already eaten it, or has no free
// slot, the player can upgrade the dish instead.
class ConfirmEat : public INaviEndConfirm {
public:
    static ConfirmEat& Instance();  // returns an instance for pages without one of their own
    static inline int IndexEat =
        -1;  // the slot of the stomach with the dish that was eaten last; -1: the dish was only cooked

    // The start and the end of the icon's flight. Null: cells of the open page are used.
    Ref<Rect> FlyingFxFrom, FlyingFxTo;
    ICookingListener* Callback = nullptr;  // must exist for at least as long as this object

    // Uses the chosen dish of a page, and saves the game. When a dish is cooked for the first time, the game
    // is saved after the cut-scene, because only then the dish is in the list of cooked dishes.
    void Execute(const PageItem& data, MainEngine& engine) override;
    // Cooks or eats a dish, or shows the player why this isn't possible. `completed` is called when the dish
    // was cooked for the first time.
    void Use(CuisineDataBase* dish, MainEngine& engine, bool tryUpgrade,
             std::function<void()> completed = {});
    // Lets the upgrade button of the page receive the input. Returns false if there is nothing to upgrade.
    bool TryUpgrade(CuisineDataBase& dish, MainEngine& engine);

    static void PopNotEnoughExp();
    static void PopNotEnoughIngredient();

private:
    void UpdateRecipeRecord(CuisineDataBase& dish, std::function<void()> completed);
    void ToStamachPerformance(CuisineDataBase& dish) const;

    std::shared_ptr<UserInputState> _upgradeState;
};

// Lets the hero spit out a dish.
class ConfirmStomach : public INaviEndConfirm {
public:
    void Execute(const PageItem& data, MainEngine& engine) override;
    static void Execute(const CuisineDataBase* dish);
};

}  // namespace pellorin
