/*
 * Keeps the state of the confirm key while a step runs. Push finds the step by the path of the
 * active list, moves the cursor to the step's second list, or runs the action. Pop undoes that
 * move, and NaviPagerHorizontal is one such action.
 */
#include "ui/framework/confirming_stack.h"

#include <algorithm>

namespace pellorin {

void NaviPagerHorizontal::Execute(const PageItem& data, MainEngine&) {
    const auto* buttons = data.As<SubNavigatorPlain>();
    if (buttons && buttons->Index == 0) {
        Func().Prev();
    } else if (buttons && buttons->Index == 1) {
        Func().Next();
    }
}

void NavigatorConfirmingStack::Add(std::string path, std::shared_ptr<INaviEndConfirm> onConfirm) {
    _steps.push_back({{std::move(path)}, std::move(onConfirm)});
}
void NavigatorConfirmingStack::Add(std::string path, std::string path2,
                                   std::shared_ptr<INaviEndConfirm> onConfirm) {
    _steps.push_back({{std::move(path), std::move(path2)}, std::move(onConfirm)});
}

SubNavigator* NavigatorConfirmingStack::Push(SubNavigator* active, const SubNavigators& lists,
                                             MainEngine& engine) {
    // If the cursor is no longer in a list of the present step, searches for another step.
    if (_current < 0 || _steps[_current].Pathes[_index] != active->Path()) {
        _current = -1;
        // If a list has several steps, the one that was added last is used.
        auto step = std::find_if(_steps.rbegin(), _steps.rend(), [active](const ConfirmStep& one) {
            return one.Pathes[0] == active->Path();
        });
        if (step == _steps.rend()) {
            return active;
        }
        // Turns the reverse iterator into an index from the front: with three steps, a match on
        // the last one gives 3 - 1 = 2.
        _current = static_cast<int>(_steps.rend() - step) - 1;
        _index = 0;
    }
    const ConfirmStep& step = _steps[_current];
    if (_index + 1 < step.Pathes.size()) {
        return lists.Find(step.Pathes[++_index]);
    }
    // The copy keeps the action alive during the call, even if the action changes `_steps`.
    std::shared_ptr<INaviEndConfirm> onConfirm = step.OnConfirm;
    // A step with two lists stays current with `_index` 1, so the next confirm there acts again.
    if (step.Pathes.size() == 1) {
        _current = -1;
    }
    onConfirm->Execute(active->GetCurrentData(), engine);
    return active;
}

SubNavigator* NavigatorConfirmingStack::Pop(SubNavigator* active, const SubNavigators& lists) {
    if (_current >= 0 && _index > 0) {
        return lists.Find(_steps[_current].Pathes[--_index]);
    }
    _current = -1;
    return active;
}

}  // namespace pellorin
