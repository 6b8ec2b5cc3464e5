#pragma once

#include <functional>
#include <memory>
#include <span>
#include <vector>

#include "framework/behaviour.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"

namespace redev::quastel {

// Souls on which the hero can stand. They fade in, drift, and then crumble. A set of souls is created once,
// in a scene that has objects with the names in Templates, and is then used again and again. The owner of the
// set updates it.
class HumanBatteries {
public:
    static constexpr std::string_view Templates[] = {"ClericBullet02", "FinalBossSoulBullet"};

    struct Unit {
        Ref<Object> root;
        Ref<Sprite> spriteRenderer;
        float duration = 0;          // seconds until the soul ends
        Vec2 direction;              // in which the soul drifts; a unit vector
        float durationToDetach = 0;  // seconds until the soul has faded in
        Ref<host::Collider> collider;
    };
    // Makes a soul crumble when the hero steps on it.
    class OnStep : public Component {
    public:
        std::shared_ptr<HumanBatteries::Unit> Unit;

        void OnCollisionEnter(const Contact& contact) override;
    };

    virtual ~HumanBatteries() = default;

    void Init(float verticalDistance, float width, Object& parent, int count);
    void Update(float dt, const std::function<void(Object&)>& onEnd = {});
    void EmitCircleBattery();  // shows twenty souls in a ring around the hero
    void Clear();              // turns each living soul into an orb of experience
    void Destroy();
    std::span<const std::shared_ptr<Unit>> Units() const { return _units; }

protected:
    virtual Vec2 LocalPosition(Unit& unit, Vec2 localPosition, float dt);

private:
    std::vector<std::shared_ptr<Unit>> _units;
    size_t index = 0;  // index of the soul that was shown last
};

// Ten souls like those of HumanBatteries. They are created again each time that the object is enabled. No
// stage uses it.
class Souls : public Component {
public:
    float width = 1, verticalDistance = 1;
    std::function<void(Object&)> OnEnd;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override { _humanBatteries.Update(dt, OnEnd); }
    quastel::HumanBatteries& HumanBatteries() { return _humanBatteries; }

private:
    quastel::HumanBatteries _humanBatteries;
};

}  // namespace redev::quastel
