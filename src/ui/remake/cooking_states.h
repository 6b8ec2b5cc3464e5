#pragma once

#include "ui/remake/navigation.h"
#include "ui/remake/page_effects.h"

// Where the input is on the cooking page. The page owns these states and hands them out, so that it lives for
// as long as one of them is current.
namespace pellorin {

class CookingUiRemake;
class CuisineDataBase;

class CookingState : public UserInputState {
public:
    explicit CookingState(CookingUiRemake& ui) : _ui(ui) {}
    CookingUiRemake& Page() const { return _ui; }
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;

protected:
    CookingUiRemake& _ui;
};

// On the grid of dishes. A confirm cooks a dish, eats it, or leads on to its upgrade.
class Entrance : public CookingState {
public:
    std::weak_ptr<UserInputState> Back;  // none: the player walks on

    using CookingState::CookingState;
    int IndexEntering() const { return _index; }

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void DoubleClick(Rect& rect, pellorin::MainEngine& engine) override;

    void SetSelection(pellorin::MainEngine& engine);
    // Whether it leads to another state.
    bool Cook(CuisineDataBase* dish);

private:
    bool CookForTheFirstTime(CuisineDataBase& dish);

    int _index = 0;
};

// On the slots of the stomach. A confirm empties one.
class StomachNav : public CookingState {
public:
    using CookingState::CookingState;

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void DoubleClick(Rect&, pellorin::MainEngine&) override { Confirm(); }

    void ReadyOnFirstSlot(pellorin::MainEngine& engine);

private:
    void Confirm();
    void Refresh(pellorin::MainEngine& engine);
    void SetIndex(Rect& rect);

    int _index = 0;
};

class LabelNaviCuisine : public LabelStateBase {
public:
    explicit LabelNaviCuisine(CookingUiRemake& ui) : _ui(ui) {}
    void StartAnew() { _index = 0; }

protected:
    Rect& HoverFrame() const override;
    std::shared_ptr<UserInputState> Back() const override;
    void Confirm(int index) override;

private:
    CookingUiRemake& _ui;
};

// On what the dish is made of: tells about each ingredient, and who drops it.
class SelectIngredients : public CookingState {
public:
    using CookingState::CookingState;

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override { Hover(rect, engine); }
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void HoverExit(Rect&, pellorin::MainEngine&) override;

private:
    void Refresh(pellorin::MainEngine& engine);

    int _index = 0;
};

// On the upgrade button, which shows what the next level does.
class UpgradeNav : public CookingState {
public:
    using CookingState::CookingState;

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect&, pellorin::MainEngine& engine) override { Confirm(engine); }

private:
    bool Confirm(pellorin::MainEngine& engine);  // whether it was the last level, and the input leaves
};

// On the cook button, which only the pointer reaches.
class CookButtonNav : public CookingState {
public:
    using CookingState::CookingState;

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect&, pellorin::MainEngine&) override { Confirm(); }

private:
    void Confirm();
};

// On the button that closes the page, which only the pointer reaches.
class CloseState : public CookingState {
public:
    using CookingState::CookingState;

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect&, pellorin::MainEngine& engine) override { Close(engine); }
    void HoverExit(Rect&, pellorin::MainEngine& engine) override { Return(engine); }

private:
    void Close(pellorin::MainEngine& engine);
    void Return(pellorin::MainEngine& engine);
};

// --- The first time ---

class CookingPerformance : public CookingPerformanceBase {
public:
    CookingPerformance(std::shared_ptr<CookingUiRemake> ui, CuisineDataBase& dish)
        : Cuisine(dish), _ui(std::move(ui)) {}

    CuisineDataBase& Cuisine;

protected:
    const Object& Prefab() const override;
    Object& Root() const override;
    bool& Trigger() override;
    void End(pellorin::MainEngine& engine) override;

private:
    std::shared_ptr<CookingUiRemake> _ui;
};

class NewItemObtained : public NewItemObtainedBase {
public:
    NewItemObtained(std::shared_ptr<CookingUiRemake> ui, CuisineDataBase& dish)
        : Cuisine(dish), _ui(std::move(ui)) {}

    CuisineDataBase& Cuisine;

protected:
    bool IsTranslatedSucced() const override;
    std::string Description() const override;
    std::string Name() const override;
    const Picture* GetIcon() const override;
    Object& UIRoot() const override;
    void Exit(pellorin::MainEngine& engine) override;

private:
    std::shared_ptr<CookingUiRemake> _ui;
};

}  // namespace pellorin
