#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "ui/framework/sub_navigator.h"

// Actions of the confirming key on a status page with several lists.
namespace pellorin {

class MainEngine;

// Acts on the data under the cursor; for a row of buttons, that is the row itself (SubNavigatorPlain).
class INaviEndConfirm {
public:
    virtual ~INaviEndConfirm() = default;
    virtual void Execute(const PageItem& data, MainEngine& engine) = 0;
};

// Turns the pages of a list. For a row of two buttons: back and forward.
class NaviPagerHorizontal : public INaviEndConfirm {
public:
    std::function<NodeCellGenerator&()> Func;  // returns the list

    explicit NaviPagerHorizontal(std::function<NodeCellGenerator&()> func) : Func(std::move(func)) {}
    void Execute(const PageItem& data, MainEngine& engine) override;
};

// Each list may have a step, which the confirm key starts. The step acts at once, or leads the cursor on to a
// second list and acts there, as often as the player likes; a cancel leads back.
class NavigatorConfirmingStack {
public:
    void Add(std::string path, std::shared_ptr<INaviEndConfirm> onConfirm);
    void Add(std::string path, std::string path2, std::shared_ptr<INaviEndConfirm> onConfirm);

    // Push starts or continues a step, Pop goes back. Both return the list in which the cursor is then.
    SubNavigator* Push(SubNavigator* active, const SubNavigators& lists, MainEngine& engine);
    SubNavigator* Pop(SubNavigator* active, const SubNavigators& lists);

private:
    struct ConfirmStep {
        std::vector<std::string> Pathes;  // the list in which the step begins, and the second list
        std::shared_ptr<INaviEndConfirm> OnConfirm;
    };
    std::vector<ConfirmStep> _steps;
    int _current = -1;  // index of the current step; -1: none
    size_t _index = 0;  // which list of the step has the cursor: 0 for the first, 1 for the second
};

}  // namespace pellorin
