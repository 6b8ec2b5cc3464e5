#pragma once

#include <functional>
#include <memory>

#include "engine/input_state.h"
#include "host/ui/rect.h"
#include "ui/framework/confirming_stack.h"

// What a player can do with a dish on the older pages: cook it, eat it, bring it up. All of these pages go
// through here.
namespace pellorin {

class CuisineDataBase;

// A page that wants to know when a dish was cooked for the first time.
class ICookingListener {
public:
    virtual ~ICookingListener() = default;
    virtual void PerformFinished() = 0;
};

// The first use of a dish cooks it, for ingredients and experience, and he eats it if there is room. Each
// later one is a free helping. What he has eaten already leads on to its upgrade.
class ConfirmEat : public INaviEndConfirm {
public:
    static ConfirmEat& Instance();  // of whoever has none of his own
    static inline int IndexEat =
        -1;  // the stomach's slot that the last dish went into; -1: it was cooked only

    // Where the icon of what he eats flies from and to. None: the cells of the page that shows.
    Ref<Rect> FlyingFxFrom, FlyingFxTo;
    ICookingListener* Callback = nullptr;  // outlives this

    // On the selected dish, for a page's list. Then the game is saved: after a first cooking, which counts at
    // its end, not before.
    void Execute(const PageItem& data, MainEngine& engine) override;
    // Says why not where it doesn't work. `completed` is called when a dish was cooked for the first time.
    void Use(CuisineDataBase* dish, MainEngine& engine, bool tryUpgrade,
             std::function<void()> completed = {});
    // Gives the input to the page's upgrade button. False: there is nothing to upgrade.
    bool TryUpgrade(CuisineDataBase& dish, MainEngine& engine);

    static void PopNotEnoughExp();
    static void PopNotEnoughIngredient();

private:
    void UpdateRecipeRecord(CuisineDataBase& dish, std::function<void()> completed);
    void ToStamachPerformance(CuisineDataBase& dish) const;

    std::shared_ptr<UserInputState> _upgradeState;
};

// Brings a dish up again.
class ConfirmStomach : public INaviEndConfirm {
public:
    void Execute(const PageItem& data, MainEngine& engine) override;
    static void Execute(const CuisineDataBase* dish);
};

}  // namespace pellorin
