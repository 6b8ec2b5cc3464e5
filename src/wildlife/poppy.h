#pragma once

#include "components/camera_prisoner.h"
#include "wildlife/light_creature.h"

namespace redev::quastel {

// A flower that walks. Hits scare it, water lets it wither, and bone powder lets it grow. When it dies, it
// drops its stem and its flower, and the rest withers.
class Poppy : public LightCreature, public IFixedUpdate {
public:
    static constexpr std::string_view BonePowder = "BonePowder";  // the item that lets a poppy grow

    // The smell of the poppy. It makes the hero's view sway for three seconds.
    class LSD : public CasterMelee {
    public:
        void HitCallback(const AttackResult& result) override;
        void UpdateWith(float dt);

    private:
        Ref<CameraPostEffect> _lsd;
        float _counter = 0;  // seconds until the effect ends
    };

    pellorin::Ingredient3 *Stem = nullptr, *Flower = nullptr;
    float Age = 0;  // seconds since it started to grow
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
    // seconds until the poppy is no longer scared, and until it wants to mate
    float _battleCooldown = 0, _saintCooldown = 0;
};

}  // namespace redev::quastel
