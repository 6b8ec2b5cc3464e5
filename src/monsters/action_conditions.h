#pragma once

#include <optional>
#include <vector>

#include "monsters/action_data2.h"
#include "monsters/path_finder.h"

// Conditions for a monster's action. They must be true before the action can be chosen, in addition to its
// range and cooldown.
namespace pellorin {

// --- By what the monster has eaten ---

class FireBallAvailible : public ActionCondition {
public:
    bool CanExecute(CustomeAction2& action) override;
};
class NoFireBall : public ActionCondition {
public:
    bool CanExecute(CustomeAction2& action) override;
};
class SnipperModeAvailible : public ActionCondition {
public:
    bool CanExecute(CustomeAction2& action) override;
};

// --- By the spell cards that it has cast ---

class SpellStepIsAbove : public ActionCondition {
public:
    explicit SpellStepIsAbove(int threshold) : _threshold(threshold) {}
    bool CanExecute(CustomeAction2& action) override;

private:
    int _threshold;
};
// Not used by any monster.
class SpellStepIsExactly : public ActionCondition {
public:
    explicit SpellStepIsExactly(int threshold) : _threshold(threshold) {}
    bool CanExecute(CustomeAction2& action) override;

private:
    int _threshold;
};

// Finds the place nearest to the hero where `Width` x `Height` cells are free. The condition is true if the
// hero is far away from this place. `Teleport` then moves the monster there.
class PlatformSpace : public ActionCondition {
public:
    const int Width, Height;

    PlatformSpace(int width, int height) : Width(width), Height(height) {}
    const std::optional<Vec2>& Nearest() const { return _nearest; }
    // Searches again for the free place that is nearest to the hero. Returns its squared distance from him.
    float UpdateNearest();
    bool CanExecute(CustomeAction2& action) override;

private:
    void EndRun(Vec2 hero, float& best);

    std::optional<Vec2> _nearest;
    std::vector<const PathfinderCell*> _run;  // free cells side by side, except those too near the left end
};

}  // namespace pellorin
