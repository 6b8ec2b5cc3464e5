/*
 * Ties a callback to one monster: `For` binds a fresh copy, and `Bind` fills in the callback
 * itself.
 */
#include "monsters/on_enable_callback.h"

#include <stdexcept>

#include "monsters/monster.h"

namespace pellorin {

std::shared_ptr<MonsterAnimationOnEnableCallback> MonsterAnimationOnEnableCallback::For(
    pellorin::Monster& monster, Object& animated, CustomeAction2* action) const {
    auto copy = Copy();
    copy->Bind(monster, animated, action);
    return copy;
}

void MonsterAnimationOnEnableCallback::Bind(pellorin::Monster& monster, Object& animated,
                                            CustomeAction2* action) {
    // The child is looked up before any member is set, so a wrong path leaves the callback
    // unchanged.
    Object* child = animated.Find(Path);
    if (!child) {
        throw std::invalid_argument(Path);
    }
    Monster = monster;
    Transform = *child;
    Action = action;
    Initialize();
}

}  // namespace pellorin
