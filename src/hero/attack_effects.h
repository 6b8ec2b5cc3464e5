#pragma once

#include "combat/attack_data.h"
#include "components/face_manager.h"
#include "components/fx_manager.h"
#include "framework/game_side.h"
#include "framework/locomotion.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"

// Effects and attacks that belong to the hero's moves, for example dust, a leap that hurts, or a cut in all
// directions.
namespace redev::quastel {

class TriggerAttack_2;

// Shows dust when the hero turns.
class HeroFace : public Component {
public:
    Ref<quastel::FaceManager> FaceManager;
    Ref<FxManager> Fx;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// When the older hero leaps, he hits everything that he touches.
class HeroDashAttack : public Component, public IOffensive {
public:
    std::shared_ptr<quastel::AttackData> Data;
    Ref<IHero> Hero;

    void Fields(FieldList& fields) override { fields.Add("AttackData", Data).Add("Hero", Hero); }
    void OnTriggerEnter(host::Collider& other) override;

    Vec3 PositionFrom() const override { return Hero->WorldPosition(); }
    std::shared_ptr<quastel::AttackData> AttackData() const override { return Data; }
    Vec3 Velocity() const override { return Hero->Velocity(); }
    void HitCallback(const AttackResult&) override {}
};

// An effect of an older dish: if the hero attacks with a sword in mid-air, he and the sword turn in a full
// circle.
class EnSuiZan : public Component, public IDescribeForUI {
public:
    Ref<Object> Slash;  // the hit box of this attack

    void Fields(FieldList& fields) override { fields.Add("Slash", Slash); }
    void Update(float dt) override;
    void OnDisable() override;
    void Describe(std::string& text) const override;
    TriggerAttack_2* Trigger() const;

private:
    host::ClipPlayer _play;
};

}  // namespace redev::quastel
