#pragma once

#include <string>
#include <vector>

#include "components/fx_manager.h"
#include "framework/game_side.h"
#include "host/animation/animator.h"
#include "host/ui/pointer.h"

// Decides which of the older pages of a battle is open. Each page is a `FlowStep` in a group with a number.
// Showing a page hides all others. Group 1 is the game itself, without a page. While another group is shown,
// monsters and animals stand still.
namespace redev::quastel {

class SuperDockManager;
class SuperDockNavigationStateMachine;

// One of the older pages. Its group is a `Step`.
class FlowStep : public Component {
public:
    virtual bool Showing() const = 0;
    virtual void SetShowing(bool showing) = 0;
    void OnEnable() override;  // hides all other pages
};

class Step : public Component {
public:
    std::vector<Ref<FlowStep>> Siblings;
    Ref<FlowStep> Current;  // the page that was shown last, even if it belongs to another group
    Ref<FlowStep> Default;  // the page that appears when the group is shown again

    void Fields(FieldList& fields) override;
    bool AnyShowing() const;
    void Hide() const;
    // hides all other pages of this group; returns true if `target` belongs to the group
    bool HideOther(FlowStep& target);
    bool TryAdd(FlowStep& page);
};

class FlowManager : public Component, public IFlowManager {
public:
    std::vector<Ref<Step>> Steps;

    void Fields(FieldList& fields) override { fields.Add("Steps", Steps); }
    void Awake() override { IFlowManager::Instance = *this; }
    void Start() override { Refresh(); }
    void LateUpdate(float dt) override;

    static FlowManager* Get();
    // Returns the first group with an open page. When a page closes, its group remains the present one until
    // the end of the frame. Otherwise the key that has closed the page would also do something in the game.
    int Current() const override;
    void SetCurrent(int step) override;  // closes all pages, for any `step`
    void HideOther(FlowStep& target);
    void Refresh();

private:
    int Open() const;

    int _last = 1;  // index of the group that had an open page at the end of the last frame
};

// --- Kinds of pages ---

// A page that is open while a parameter of its animator is true. No page uses this class.
class AnimatorStep : public FlowStep {
public:
    Ref<host::Animator> Animator;
    std::string AnimatorParameterName = "On/Off";

    void Fields(FieldList& fields) override;
    bool Showing() const override { return Animator->GetBool(AnimatorParameterName); }
    void SetShowing(bool showing) override { Animator->SetBool(AnimatorParameterName, showing); }
};

class StepGameObjectActive : public FlowStep {
public:
    Ref<Object> Root;

    void Fields(FieldList& fields) override { fields.Add("Root", Root); }
    bool Showing() const override { return Root && Root->ActiveSelf(); }
    void SetShowing(bool showing) override;
};

// Base class for a page of the older menu with tabs. The menu opens at the tab of this page. Not used.
class FlowStepSuperPage : public FlowStep {
public:
    Ref<FxManager> Root;
    int TargetIndex = 0;
    Ref<quastel::SuperDockManager> SuperDockManager;
    Ref<quastel::SuperDockNavigationStateMachine> SuperDockNavigationStateMachine;

    void Fields(FieldList& fields) override;
    bool Showing() const override { return Root->OnOff; }
    void SetShowing(bool showing) override;
};

// --- Components for pages; no page has them ---

// Plays an effect when the page opens, and another one when it closes.
class FlowStepFx : public Component {
public:
    Ref<quastel::FlowStep> FlowStep;
    Ref<FxManager> FxShow, FxHide;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

private:
    bool _lastShowing = false;
};

// When this component is enabled, hides all pages except `Page`.
class FlowHideOtherOnEnable : public Component {
public:
    Ref<FlowStep> Page;

    void Fields(FieldList& fields) override { fields.Add("Page", Page); }
    void OnEnable() override;
};

// Shows a hint while a page is open, except for the pages in `BlackList`.
class FlowManagerShow : public Component {
public:
    Ref<FxManager> ShowHint;
    std::vector<Ref<FlowStep>> BlackList;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

class UIFlowActivatorWhenPointerEnter : public Component, public PointerHoverListener {
public:
    Ref<FlowStep> Page;

    void Fields(FieldList& fields) override { fields.Add("Page", Page); }
    void OnPointerEnter(const PointerEvent&) override;
};

}  // namespace redev::quastel
