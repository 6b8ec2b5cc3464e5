/*
 * Keeps at most one of the older pages open, across groups that each hold several pages. A page
 * that is enabled reports to the manager, which closes the other pages in every group and records
 * the new page in each group. Which group is open isn't stored but worked out from the pages
 * themselves. Only the result from the end of the last frame is kept, so LateUpdate must run after
 * the code that asks for the current group.
 */
#include "ui/chapter/flow_steps.h"

#include <algorithm>

#include "framework/collections.h"
#include "host/base/log.h"
#include "ui/framework/dock.h"

namespace redev::quastel {
namespace {

// FlowManager's `_last` starts with the same index, so that Current gives the right group even
// before the first LateUpdate.
constexpr int kPlayStep = 1;

void HideAllBut(FlowStep& page) {
    if (FlowManager* manager = FlowManager::Get()) {
        manager->HideOther(page);
    }
}

}  // namespace

void FlowStep::OnEnable() {
    HideAllBut(*this);
}

// --- A group ---

void Step::Fields(FieldList& fields) {
    fields.Add("Siblings", Siblings).Add("Current", Current).Add("Default", Default);
}

bool Step::AnyShowing() const {
    return std::ranges::any_of(Siblings, [](const Ref<FlowStep>& page) { return page && page->Showing(); });
}

void Step::Hide() const {
    for (const Ref<FlowStep>& page : Siblings) {
        if (page) {
            page->SetShowing(false);
        }
    }
}

// Remembers the target even if it belongs to another group, so `Current` of any group can be used
// to find the page that was shown last.
bool Step::HideOther(FlowStep& target) {
    Current = target;
    for (const Ref<FlowStep>& page : Siblings) {
        if (page && page != target) {
            page->SetShowing(false);
        }
    }
    return Contains(Siblings, target);
}

bool Step::TryAdd(FlowStep& page) {
    const bool isNew = !Contains(Siblings, page);
    if (isNew) {
        Siblings.emplace_back(page);
    }
    return isNew;
}

// --- All groups ---

FlowManager* FlowManager::Get() {
    // The result is null if no manager is registered or if the registered one has another type, so
    // callers must check it.
    return dynamic_cast<FlowManager*>(IFlowManager::Instance.Get());
}

int FlowManager::Open() const {
    const auto open = std::ranges::find_if(Steps, [](const Ref<Step>& step) { return step->AnyShowing(); });
    return open == Steps.end() ? kPlayStep : static_cast<int>(open - Steps.begin());
}

// Example: a page of group 2 closes during Update. Open then returns 1, but `_last` is still 2, so
// this returns 2 until LateUpdate sets `_last` to 1.
int FlowManager::Current() const {
    const int open = Open();
    return open == kPlayStep ? _last : open;
}

void FlowManager::LateUpdate(float) {
    _last = Open();
}

void FlowManager::SetCurrent(int) {
    for (const Ref<Step>& step : Steps) {
        step->Hide();
    }
    // No page is open now, so Refresh picks the play group and shows its default page, if it has
    // one.
    Refresh();
}

// Reduces the open group to its default page and closes all other groups. If the open group has no
// default, its pages close too.
void FlowManager::Refresh() {
    const int current = Open();
    Ref<FlowStep> own;
    for (int i = 0; const Ref<Step>& step : Steps) {
        if (i++ == current && step->Default) {
            own = step->Default;
            step->HideOther(*own);
        } else {
            step->Hide();
        }
    }
    if (own) {  // shows the page again, because another group with the same page may have hidden it
        own->SetShowing(true);
    }
}

void FlowManager::HideOther(FlowStep& target) {
    bool isKnown = false;
    for (const Ref<Step>& step : Steps) {
        // The call must stand before `isKnown`. The other way round, the groups after the first
        // match would be skipped and their pages would stay open.
        isKnown = step->HideOther(target) || isKnown;
    }
    if (!isKnown) {
        LogMessage("Target is not in any steps: " + target.Owner().Path());
    }
}

// --- Pages ---

void AnimatorStep::Fields(FieldList& fields) {
    fields.Add("Animator", Animator).Add("AnimatorParameterName", AnimatorParameterName);
}

void StepGameObjectActive::SetShowing(bool showing) {
    if (Root) {
        Root->SetActive(showing);
    }
}

void FlowStepSuperPage::Fields(FieldList& fields) {
    fields.Add("Root", Root).Add("TargetIndex", TargetIndex).Add("SuperDockManager", SuperDockManager);
    fields.Add("SuperDockNavigationStateMachine", SuperDockNavigationStateMachine);
}

void FlowStepSuperPage::SetShowing(bool showing) {
    Root->Toggle(showing);
    if (showing) {
        SuperDockManager->Index = TargetIndex;
        SuperDockManager->Refresh();
        SuperDockNavigationStateMachine->EnterFromLeft();
    }
}

void FlowStepFx::Fields(FieldList& fields) {
    fields.Add("FlowStep", FlowStep).Add("FxShow", FxShow).Add("FxHide", FxHide);
}

void FlowStepFx::Update(float) {
    const bool showing = FlowStep->Showing();
    const Ref<FxManager>& effect = showing ? FxShow : FxHide;
    // `_lastShowing` starts as false, so a page that is already open at the first update plays
    // `FxShow`, while a closed one plays nothing.
    if (showing != _lastShowing && effect) {
        effect->Play();
    }
    _lastShowing = showing;
}

void FlowHideOtherOnEnable::OnEnable() {
    if (Page) {
        HideAllBut(*Page);
    }
}

void FlowManagerShow::Fields(FieldList& fields) {
    fields.Add("ShowHint", ShowHint).Add("BlackList", BlackList);
}

void FlowManagerShow::Update(float) {
    const FlowManager* manager = FlowManager::Get();
    const int current = manager ? manager->Current() : kPlayStep;
    // Without a manager, `current` is the play group, so the first condition fails and the null
    // pointer isn't used.
    ShowHint->Toggle(current != kPlayStep && !Contains(BlackList, manager->Steps[current]->Current));
}

void UIFlowActivatorWhenPointerEnter::OnPointerEnter(const PointerEvent&) {
    Page->SetShowing(true);
    HideAllBut(*Page);
}

}  // namespace redev::quastel
