#pragma once

#include <optional>
#include <vector>

#include "monsters/action_data2.h"
#include "monsters/path_finder.h"

// Conditions under which a monster may choose an action, besides the action's range and cooldown.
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
// No monster has it.
class SpellStepIsExactly : public ActionCondition {
public:
    explicit SpellStepIsExactly(int threshold) : _threshold(threshold) {}
    bool CanExecute(CustomeAction2& action) override;

private:
    int _threshold;
};

// Finds the place nearest to the hero where `Width` x `Height` cells are free. The condition is true while
// the hero is far from any such place. `Teleport` leads to the place that was found last.
class PlatformSpace : public ActionCondition {
public:
    const int Width, Height;

    PlatformSpace(int width, int height) : Width(width), Height(height) {}
    const std::optional<Vec2>& Nearest() const { return _nearest; }
    // Finds the nearest place anew, and returns its squared distance from the hero.
    float UpdateNearest();
    bool CanExecute(CustomeAction2& action) override;

private:
    void EndRun(Vec2 hero, float& best);

    std::optional<Vec2> _nearest;
    std::vector<const PathfinderCell*> _run;  // adjacent free cells in a row, without the margin at the left
};

}  // namespace pellorin
