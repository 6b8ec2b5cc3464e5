#pragma once

#include <functional>
#include <memory>

#include "engine/input_state.h"
#include "host/ui/rect.h"
#include "ui/framework/confirming_stack.h"

// All that a player can do with a dish on the older pages: cook it, eat it, spit it out. All of these pages
// use these classes.
namespace pellorin {

class CuisineDataBase;

// Notified when a dish was cooked for the first time.
class ICookingListener {
public:
    virtual ~ICookingListener() = default;
    virtual void PerformFinished() = 0;
};

// The first use of a dish cooks it, for ingredients and experience, and the hero eats it if his stomach has a
// free slot. Each later use is a free helping. A dish that he has eaten already leads on to its upgrade.
class ConfirmEat : public INaviEndConfirm {
public:
    static ConfirmEat& Instance();  // for pages that have none of their own
    static inline int IndexEat =
        -1;  // slot of the stomach with the dish that was eaten last; -1 if it was only cooked

    // Start and end of the flight of the eaten dish's icon. If null, cells of the open page are used.
    Ref<Rect> FlyingFxFrom, FlyingFxTo;
    ICookingListener* Callback = nullptr;  // must outlive this object

    // Uses the selected dish of a page's list, and saves the game. When a dish is cooked for the first time,
    // the game is saved after the cut-scene, because the dish only counts then.
    void Execute(const PageItem& data, MainEngine& engine) override;
    // If the dish can't be used, tells the player why. `completed` is called when a dish was cooked for the
    // first time.
    void Use(CuisineDataBase* dish, MainEngine& engine, bool tryUpgrade,
             std::function<void()> completed = {});
    // Gives the input to the page's upgrade button. False if there is nothing to upgrade.
    bool TryUpgrade(CuisineDataBase& dish, MainEngine& engine);

    static void PopNotEnoughExp();
    static void PopNotEnoughIngredient();

private:
    void UpdateRecipeRecord(CuisineDataBase& dish, std::function<void()> completed);
    void ToStamachPerformance(CuisineDataBase& dish) const;

    std::shared_ptr<UserInputState> _upgradeState;
};

// Lets the hero spit a dish out.
class ConfirmStomach : public INaviEndConfirm {
public:
    void Execute(const PageItem& data, MainEngine& engine) override;
    static void Execute(const CuisineDataBase* dish);
};

}  // namespace pellorin
