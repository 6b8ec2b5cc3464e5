// "Range": a shooter and the hero. F1 fires one bullet, F2 a rain of them, F11 five that weave. F3 gives the
// hero a sword, F4 the thrown seed, F5 the fire staff, F6 a bow, F7 a bottle of spores, F8 the pea gun, F9
// the slime shooter, F10 a shield.

#include "bullets/bullet_emitter.h"
#include "combat/defensive.h"
#include "content/paper/figure.h"
#include "content/paper/paper_ground.h"
#include "content/stages/stage_base.h"
#include "host/drawing/sprite.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "progress/user_status.h"
#include "scene/scene_data.h"
#include "scene/scene_event.h"
#include "state.h"
#include "ui/chapter/status_bars.h"
#include "weapons/weapon_data2.h"

namespace {

using host::KeyCode;
using host::Object;
using pellorin::BulletHellFaction;
using redev::quastel::Defensive;

// Build looks up the marks '@' and 't' on this map, so both must stay in it: the first goes to the
// stage's base, the second is where the target stands.
constexpr std::string_view kMap = R"(
....................
....................
....................
....................
....................
....................
....................
....................
....................
..@......t..........
####################
####################
)";

// Checks the slots up to Count, which is the size of the pool and not the number of bullets in
// flight. The bool from IsActive adds 0 or 1.
int Flying(const pellorin::BulletHellManager& pool) {
    int flying = 0;
    for (int i = 0; i < pool.Count(); ++i) {
        flying += pool.IsActive(i);
    }
    return flying;
}

// Sums over the pools of one side. An entry may be null and then adds nothing.
int Flying(const BulletHellFaction& side) {
    int flying = 0;
    for (const auto& pool : side.Managers()) {
        flying += pool ? Flying(*pool) : 0;
    }
    return flying;
}

// Shooter and target in one: Start sets up three emitters, Update turns keys into shots and
// weapons, and the section "bullets" reports the health of Body.
class Gunner : public host::Component {
public:
    // Build sets this right after it adds the component. Update reads it without a check, so it
    // has to be set before the first frame.
    host::Ref<Defensive> Body;
    pellorin::BulletEmitter2 Gun, Rain, Weaving;

    void Start() override {
        Gun.EmitPattern->Speed = 3;
        Gun.BulletHellManager->AttackData->Damage = 12;
        // With 24 bullets from one end of the fan to the other there are 23 gaps, and 345 / 23 =
        // 15 degrees. That leaves the same 15 up to the full circle, so Count and Angle have to
        // change together.
        auto fan = std::make_shared<pellorin::BulletEmitPattern_Aim>();
        fan->Count = 24;
        fan->Angle = 345;
        fan->Speed = 1.6f;
        Rain.EmitPattern = fan;
        Rain.BulletHellManager->MaxCount = 1000;
        auto weaves = std::make_shared<pellorin::BulletHellManagerAccerlation>();
        weaves->DirectionAccerlation = 2;
        weaves->HorizontalAccerlationSinY = 0.4f;
        weaves->TimeScalar = 1;
        // Replaces the emitter's own manager, so this has to come before Install. The pattern
        // stays the one that the emitter already has, with another Count and Speed.
        Weaving.BulletHellManager = weaves;
        Weaving.EmitPattern->Count = 5;
        Weaving.EmitPattern->Speed = 1;
        // Installed last, once the patterns, managers and pool size above are in place.
        for (pellorin::BulletEmitter2* gun : {&Gun, &Rain, &Weaving}) {
            gun->Install(Owner(), false);
        }
    }
    void Update(float dt) override {
        const host::Vec2 place = Body->WolrdPosition();
        if (host::KeyDown(KeyCode::F1)) {
            Gun.Launch(BulletHellFaction::Monster, place);
        }
        if (host::KeyDown(KeyCode::F2)) {
            // The rate itself remembers whether the rain is on: a press at 0 sets it to 6, the
            // next press sets it back to 0.
            Rain.EmissionRateCountPerSeconds = Rain.EmissionRateCountPerSeconds > 0 ? 0 : 6;
            Rain.Launch(BulletHellFaction::Monster, place);
        }
        if (host::KeyDown(KeyCode::F11)) {
            Weaving.Launch(BulletHellFaction::Monster, place + host::Vec2{0, 1.5f});
        }
        // Runs in each frame, not just when F2 is pressed, because the rain goes on between
        // presses. The other two emitters fire one launch per press and aren't updated here.
        Rain.Update(dt);
        Take(KeyCode::F3, "GrassSword");
        Take(KeyCode::F4, "MorningTestical");
        Take(KeyCode::F5, "FireStaff");
        Take(KeyCode::F6, "CrabBow_Recipe");
        Take(KeyCode::F7, "MushRoomPoisonVial");
        Take(KeyCode::F8, "PeaGun");
        Take(KeyCode::F9, "SlimeShooter");
        Take(KeyCode::F10, "WoodShield");
    }

private:
    static void Take(KeyCode key, std::string_view name) {
        if (host::KeyDown(key)) {
            auto& status = pellorin::UserStatus::Current();
            auto* weapon = pellorin::WeaponData2Base::FindByKey(name);
            // The weapon's own data decides which hand it goes to, so callers pass just a key.
            // That key must exist in the weapon table, as the result isn't checked.
            weapon->MainHand() ? status.SetMainWeapon(weapon) : status.SetSubWeapon(weapon);
            status.Refresh();
        }
    }
};

