/*
 * Tests whether a monster may choose an action, by its powers, its spell card index or the free
 * space near the hero. The first two kinds only read fields of the action's Owner. PlatformSpace
 * scans the cells of PathFinder row by row and keeps the best place in _nearest, where it can be
 * read after the test.
 */
#include "monsters/action_conditions.h"

#include "monsters/monster.h"
#include "monsters/monster_actions.h"
#include "monsters/targets.h"

namespace pellorin {
namespace {

// Square units, because this file compares only squared distances.
constexpr float kMaxDistanceSquared = 10000, kFarDistanceSquared = 25;

}  // namespace

// Exactly one of this, NoFireBall and SnipperModeAvailible is true, as long as SnipperBuff is only
// gained after CanFireFireBall. ChangeCusine offers the dishes in that order.
bool FireBallAvailible::CanExecute(CustomeAction2& action) {
    return action.Owner->CanFireFireBall && !action.Owner->SnipperBuff;
}
bool NoFireBall::CanExecute(CustomeAction2& action) {
    return !action.Owner->CanFireFireBall;
}
bool SnipperModeAvailible::CanExecute(CustomeAction2& action) {
    return action.Owner->SnipperBuff;
}
// Equality counts: with a threshold of 3, the condition is already true at index 3.
bool SpellStepIsAbove::CanExecute(CustomeAction2& action) {
    return action.Owner->spellCardIndex >= _threshold;
}
bool SpellStepIsExactly::CanExecute(CustomeAction2& action) {
    return action.Owner->spellCardIndex == _threshold;
}

float PlatformSpace::UpdateNearest() {
    const std::vector<PathfinderCell>& cells = PathFinder::Instance().Nodes();
    const Vec2 hero = HeroPlace();
    // Only a place less than 100 units away can beat this start value. If there is none, the
    // result stays 10000 and _nearest stays empty.
    float best = kMaxDistanceSquared;
    _nearest.reset();
    _run.clear();
    for (int row = 0; row < PathFinder::Height; ++row) {
        int margin = Width / 2;
        for (int column = 0; column < PathFinder::Width; ++column) {
            const auto at = [&](int y) {
                return &cells[static_cast<size_t>(y * PathFinder::Width + column)];
            };
            if (at(row)->HeightFromGround >= Height) {
                if (margin-- <= 0) {
                    _run.push_back(at(row + 1 - Height));
                }
            } else if (!_run.empty()) {
                EndRun(hero, best);
                margin = Width / 2;
            }
        }
        EndRun(hero, best);
    }
    return best;
}

void PlatformSpace::EndRun(Vec2 hero, float& best) {
    // Cuts off the cells too near the right end: with Width 5, a run of 6 cells loses its last 2.
    // The minimum keeps the unsigned size of a short run from wrapping around.
    const size_t margin = std::min(static_cast<size_t>(Width / 2), _run.size());
    _run.resize(_run.size() - margin);
    for (const PathfinderCell* cell : _run) {
        const float distance = (cell->WorldPosition - hero).LengthSquared();
        if (distance < best) {
            best = distance;
            _nearest = cell->WorldPosition;
        }
    }
    _run.clear();
}

bool PlatformSpace::CanExecute(CustomeAction2& action) {
    // The limit is 5 units, since 5 * 5 = 25.
    if (UpdateNearest() <= kFarDistanceSquared) {
        return false;
    }
    action.counter = 0;
    return true;
}

}  // namespace pellorin
