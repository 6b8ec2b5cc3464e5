#pragma once

#include <string>
#include <vector>

#include "components/fx_manager.h"
#include "framework/game_side.h"
#include "host/animation/animator.h"
#include "host/ui/pointer.h"

// Decides which of a battle's older pages is open. These pages are steps, in numbered groups: showing one
// hides all others, and group 1 is play itself. While another group shows, creatures stand still.
namespace redev::quastel {

class SuperDockManager;
class SuperDockNavigationStateMachine;

// A page.
class FlowStep : public Component {
public:
    virtual bool Showing() const = 0;
    virtual void SetShowing(bool showing) = 0;
    void OnEnable() override;  // all others are hidden
};

class Step : public Component {
public:
    std::vector<Ref<FlowStep>> Siblings;
    Ref<FlowStep> Current;  // the page that had the screen for itself last
    Ref<FlowStep> Default;  // shows when the course comes back to this group

    void Fields(FieldList& fields) override;
    bool AnyShowing() const;
    void Hide() const;
    bool HideOther(FlowStep& target);  // true if the target belongs to this group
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
    // The first group with a page that shows. It counts until the end of the frame in which the page closes,
    // so that the press that closed it does nothing else.
    int Current() const override;
    void SetCurrent(int step) override;  // closes all pages, whatever the number
    void HideOther(FlowStep& target);
    void Refresh();

private:
    int Open() const;

    int _last = 1;  // at the end of a frame
};

// --- Kinds of pages ---

// No page uses it.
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

// A page of the older menu with tabs. It opens at a tab of its own. No page uses it.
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

// --- What goes with a page; no page has it ---

// Plays an effect when it opens, and one when it closes.
class FlowStepFx : public Component {
public:
    Ref<quastel::FlowStep> FlowStep;
    Ref<FxManager> FxShow, FxHide;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

private:
    bool _lastShowing = false;
};

// An object that is there only while the page is.
class FlowHideOtherOnEnable : public Component {
public:
    Ref<FlowStep> Page;

    void Fields(FieldList& fields) override { fields.Add("Page", Page); }
    void OnEnable() override;
};

// Shows a hint while a page is open, but for a few.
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
