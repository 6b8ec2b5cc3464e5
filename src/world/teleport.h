#pragma once

#include <memory>
#include <string>

#include "components/fx_manager.h"
#include "host/base/curve.h"
#include "progress/teleport_stops.h"
#include "world/interactable.h"

// Travel from one stage to another.
namespace redev::quastel {

// Sends the hero to the object `anchorName` of a stage, or to the stage's start if that name is empty. Does
// nothing if the player has left for the title screen.
void Depart(std::string_view sceneName, std::string_view anchorName, bool animated);

// Darkens the screen and shows the hero's farewell before he travels. Each battle has one; pages and scripts
// call it. If the stage ends earlier, the hero travels at once, unless the player has left for the title.
class DelayToTelport : public Component {
public:
    Curve _curveIn{{{0, 1}, {1, 1}}};  // opacity of the black cover, if the stage ends earlier
    bool animated = true;              // the hero arrives with a gesture

    static DelayToTelport* Instance();
    static bool IsPending() { return Instance() && Instance()->_counter > 0; }

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void OnDisable() override;

    void TelportTo(const TelportingTempleData& data, float delay);
    // Sends the hero to the start of the stage.
    void TelportTo(std::string_view sceneName, bool isAnimated, float delay);

private:
    void Telport();

    static inline Ref<DelayToTelport> _instance;

    std::string _scene, _anchor;
    float _counter = 0;  // seconds until the hero travels
};

// A place from which the hero can travel to all others that he knows. It becomes known when he first comes
// near, which is worth some experience.
class TelportingTemple : public Component, public IInteract {
public:
    std::shared_ptr<TelportingTempleData> Data;  // has the key of a travel stop
    Ref<Object> Outline;                         // shows while the hero is near
    Ref<FxManager> FxActivated;                  // on once the place is known

    void Fields(FieldList& fields) override;
    void Start() override;

    bool Availible() const override { return true; }
    void SetAvailable(bool available) override;
    void Interact() override;
    std::string_view Verb() const override { return "旅行"; }

private:
    void SaveCheck();

    pellorin::TelportingStopData* _stop = nullptr;
    bool _value = false;  // whether the hero is within reach
};

}  // namespace redev::quastel
