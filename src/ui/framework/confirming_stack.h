#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "ui/framework/sub_navigator.h"

// The actions of the confirm key on a status page that has several lists.
namespace pellorin {

class MainEngine;

// Called when the player confirms. `data` is the data in the cell under the cursor. Buttons in a row have no
// data: then `data` is the row's SubNavigatorPlain, and its `Index` is the chosen button.
class INaviEndConfirm {
public:
    virtual ~INaviEndConfirm() = default;
    virtual void Execute(const PageItem& data, MainEngine& engine) = 0;
};

// Turns the pages of a list. Used by a row with two buttons: back and forward.
class NaviPagerHorizontal : public INaviEndConfirm {
public:
    std::function<NodeCellGenerator&()> Func;  // returns the list whose pages are turned

    explicit NaviPagerHorizontal(std::function<NodeCellGenerator&()> func) : Func(std::move(func)) {}
    void Execute(const PageItem& data, MainEngine& engine) override;
};

// Stores what the confirm key does in each list of a page. The action for one list is called a step. Some
// steps act at once. Others first move the cursor to a second list, and act each time that the player
// confirms there. Cancel moves the cursor back.
class NavigatorConfirmingStack {
public:
    void Add(std::string path, std::shared_ptr<INaviEndConfirm> onConfirm);
    void Add(std::string path, std::string path2, std::shared_ptr<INaviEndConfirm> onConfirm);

    // Push starts or continues a step, and Pop goes back. Both return the list in which the cursor is
    // afterwards.
    SubNavigator* Push(SubNavigator* active, const SubNavigators& lists, MainEngine& engine);
    SubNavigator* Pop(SubNavigator* active, const SubNavigators& lists);

private:
    struct ConfirmStep {
        std::vector<std::string> Pathes;  // paths of the first list and, if the step has one, the second
        std::shared_ptr<INaviEndConfirm> OnConfirm;
    };
    std::vector<ConfirmStep> _steps;
    int _current = -1;  // index of the current step; -1: none has begun
    size_t _index = 0;  // which list of the step the cursor is in: 0 is the first, 1 is the second
};

}  // namespace pellorin
