// "Row": three onions that stand in a row and can be hit. The state's `row` holds the health of each. F1
// kills the first onion, F2 leaves a soul at each, F3 strikes the hero for ten, F4 stuns the onions, F5 heals
// them and the hero. F13 stuns the hero, F14 freezes him and the onions, and the state's `ice` counts those
// who are shown frozen. F15 sets the hero on a plate that drives away, End stuns him and throws him far. Home
// kills him, and brings him back at once. The other keys belong to the scenes that are built on this one.

#include "dummy_scene.h"

#include <algorithm>

#include "combat/attack_formula.h"
#include "combat/corpses.h"
#include "combat/defensive.h"
#include "components/game/fx_pool.h"
#include "content/paper/figure.h"
#include "content/paper/paper_ground.h"
#include "content/stages/stage_base.h"
#include "hero/hero_manager.h"
#include "host/drawing/sprite.h"
#include "host/input/input.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "scene/scene_data.h"
#include "scene/scene_event.h"
#include "state.h"
#include "ui/chapter/hud_parts.h"
#include "weapons/attack_data2.h"

namespace {

using host::Object;
using redev::quastel::Defensive;
using redev::quastel::HeroManager;

// The first is what each onion starts with, and also what `weakest_of_row` reports when no onion
// is left.
constexpr int kHealth = 500, kHealthOfSouls = 1600;

// BuildRow looks up two marks in this map: `@` is the place given to the stage's base, and each
// `t` becomes an onion. The onions stand in every second column, so there is a gap of one between
// neighbours.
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
..@......t.t.t......
####################
####################
)";

// In the order of the map's marks. A reference becomes empty once its onion is gone but keeps its
// place here, so whoever reads the list tests each entry first.
std::vector<host::Ref<Defensive>> row;

class Reaper : public host::Component {
public:
    void Update(float) override {
        if (host::KeyDown(host::KeyCode::F1) && row.front()) {
            // Takes the health away without an attack, so nothing is pushed through the attack
            // formulas.
            row.front()->CurrentHealth.value = 0;
        }
        for (const auto& onion : row) {
            if (!onion) {
                continue;
            }
            if (host::KeyDown(host::KeyCode::F2)) {
                redev::quastel::Corpses::Instance().Summon(onion->WolrdPosition(), kHealthOfSouls);
            }
            if (host::KeyDown(host::KeyCode::F4)) {
                onion->TryStun(5);
            }
            if (host::KeyDown(host::KeyCode::F5)) {
                onion->CurrentHealth.SetRate(1);
            }
        }
        HeroManager* hero = HeroManager::Instance.Get();
        if (hero) {
            StrikeHero(*hero);
        }
        if (host::KeyDown(host::KeyCode::F15) && hero) {
            SetOnPlate(*hero);
        }
        if (host::KeyDown(host::KeyCode::F5) && hero) {
            hero->Health().SetRate(1);
        }
        if (host::KeyDown(host::KeyCode::Home) && hero) {
            hero->Health().value = 0;
            // Sits on the reaper's object and not on the hero's, and is added once his health is
            // at zero.
            Owner().Add<redev::quastel::DelayRevive>();
        }
    }

private:
    // Makes one attack out of whichever keys went down in this frame, so they can be combined.
    void StrikeHero(HeroManager& hero) {
        const bool freezes = host::KeyDown(host::KeyCode::F14), throws = host::KeyDown(host::KeyCode::End);
        // Freezing and throwing include the stun: both need the second of control that is set
        // below.
        const bool stuns = host::KeyDown(host::KeyCode::F13) || freezes || throws;
        if (!host::KeyDown(host::KeyCode::F3) && !stuns) {
            return;
        }
        // The damage is ten whichever key was pressed, so a stun, a freeze or a throw costs the
        // hero health too.
        auto attack = std::make_shared<pellorin::AttackData2>(10);
        attack->ControlDuration = stuns ? 1 : 0;
        if (throws) {
            attack->PushingForce = 15;
            attack->PushingDuration = 0.3f;
        }
        if (freezes) {
            attack->ControlFx = std::make_shared<pellorin::ControlFx>();
            attack->ControlFx->Controlling =
                std::make_shared<pellorin::FxToggleGameObject>(host::CreateObject("Ice"));
        }
        // One Offensive is kept on the reaper and loaded anew for each strike.
        auto& fist = Owner().GetOrAdd<redev::quastel::Offensive>();
        fist.Apply(attack);
        // Places the source of the blow 0.3 to the hero's right. This has to be set before the
        // attack is pushed.
        fist.SetPositionFrom({hero.WorldPosition() + host::Vec2{0.3f, 0}, 0});
        redev::quastel::AttackFormulaManager::Instance().Push(fist, *hero.Defensive);
        // Only the frost reaches the onions, and it is the same attack, so each of them takes the
        // ten damage as well.
        for (const auto& onion : row) {
            if (freezes && onion) {
                redev::quastel::AttackFormulaManager::Instance().Push(fist, *onion);
            }
        }
    }
    // The plate appears 1.5 above the hero and he is put 0.5 above the plate, so he ends up 2
    // units higher than he was. Being kinematic, the plate keeps its speed and doesn't sink under
    // him.
    static void SetOnPlate(HeroManager& hero) {
        Object& plate = host::CreateObject("Plate");
        plate.SetPosition(hero.WorldPosition() + host::Vec2{0, 1.5f});
        auto& body = plate.Add<host::Body>();
        body.Kind = host::BodyKind::Kinematic;
        body.SetVelocity({0.8f, 0});
        auto& floor = plate.Add<host::BoxCollider>();
        floor.Size = {1.2f, 0.1f};
        // The hero has to know the plate as ground that carries him along before he is set down
        // over it.
        hero.StickyGrounds_Add(floor);
        hero.SetWorldPosition(plate.Position().XY() + host::Vec2{0, 0.5f});
    }
};

