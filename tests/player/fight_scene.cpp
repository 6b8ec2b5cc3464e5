// "Fight": a monster that can be hit, by a cleaver while C is pressed and by an explosion at X. S stuns it.

#include "combat/attack_data.h"
#include "combat/defensive.h"
#include "combat/trigger_attack.h"
#include "components/game/fx_pool.h"
#include "content/hero/fight_looks.h"
#include "content/paper/figure.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "state.h"
#include "weapons/attack_data2.h"

namespace {

using host::Clip;
using host::CreateObject;
using host::Json;
using host::KeyCode;
using host::Object;
using host::Ref;
using host::Vec2;
using redev::quastel::Defensive;
using redev::quastel::Offensive;

// Both the figure's place and the origin from which the explosion's offset is counted, so the two
// move together.
constexpr Vec2 kMonsterPlace{0.6f, -0.5f};

// `Update` uses the fields without checks, so `BuildFight` has to fill all of them before the
// first frame.
class Fight : public host::Component {
public:
    std::unique_ptr<pellorin::Fx> Explosions;
    Ref<Object> Cleaver;
    Ref<Defensive> Monster;
    int Launched = 0;

    void Update(float) override {
        if (host::KeyDown(KeyCode::C)) {
            // Switching the arm off and on again starts the chop from the beginning, even during
            // another one.
            Cleaver->SetActive(false);
            Cleaver->SetActive(true);
        }
        if (host::KeyDown(KeyCode::X)) {
            Explosions->Launch(kMonsterPlace + Vec2{0.3f, 0.4f});
            ++Launched;
        }
        if (host::KeyDown(KeyCode::S)) {
            Monster->TryStun(1);
        }
    }
};

// The arm starts inactive, so nothing swings before the first press of C. The clip's paths begin
// at the arm, hence the names of the blade and the edge must stay as they are there.
Object& BuildCleaver() {
    Object& arm = CreateObject("Arm");
    arm.SetPosition({-0.6f, -0.2f});
    arm.SetActive(false);
    Object& blade = content::PlaceProp("weapon/cleaver", {}, 2, -60, &arm);
    blade.SetName("Blade");
    Object& edge = CreateObject("Edge", &blade);
    edge.SetLocalPosition({0, 0.6f});
    auto& shape = edge.Add<host::BoxCollider>();
    shape.Size = {0.6f, 1};
    shape.IsTrigger = true;
    Offensive& attack = Offensive::Create(shape, true, 10);
    attack.HitFx = CreateObject("HitFx", &edge).Add<redev::quastel::DamageModuleHitFx>();
    attack.DamageModules().AppendDistincly(*attack.HitFx);
    arm.Add<host::Animator>().Plan =
        host::PlanOf(*host::KeepClip(Clip("Chop")
                                         .Turn("", {{0, 70}, {0.08f, 80}, {0.2f, -40}, {0.4f, -30}})
                                         .Switch("Blade/Edge", 0.08f, 0.25f)
                                         .Switch("Blade", 0, 0.4f)));
    return arm;
}

// Builds a template, from which the pool makes the explosions that appear.
Object& MakeExplosion() {
    Object& explosion = host::CreateTemplate("Explosion");
    Object& flash = content::PlaceProp("fx/hit", {}, 0, 0, &explosion);
    flash.SetName("Flash");
    auto& shape = CreateObject("Blast", &explosion).Add<host::CircleCollider>();
    shape.Size = 0.8f;
    shape.IsTrigger = true;
    explosion.Add<host::Animator>().Plan = host::PlanOf(
        *host::KeepClip(Clip("Boom")
                            .Switch("Flash", 0, 0.3f)
                            .Scale("Flash", {{0, {0.5f, 0.5f}}, {0.1f, {2.5f, 2.5f}}, {0.3f, {0, 0}}})
                            .Switch("Blast", 0, 0.15f)));
    return explosion;
}

void BuildFight() {
    auto& camera = CreateObject("Main Camera").Add<host::Camera>();
    camera.Background = host::Color::Hex(0xcfe0b4);
    content::BuildDamageNumbers();
    content::BuildHitSparks();

    Object& monster = CreateObject("Monster");
    Object& figure = content::PlaceProp("monster/cooker_body", kMonsterPlace, 1);
    Object& body = CreateObject("Body", &monster);
    // The collider takes its center and size from the drawn figure, so what can be hit matches
    // what is seen, whichever picture is used.
    host::Area seen = figure.Get<host::Sprite>()->Bounds();
    body.SetPosition(seen.Center());
    auto& shape = body.Add<host::BoxCollider>();
    shape.Size = seen.Size();

    auto& fight = CreateObject("Fight").Add<Fight>();
    fight.Monster =
        Defensive::CreateDefensiveStructure(monster, figure.Get<host::Sprite>(), shape, 200, false);
    fight.Cleaver = BuildCleaver();
    fight.Explosions = std::make_unique<pellorin::Fx>(MakeExplosion(), 10, true);
    fight.Explosions->SetDamage(7);
}

const player::StateSection kFight("fight", [] {
    const auto* fight = host::FindFirst<Fight>();
    // `BuildFight` sets the explosions after the monster, so once they exist, the monster does
    // too.
    if (!fight || !fight->Explosions) {
        return Json();
    }
    int blasts = 0, made = 0;
    for (const auto& item : fight->Explosions->Items()) {
        // The pool may have empty slots. "explosions" counts the ones made so far, including those
        // that have ended and wait for reuse; "blasts" counts those that can hit right now.
        if (item) {
            ++made;
            blasts += item->Transform->Find("Blast")->IsActive();
        }
    }
    Json state;
    state.Add("health", fight->Monster->CurrentHealth.value);
    state.Add("stunned", fight->Monster->Stunned());
    state.Add("explosions", made);
    state.Add("blasts", blasts);
    return state;
});

const player::BeforeGame kScene([] { host::RegisterScene("Fight", [](std::string_view) { BuildFight(); }); });

}  // namespace
