#pragma once

#include <optional>

#include "framework/hierarchy.h"
#include "host/animation/animator.h"

// Effects that show how full something is, for example a dish's stacks or somebody's health. The rate is 0 if
// it is empty, and 1 if it is full.
namespace redev::quastel::dishes {

class FxRateItem;

// Passes its rate, from 0 (empty) to 1 (full), on to each `FxRateItem` on this object and its children.
class FxRate : public Component {
public:
    void Fields(FieldList& fields) override { fields.Add("Rate", _rate); }
    float Rate() const { return _rate; }
    void SetRate(float rate);

private:
    float _rate = 0.5f;
    std::optional<std::vector<Ref<FxRateItem>>> _items;
};

class FxRateItem : public Component {
public:
    Ref<dishes::FxRate> FxRate;  // the FxRate that was the last to set this item's rate; no code reads it

    virtual void SetRate(float rate) = 0;
};

class FxRateItemAnimator : public FxRateItem {
public:
    std::string Parameter = "Rate";

    void Fields(FieldList& fields) override { fields.Add("Parameter", Parameter); }
    void SetRate(float rate) override;

private:
    Ref<Animator> _animator;
};

}  // namespace redev::quastel::dishes