void Build(std::string_view) {
    // Static, so that the address given to the scene events below stays valid after Build returns.
    static pellorin::SceneData data;
    const pellorin::SceneEvent::Named events[] = {{"Range", &data}};
    pellorin::SceneEvent::Initialize(events);
    content::StageMap map(kMap);
    content::BuildGround(map, content::FindRegion("forest"));
    content::BuildStageBase(map.Mark('@'), map.Bounds());
    Object& monster = host::CreateObject("Gunner");
    Object& figure = content::PlaceProp("monster/onion", map.Mark('t'), 1);
    Object& body = host::CreateObject("Body", &monster);
    // The hit box takes its centre and size from the visible sprite, so another figure needs no
    // new numbers.
    const host::Area seen = figure.Get<host::Sprite>()->Bounds();
    body.SetPosition(seen.Center());
    auto& shape = body.Add<host::BoxCollider>();
    shape.Size = seen.Size();
    // The right side of an assignment is evaluated first, so the defensive structure exists before
    // the Gunner is added.
    monster.Add<Gunner>().Body =
        Defensive::CreateDefensiveStructure(monster, figure.Get<host::Sprite>(), shape, 500, false);
}

const player::BeforeGame kScene([] { host::RegisterScene("Range", Build); });

// The number of flying bullets in each of the monsters' pools, by the size of the pool.
host::Json FlyingByPool() {
    // A pool without flying bullets is still listed, with 0. Null entries are left out.
    host::Json pools = host::Json::Object();
    for (const auto& pool : BulletHellFaction::Monster.Managers()) {
        if (pool) {
            pools.Add(std::to_string(pool->Count()), Flying(*pool));
        }
    }
    return pools;
}

const player::StateSection kBullets("bullets", [] {
    host::Json state;
    state.Add("by_pool", FlyingByPool());
    state.Add("monsters", Flying(BulletHellFaction::Monster));
    state.Add("hero", Flying(BulletHellFaction::Hero));
    state.Add("shield", redev::quastel::StatusBars::GetShieldValue());
    state.Add("slow", host::TimeScale() < 1);
    // Scripts can read this section in other scenes too. Without a Gunner, or before he has a
    // body, "target" is missing rather than 0.
    if (const Gunner* gunner = host::FindFirst<Gunner>(); gunner && gunner->Body) {
        state.Add("target", gunner->Body->CurrentHealth.value);
    }
    return state;
});

}  // namespace
