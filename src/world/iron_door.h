#pragma once

#include "host/animation/animator.h"
#include "host/base/log.h"
#include "world/interactable.h"

namespace redev::quastel {

// A door that the hero opens and closes. It is closed at the start of a stage. Not used by any stage.
class BlueIronDoor : public Component, public IInteract {
public:
    Ref<Animator> _Door;  // needs the parameter "Active"

    void Fields(FieldList& fields) override { fields.Add("_Door", _Door); }
    void Start() override { Interactable::Register(*this); }

    bool Availible() const override { return true; }
    void SetAvailable(bool) override {}
    void Interact() override {
        LogMessage("open", Owner().Path());
        Open = !Open;
        _Door->SetBool("Active", Open);
    }
    std::string_view Verb() const override { return "使用"; }

private:
    bool Open = false;
};

}  // namespace redev::quastel
