#pragma once

#include "components/camera_prisoner.h"
#include "wildlife/light_creature.h"

namespace redev::quastel {

// A flower that walks: hits scare it, water makes it wither, and bone powder makes it grow. When it dies, it
// drops its stem and its flower; the rest of it withers away.
class Poppy : public LightCreature, public IFixedUpdate {
public:
    static constexpr std::string_view BonePowder = "BonePowder";  // the item from which a poppy grows

    // The poppy's smell: a hit makes the hero's view sway for three seconds.
    class LSD : public CasterMelee {
    public:
        void HitCallback(const AttackResult& result) override;
        void UpdateWith(float dt);

    private:
        Ref<CameraPostEffect> _lsd;
        float _counter = 0;  // seconds
    };

    pellorin::Ingredient3 *Stem = nullptr, *Flower = nullptr;
    float Age = 0;  // seconds
    LSD Dizziness;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void Start() override;
    void OnTriggerEnter(host::Collider& other) override;
    void UpdateWith(float dt) override;
    void FixedUpdateWith(float dt) override;

    void Hurt(const AttackResult& result) override;
    redev::Feeling Feeling() const override;
    bool CanBreed() const override { return IsVital(); }

private:
    void LeaveRemains();

    bool _stemDropped = false, _flowerDropped = false;
    float _battleCooldown = 0, _saintCooldown = 0;  // seconds
};

}  // namespace redev::quastel
