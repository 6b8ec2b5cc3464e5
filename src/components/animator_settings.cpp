/*
 * Connects animators with other components. A setter finds its animator in setup, and writes its
 * parameter either at each enabling or in each frame. In the other direction, a clip calls the
 * proxy's exectureEvent, which runs the subscribed callbacks in the order in which they were
 * added.
 */
#include "components/animator_settings.h"

#include "host/base/random.h"

namespace redev {

void RedevAnimatorProxy::Fields(FieldList& fields) {
    fields.Add("animator", animator).Method("exectureEvent", &RedevAnimatorProxy::exectureEvent);
}

void RedevAnimatorProxy::exectureEvent() {
    for (const auto& told : callback) {
        told();
    }
}

void RedevAnimator::Fields(FieldList& fields) {
    fields.Add("animator", animator).Add("proxy", proxy).Add("parameterName", parameterName);
    fields.Method("execute", &RedevAnimator::execute);
}

// The proxy's animator replaces one set here, and the Animator on the same object is the last
// resort. OnEnable repeats this, so a change in the proxy takes effect at the next enabling.
void RedevAnimator::setup() {
    if (proxy) {
        animator = proxy->animator;
    }
    if (!animator) {
        animator = Owner().Get<Animator>();
    }
}

void RedevAnimator::OnEnable() {
    setup();
    execute();
}

void RedevAnimatorAdd::Fields(FieldList& fields) {
    RedevAnimator::Fields(fields);
    fields.Add("value", value);
}

void RedevAnimatorAdd::execute() {
    animator->SetFloat(parameterName, std::min(1.0f, animator->GetFloat(parameterName) + value));
}

void RedevAnimatorBool::Fields(FieldList& fields) {
    RedevAnimator::Fields(fields);
    fields.Add("yes", yes);
}

void RedevAnimatorRandom::Fields(FieldList& fields) {
    RedevAnimator::Fields(fields);
    fields.Add("steps", steps);
}

void RedevAnimatorRandom::execute() {
    float value = RandomValue();
    auto count = static_cast<float>(steps);
    // With 4 steps, 0.6 becomes floor(2.4) / 4 = 0.5, so the results are 0, 0.25, 0.5 and 0.75.
    // With 0 steps, the division is skipped.
    animator->SetFloat(parameterName, steps == 0 ? value : std::floor(value * count) / count);
}

void RedevAnimatorSpeed::Fields(FieldList& fields) {
    RedevAnimator::Fields(fields);
    fields.Add("ccr", ccr);
}

void RedevAnimatorSpeed::Update(float) {
    if (ccr) {
        animator->SetFloat(parameterName, ccr->Velocity().Length());
    }
}

void RedevAnimatorSpeedVertical::Fields(FieldList& fields) {
    RedevAnimator::Fields(fields);
    fields.Add("ccc", ccc);
}

void RedevAnimatorProxySubscribe::Fields(FieldList& fields) {
    fields.Add("proxy", proxy).Add("targetToggle", targetToggle);
}

void RedevAnimatorProxySubscribe::OnEnable() {
    // The callback stays in the proxy's list while this component is disabled, so subscribing at
    // each enabling would toggle the object several times per event.
    if (!std::exchange(_subscribed, true)) {
        proxy->callback.push_back([self = Ref(*this)] {
            if (self) {
                self->Toggle();
            }
        });
    }
}

void RedevAnimatorProxySubscribe::Toggle() {
    targetToggle->SetActive(true);
    targetToggle->SetActive(false);
}

void RedevAnimatorReEntryOnEnable::OnEnable() {
    if (auto* animator = Owner().Get<Animator>()) {
        animator->Play({}, 0, 0);
    }
}

}  // namespace redev
