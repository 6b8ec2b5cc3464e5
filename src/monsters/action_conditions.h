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
// No monster uses it.
class SpellStepIsExactly : public ActionCondition {
public:
    explicit SpellStepIsExactly(int threshold) : _threshold(threshold) {}
    bool CanExecute(CustomeAction2& action) override;

private:
    int _threshold;
};

// Looks for places where `Width` x `Height` cells are free, and keeps the one nearest to the hero. The
// condition is true if even this place is far from the hero. `Teleport` moves the monster to it.
class PlatformSpace : public ActionCondition {
public:
    const int Width, Height;

    PlatformSpace(int width, int height) : Width(width), Height(height) {}
    const std::optional<Vec2>& Nearest() const { return _nearest; }
    // Searches for the nearest place again, and returns its squared distance from the hero.
    float UpdateNearest();
    bool CanExecute(CustomeAction2& action) override;

private:
    void EndRun(Vec2 hero, float& best);

    std::optional<Vec2> _nearest;
    std::vector<const PathfinderCell*> _run;  // free cells beside each other, without the margin on the left
};

}  // namespace pellorin
