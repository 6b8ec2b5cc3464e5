#include "monsters/on_enable_callback.h"

#include <stdexcept>

#include "monsters/monster.h"

namespace pellorin {

std::shared_ptr<MonsterAnimationOnEnableCallback> MonsterAnimationOnEnableCallback::For(
    pellorin::Monster& monster, Object& animated, CustomeAction2* action) const {
    Object* child = animated.Find(Path);
    if (!child) {
        throw std::invalid_argument(Path);
    }
    auto copy = Copy();
    copy->Monster = monster;
    copy->Transform = *child;
    copy->Action = action;
    copy->Initialize();
    return copy;
}

}  // namespace pellorin