// An active object isn't enough: it must also lie within 0.1 of the target, so ice left behind
// elsewhere doesn't count. The name is compared by its beginning, which allows for a copy with
// something appended.
bool ShowsIce(const Defensive& target) {
    const Object* shown = target.StunFxObject();
    return shown && shown->IsActive() && shown->Name().starts_with("Ice") &&
           (shown->Position().XY() - target.WolrdPosition()).Length() < 0.1f;
}

const player::BeforeGame kScene([] { host::RegisterScene("Row", player::BuildRow); });

const player::StateSection kRow("row", [] {
    host::Json state = host::Json::List();
    for (const auto& onion : row) {
        // Onions that are gone are left out, so the list gets shorter and later ones move up.
        if (onion) {
            state.Append(onion->CurrentHealth.value);
        }
    }
    return state;
});

const player::StateSection kIce("ice", [] {
    const HeroManager* hero = HeroManager::Instance.Get();
    const auto frozen =
        std::ranges::count_if(row, [](const auto& onion) { return onion && ShowsIce(*onion); });
    // The hero's answer is added as 0 or 1: three frozen onions and a frozen hero give 4.
    return host::Json(static_cast<int>(frozen) + (hero && ShowsIce(*hero->Defensive)));
});

// The lowest health in the row, for attacks that choose their target themselves.
const player::StateSection kWeakest("weakest_of_row", [] {
    float weakest = kHealth;
    for (const auto& onion : row) {
        if (onion) {
            weakest = std::min(weakest, onion->CurrentHealth.value);
        }
    }
    return host::Json(weakest);
});

}  // namespace

void player::BuildRow(std::string_view scene) {
    // Static because the event is given its address, which has to stay valid after this function
    // has returned.
    static pellorin::SceneData data;
    const pellorin::SceneEvent::Named events[] = {{scene, &data}};
    pellorin::SceneEvent::Initialize(events);
    content::StageMap map(kMap);
    content::BuildGround(map, content::FindRegion("forest"));
    content::BuildStageBase(map.Mark('@'), map.Bounds());
    host::CreateObject("Reaper").Add<Reaper>();
    // The scene can be built more than once, and the list would otherwise keep the onions of the
    // last time in front.
    row.clear();
    for (const host::Vec2 place : map.Marks('t')) {
        Object& onion = host::CreateObject("Onion");
        Object& figure = content::PlaceProp("monster/onion", place, 1);
        auto* sprite = figure.Get<host::Sprite>();
        Object& body = host::CreateObject("Body", &onion);
        // The collider takes the centre and size of the picture's bounds, so an onion can be hit
        // wherever it is drawn. The figure has to be placed first, since the bounds come from it.
        body.SetPosition(sprite->Bounds().Center());
        auto& shape = body.Add<host::BoxCollider>();
        shape.Size = sprite->Bounds().Size();
        row.emplace_back(Defensive::CreateDefensiveStructure(onion, sprite, shape, kHealth, false));
    }
}
