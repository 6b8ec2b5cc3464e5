/*
 * Keeps the open menus as bare pointers, without owning them; Push and Pop direct the input to the
 * topmost one, and a destroyed menu takes itself out.
 */
#include "engine/nav_queue.h"

#include <vector>

#include "host/scene/scene.h"

namespace pellorin {
namespace {

std::vector<INavQueueItem*> stack;
const AtScenesEnd forgetMenus(NavQueue::Clear);

}  // namespace

INavQueueItem::~INavQueueItem() {
    std::erase(stack, this);
}

void NavQueue::Push(INavQueueItem& item) {
    stack.push_back(&item);
    item.Show();
    UINavigatorInput::Isolate(&item.Navigation());
}

void NavQueue::Pop() {
    if (!stack.empty()) {
        INavQueueItem* closed = stack.back();
        // Removed before Hide runs, so Hide already sees the shorter stack.
        stack.pop_back();
        closed->Hide();
    }
    UINavigatorInput::Isolate(stack.empty() ? nullptr : &stack.back()->Navigation());
}

void NavQueue::Clear() {
    stack.clear();
}

int NavQueue::Count() {
    return static_cast<int>(stack.size());
}

}  // namespace pellorin
