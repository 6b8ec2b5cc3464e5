/*
 * Sweeps a monster's beam over the ground and lets a fire spawner follow the beam's end. The
 * callback adds a LaserUpdater to the part once; from then on, that component restarts and stops
 * together with the part's object. A separate component at the end of the code switches fires on
 * by the length of their beams.
 */
#include "bullets/floor_laser.h"

#include <algorithm>

#include "components/laser.h"
#include "host/base/random.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"
#include "monsters/monster_needs.h"
#include "monsters/targets.h"
#include "scene/battle_area.h"

namespace pellorin {
namespace {

constexpr const char* kBeam = "LaserSprite";
constexpr const char* kEye = "LasterStartPoint";
constexpr const char* kFires = "GroundFireSpawner";

}  // namespace

// A clip switches this component's object on for each attack. So OnEnable restarts the laser each time.
class LaserLeftToRight::LaserUpdater : public Component {
public:
    // These are filled in only after the component has been added, so the methods that use them
    // check for empty values first.
    std::unique_ptr<redev::Laser> Laser;
    Ref<Object> StartPoint, GroundFireSpawner;

    void OnEnable() override {
        _time = 0;
        _fromRight = host::RandomValue() > 0.5f;
    }
    void OnDisable() override {
        if (Laser) {
            Laser->Hide();
        }
        if (GroundFireSpawner) {
            GroundFireSpawner->SetPosition(BattleArea::OuterSpace());
        }
    }
    // The spawner is a copy made for this component, so it has to go when the component goes.
    void OnDestroy() override { host::Destroy(GroundFireSpawner.Get()); }

    // Moves the laser in LateUpdate, because the boss moves before that and the laser must stay on him.
    void LateUpdate(float dt) override {
        constexpr float kSweepTime = 3;  // seconds
        // Each fire starts a little above the ground, and then searches downwards for the ground.
        constexpr Vec2 kOverGround{0, 0.2f};
        if (!Laser || !StartPoint) {
            return;
        }
        _time += dt;
        // The sweep starts and ends gently: after 0.75 of the 3 seconds it has covered about 16
        // percent of the way, after 1.5 seconds half. Later the beam rests at the far side until
        // the part is switched off.
        const float way = host::Clamp01(_time / kSweepTime), eased = way * way * (3 - 2 * way);
        const float left = BattleArea::DownLeft.x, right = BattleArea::UpRight.x;
        const Vec2 eye = StartPoint->Position().XY();
        const Vec2 above{_fromRight ? right + (left - right) * eased : left + (right - left) * eased, eye.y};
        // The search for ground starts at the height of the eye. Over a gap the beam ends at the
        // lower edge of the battle area.
        const Vec2 end = GroundBelow(above).value_or(Vec2{above.x, BattleArea::DownLeft.y});
        Laser->Update(eye, end);
        GroundFireSpawner->SetPosition(end + kOverGround);
    }

private:
    float _time = 0;
    bool _fromRight = false;
};

void LaserLeftToRight::OnEnable() {
    // The existing component restarts by itself. Adding another would leave two beams and two
    // spawners on the part.
    if (Transform->Get<LaserUpdater>()) {
        return;
    }
    auto& sweeper = Transform->Add<LaserUpdater>();
    sweeper.Laser = std::make_unique<redev::Laser>(*Monster->FindInPrefab(kBeam));
    sweeper.StartPoint = *Monster->FindPart(kEye);
    sweeper.GroundFireSpawner = host::Copy(*Monster->FindInPrefab(kFires));
    sweeper.GroundFireSpawner->SetActive(true);
}

// These are the names that OnEnable looks up and uses without a check, so keep both lists the
// same.
void LaserLeftToRight::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Muzzle, Path);
    needs.Add(BodyUse::Limb, kEye);
    needs.Add(BodyUse::Beam, kBeam);
    needs.Add(BodyUse::Rig, kFires);
}

void LaserGroupManager::Fields(FieldList& fields) {
    fields.Add("BodySprites", BodySprites).Add("GroundFires", GroundFires);
}

void LaserGroupManager::Update(float) {
    // The shorter list sets the limit, so a beam without a fire, or a fire without a beam, is
    // skipped.
    for (size_t i = 0; i < std::min(BodySprites.size(), GroundFires.size()); ++i) {
        GroundFires[i]->SetEnabled(BodySprites[i]->Owner().LocalScale().y >= 1);
    }
}

}  // namespace pellorin
