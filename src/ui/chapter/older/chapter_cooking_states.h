#pragma once

#include <memory>

#include "engine/input_state.h"

// Lets keys and controllers control a chapter's page of dishes: the grid, the price of an upgrade, the
// stomach at the bottom, and the tabs on the left. Each state is created when it is needed and remembers the
// state to which it returns.
namespace pellorin {

class CookingUIBase;

class CookingPageState : public UserInputState {
public:
    explicit CookingPageState(CookingUIBase& page) : _display(page) {}
    // the keys Deny and Interact close the page
    void Update(float deltaTime, pellorin::MainEngine& engine) final;

protected:
    virtual void Navigate(pellorin::MainEngine& engine) = 0;

    CookingUIBase& _display;
};

class ChaterCookingUi3GridNavi : public CookingPageState,
                                 public std::enable_shared_from_this<ChaterCookingUi3GridNavi> {
public:
    explicit ChaterCookingUi3GridNavi(CookingUIBase& page, int index = 0);
    void Enter(pellorin::MainEngine& engine) override;

    class _UpgradeState : public CookingPageState {
    public:
        _UpgradeState(CookingUIBase& page, std::shared_ptr<UserInputState> back)
            : CookingPageState(page), _back(std::move(back)) {}
        void Enter(pellorin::MainEngine& engine) override;
        void Exit() override;

    protected:
        void Navigate(pellorin::MainEngine& engine) override;

    private:
        const std::shared_ptr<UserInputState> _back;
    };

protected:
    void Navigate(pellorin::MainEngine& engine) override;

private:
    void Confirm(pellorin::MainEngine& engine);

    int _index;
};

class StomachNavi : public CookingPageState, public std::enable_shared_from_this<StomachNavi> {
public:
    StomachNavi(CookingUIBase& page, std::shared_ptr<UserInputState> back, int index = 0)
        : CookingPageState(page), _back(std::move(back)), _index(index) {}
    void Enter(pellorin::MainEngine& engine) override;

protected:
    void Navigate(pellorin::MainEngine& engine) override;

private:
    const std::shared_ptr<UserInputState> _back;
    int _index;
};

class ChapterSelection : public CookingPageState, public std::enable_shared_from_this<ChapterSelection> {
public:
    ChapterSelection(CookingUIBase& page, std::shared_ptr<UserInputState> back)
        : CookingPageState(page), _back(std::move(back)) {}
    void Enter(pellorin::MainEngine& engine) override;

protected:
    void Navigate(pellorin::MainEngine& engine) override;

private:
    const std::shared_ptr<UserInputState> _back;
    int _index = 0;
};

}  // namespace pellorin
