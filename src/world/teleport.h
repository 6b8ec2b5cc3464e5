#pragma once

#include <memory>
#include <string>

#include "components/fx_manager.h"
#include "host/base/curve.h"
#include "progress/teleport_stops.h"
#include "world/interactable.h"

// Moves the hero from one stage to another.
namespace redev::quastel {

// Sends the hero to the object `anchorName` in a stage. If that name is empty, he arrives where the stage
// begins. Does nothing if the player has already left for the title screen.
void SendHeroTo(std::string_view sceneName, std::string_view anchorName, bool animated);

// Lets the hero travel after a delay. The caller uses this time to darken the screen and to show how the hero
// leaves. Each battle has one of these components; pages and scripts call it. If the stage ends during the
// delay, the hero travels at once, unless the player has left for the title screen.
class DelayToTelport : public Component {
public:
    Curve _curveIn{{{0, 1}, {1, 1}}};  // opacity of the black cover if the stage ends before the hero travels
    bool animated = true;              // whether the hero arrives with an animation

    static DelayToTelport* Instance();
    static bool IsPending() { return Instance() && Instance()->_counter > 0; }

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void OnDisable() override;

    void TelportTo(const TelportingTempleData& data, float delay);
    // Sends the hero to the place where the stage begins.
    void TelportTo(std::string_view sceneName, bool isAnimated, float delay);

private:
    void Telport();

    static inline Ref<DelayToTelport> _instance;

    std::string _scene, _anchor;
    float _counter = 0;  // seconds until the hero travels
};

// A place from which the hero can travel to all other such places that he knows. When he comes near for the
// first time, he gets to know the place, and the player gets some experience points.
class TelportingTemple : public Component, public IInteract {
public:
    std::shared_ptr<TelportingTempleData> Data;  // its key is also the key of a travel stop
    Ref<Object> Outline;                         // visible while the hero is near
    Ref<FxManager> FxActivated;                  // plays if the hero knows the place

    void Fields(FieldList& fields) override;
    void Start() override;

    bool Availible() const override { return true; }
    void SetAvailable(bool available) override;
    void Interact() override;
    std::string_view Verb() const override { return "旅行"; }

private:
    void SaveCheck();

    pellorin::TelportingStopData* _stop = nullptr;
    bool _value = false;  // whether the hero is near enough to use this place
};

}  // namespace redev::quastel
