#include "content/bosses/boss_rooms.h"

#include <algorithm>
#include <array>
#include <functional>
#include <initializer_list>
#include <string>
#include <utility>
#include <vector>

#include "content/monsters/figures.h"
#include "content/monsters/looks.h"
#include "content/older/bosses/vine_golem.h"
#include "content/paper/figure.h"
#include "content/stages/stage_looks.h"
#include "content/stages/stage_parts.h"
#include "dialogue/dialogues2.h"
#include "framework/game_side.h"
#include "framework/layers.h"
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/light.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"

namespace content {
namespace {

using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;

constexpr int kOrderBehindGround = -12, kOrderBehindHero = 4, kOrderBehindShutters = kOrderBehindHero - 1;

// Adds a part with a sprite to the actor. If the actor already has a part with this name, changes that part.
// The part is hidden until a clip shows it.
Object& Piece(Object& actor, std::string_view name, std::string_view picture, Vec2 place, int order) {
    const size_t slash = name.rfind('/') + 1;
    Object* known = actor.Find(name);
    Object& piece = known ? *known
                          : host::CreateObject(name.substr(slash),
                                               slash ? actor.Find(name.substr(0, slash - 1)) : &actor);
    piece.SetLocalPosition(place);
    auto& sheet = piece.GetOrAdd<host::Sprite>();
    sheet.Show(picture);
    sheet.Order = order;
    piece.SetActive(false);
    return piece;
}

// Returns the keyframes for a person who runs from one place to another. All paper figures hop when they run.
std::vector<host::Key<Vec2>> Running(Vec2 from, float begins, Vec2 to, float ends) {
    constexpr float kHopTime = 0.2f, kHopHeight = 0.14f;  // seconds, units
    const int hops = static_cast<int>((ends - begins) / kHopTime);
    std::vector<host::Key<Vec2>> way;
    for (int i = 0; i <= 2 * hops; ++i) {
        const float done = static_cast<float>(i) / static_cast<float>(2 * hops);
        way.push_back({begins + (ends - begins) * done,
                       from + (to - from) * done + Vec2{0, i % 2 == 0 ? 0 : kHopHeight}});
    }
    return way;
}

// Gives the actor the states that the stage's script plays. `act` makes the clip for each state.
void SetStates(Object& actor, std::string_view name, std::initializer_list<const char*> states,
               const std::function<Clip(std::string_view state)>& act) {
    host::AnimatorPlan plan(name);
    plan.State("Waits");
    for (const char* state : states) {
        plan.State(state, KeepClip(act(state)));
    }
    actor.GetOrAdd<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// --- Shutters: they close a fight in, eight units apart ---

constexpr float kShutterDistance = 4.25f, kShutterHeight = 4.6f;
constexpr const char* kDogs = "CloseTheDoorrAndUnleashTheDogs";
constexpr const char *kShutters = "Shutters", *kShutter[] = {"Shutters/Left", "Shutters/Right"};
constexpr const char* kRattle = "Shutters/Rattle";

void HangShutters(Object& actor, std::string_view picture) {
    const Object& room = *actor.Parent()->Find("DetainCameraRange");
    Object& shutters = host::CreateObject(kShutters, &actor);
    shutters.SetPosition({room.Get<host::Collider>()->Bounds().Center().x, actor.Position().y, 0});
    // Makes the shutter higher. Otherwise players would see its upper end when a spell card zooms the camera
    // out.
    constexpr float kHeightScale = 1.2f;
    for (const char* name : kShutter) {
        Object& shutter = Piece(actor, name, picture, {}, kOrderBehindHero);
        shutter.SetLocalScale({1, kHeightScale, 1});
        AddWall(shutter, {0.5f, kShutterHeight});
    }
    for (float side : {-kShutterDistance, kShutterDistance}) {
        ClearThings(host::Area::Around(shutters.Position().XY() + Vec2{side, 0}, {0.5f, 1}));
    }
    AddSwitchedSound(shutters, "Rattle", "event:/Arena/Gate");
}

bool OpensShutters(std::string_view state) {
    return state == "DoorOpen" || state == "OpenDoor";
}

// Seconds for which people stand still before they leave a room whose shutters are shut.
constexpr float kStillTime = 1;

// `letsOut`: whether people run out on the left and on the right while the shutters are shut. The shutter on
// that side rises a little for them, and falls again.
void MoveShutters(Clip& clip, std::string_view state, std::string_view closes,
                  std::array<bool, 2> letsOut = {}) {
    constexpr float kFallTime = 0.25f, kRiseTime = 0.8f;
    constexpr float kGapStart = kStillTime + 0.15f, kGapEnd = kStillTime + 0.75f;  // seconds
    constexpr Vec2 kGapHeight{0, 1.15f};
    const bool opens = OpensShutters(state);
    if (letsOut[0] || letsOut[1]) {
        clip.Switch(kRattle, kGapStart, kGapEnd);
    } else {
        clip.Switch(kRattle, 0, opens || state == closes ? kRiseTime : 0);
    }
    float side = -kShutterDistance;
    for (const char* name : kShutter) {
        const Vec2 down{side, 0}, up{side, kShutterHeight};
        if (letsOut[side > 0]) {
            clip.Switch(name, 0).Move(name, {{kGapStart, down},
                                             {kGapStart + kFallTime, down + kGapHeight},
                                             {kGapEnd, down + kGapHeight},
                                             {kGapEnd + kFallTime / 2, down}});
        } else if (opens) {
            clip.Switch(name, 0, kRiseTime).Move(name, {{0, down}, {kRiseTime, up}});
        } else if (state == closes) {
            clip.Switch(name, 0).Move(name, {{0, up}, {kFallTime, down}});
        } else {
            clip.Switch(name, 0).Move(name, {{0, down}});
        }
        side = -side;
    }
}

// --- The three plants who become one boss ---

// One of the plants. `Board` is its place on the planks above the actor. `Tower` is its place when the three
// plants stand on one another. Both are in units, relative to the actor.
struct Plant {
    const char *Name, *Picture;
    Vec2 Board, Tower;
    float Jumps;  // seconds until this plant jumps down
};
constexpr Plant kPlants[] = {
    {"Carrot", "npc/carrot", {-0.3f, 2}, {}, 0.3f},
    {"Orange", "npc/orange", {-1.05f, 2}, {0.03f, 0.65f}, 1},
    {"Strawberry", "npc/strawberry", {0.45f, 2}, {-0.04f, 1.2f}, 1.7f},
};
constexpr const char *kPlantBoss = "PlantBossSprite", *kTheirCone = "Cone";
constexpr std::string_view kApartState = "PlantBossApart", kDiveState = "PlantBossDive",
                           kOverState = "PlantBossOver";

// The three plants appear on the highest planks of the room. Later they jump down, climb on one another, and
// are squeezed into one plant. After the fight they stand on the planks again.
Clip ActPlants(std::string_view state) {
    constexpr float kHopTime = 0.4f, kSqueezeTime = 3.4f, kMergeTime = 3.8f;
    Clip clip("Plants " + std::string(state));
    MoveShutters(clip, state, "PlantBossStart");
    float later = 0;
    for (const Plant& plant : kPlants) {
        if (state == "PlantBossStart" || state == kApartState || state == kOverState) {
            clip.Switch(plant.Name, later)
                .Move(plant.Name, {{0, plant.Board}})
                .Scale(plant.Name,
                       {{later, {0.2f, 0.1f}}, {later + 0.1f, {0.9f, 1.2f}}, {later + 0.2f, {1, 1}}});
            later += 0.2f;
        } else if (state == "PlantBossSpawn") {
            const Vec2 top = (plant.Board + plant.Tower) * 0.5f + Vec2{0, 1.4f};
            clip.Switch(plant.Name, 0, kMergeTime)
                .Move(plant.Name, {{plant.Jumps, plant.Board},
                                   {plant.Jumps + kHopTime / 2, top},
                                   {plant.Jumps + kHopTime, plant.Tower},
                                   {kSqueezeTime, plant.Tower},
                                   {kMergeTime, {0, 0.3f}}})
                .Scale(plant.Name, {{0, {1, 1}}, {kSqueezeTime, {1, 1}}, {kMergeTime, {1.3f, 0.3f}}});
            // In kDiveState the plants jump into the ground, where the boss's drill will appear.
        } else if (state == kDiveState) {
            constexpr float kTouchdownTime = 0.5f, kGoneTime = 0.65f;
            const Vec2 floor{plant.Board.x, 0};
            clip.Switch(plant.Name, 0, kGoneTime)
                .Move(plant.Name, {{0, plant.Board},
                                   {0.15f, plant.Board + Vec2{0, 0.4f}},
                                   {kTouchdownTime, floor},
                                   {kGoneTime, floor}})
                .Scale(plant.Name, {{0, {1, 1}}, {kTouchdownTime, {1, 1}}, {kGoneTime, {1.2f, 0.05f}}});
        } else {  // the plants are hidden, except in "DoorOpen": after the fight they stay on the planks
            clip.Switch(plant.Name, 0, state == "DoorOpen" ? host::kForever : 0)
                .Move(plant.Name, {{0, plant.Board}});
        }
    }
    // Cone comes down when the fight is over, and runs away when the shutter opens. The plants stay.
    constexpr Vec2 kConePlace{1.7f, 0};  // beside the board, so that Cone and the three plants are in view
    constexpr float kLandingTime = 1.2f;
    if (state == kOverState) {
        clip.Switch(kTheirCone, 0.8f)
            .Move(kTheirCone, {{0.8f, kConePlace + Vec2{0, kShutterHeight}}, {kLandingTime, kConePlace}})
            .Scale(kTheirCone, {{kLandingTime, {1, 1}},
                                {kLandingTime + 0.08f, {1.2f, 0.8f}},
                                {kLandingTime + 0.25f, {1, 1}}});
    } else {
        constexpr float kRunStart = 0.6f, kRunEnd = 2.4f;  // seconds; at kRunStart the shutter is almost open
        clip.Switch(kTheirCone, 0, state == "DoorOpen" ? kRunEnd : 0)
            .Move(kTheirCone, Running(kConePlace, kRunStart, {10, 0}, kRunEnd));
    }
    const bool appears = state == "PlantBossSpawn";
    clip.Switch(kPlantBoss, appears ? kMergeTime : 0, appears ? host::kForever : 0)
        .Scale(
            kPlantBoss,
            {{kMergeTime, {1.3f, 0.2f}}, {kMergeTime + 0.12f, {0.9f, 1.15f}}, {kMergeTime + 0.25f, {1, 1}}});
    return clip;
}

// The three plants become one boss, who fights in several bodies, one after the other. After the defeat of
// each body, this component shows the three plants again.
class ShowPlantsBetweenBodies : public host::Component {
public:
    void Update(float dt) override {
        constexpr float kLyingTime = 1.5f;  // seconds from a body's defeat until the plants appear
        auto& act = *Owner().Get<host::Animator>();
        const auto fights = [](const auto& monster) {
            return monster && !monster->IsDead() && !monster->isHeroFaction();
        };
        if (std::ranges::any_of(pellorin::Monster::monsters, fights)) {
            // The first body appears out of the squeezed plants. Each later body appears in a cloud of dust.
            if (!std::exchange(_fought, true)) {
                Object& body = *Owner().Find(kPlantBoss);
                body.SetLocalPosition(Vec2{0, 0.4f});
                body.Get<host::Sprite>()->Show("fx/puff");
            }
            _beaten = 0;
        } else if (_fought && (_beaten += dt) > kLyingTime) {
            _fought = false;
            act.Play(pellorin::Dialogues2::Named("PlantBossDefeated").IsTalked() ? kOverState : kApartState);
        }
        if (act.IsIn(kApartState) &&
            Owner().Parent()->Find("Getter2")->Get<host::Animator>()->IsIn("ChangeGetter2")) {
            act.Play(kDiveState);
        }
    }

private:
    float _beaten = 0;  // seconds since the boss's last body was defeated
    bool _fought = false;
};

// --- The second body bores its way up ---

Clip ActDrill(std::string_view state) {
    Clip clip("Drill " + std::string(state));
    if (state != "ChangeGetter2") {
        return clip.Switch("Drill", 0, 0);
    }
    // kDrillStart, kDrillEnd: seconds since the plants have disappeared; kMaxDepth: units
    constexpr float kDrillStart = 0.65f, kDrillEnd = 5.6f, kMaxDepth = 1.3f;
    std::vector<host::Key<Vec2>> way;
    std::vector<host::Key<bool>> quakes{{0, false}};
    for (float at = kDrillStart; at < kDrillEnd; at += 0.1f) {
        const float deep = kMaxDepth * (kDrillEnd - at) / (kDrillEnd - kDrillStart);
        way.push_back({at, {way.size() % 2 == 0 ? 0.03f : -0.03f, -deep}});
    }
    way.push_back({kDrillEnd, {}});
    for (float at = kDrillStart; at < kDrillEnd; at += 1.2f) {
        quakes.push_back({at, true});
        quakes.push_back({at + 0.5f, false});
    }
    return clip.Switch("Drill", kDrillStart).Move("Drill", way).Switch("ShakeCamera", quakes).Lasts(7);
}

// --- The train, those who wait for it, and Briar, who runs after them ---

constexpr std::pair<const char*, float> kTravellers[] = {
    {"npc/simmer", -2.3f}, {"npc/grill", -1.6f}, {"npc/pineapple", -0.8f}, {"npc/corn", 0.8f}};

Clip ActTrain(std::string_view) {
    constexpr float kArrivalTime = 2.4f, kBriarStart = 1.2f;
    return Clip("Train arrives")
        .Switch("Train", 0)
        .Move("Train", {{0, {16, 0}}, {kArrivalTime, {}}})
        .Switch("Briar", kBriarStart)
        .Move("Briar", Running({-9, 0}, kBriarStart, {-4.6f, 0}, kArrivalTime + 0.4f))
        .Switch("ShakeCamera", kArrivalTime, kArrivalTime + 0.3f);
}

// --- Actors who wait before a fight, and become the boss ---

constexpr std::string_view kWaitingState = "Waits";  // the first state of each actor

// A person who is visible while the actor plays the animation state `State`. Each person in a state has a
// row. A row with an empty `Picture` means that nobody is visible, because the boss himself stands there.
struct Scene {
    std::string_view State;
    const char* Picture;
    float Until = host::kForever;  // seconds until the person disappears
    float OffsetX = 0;             // units to the right of the actor
    // Animates the person when the state begins. If this is null, the function `Enter` animates the person.
    void (*Animate)(Clip& clip, const std::string& who, const Scene& scene) = nullptr;

    bool IsShown() const { return *Picture != 0; }
    // The part of the path that all pictures of a person share: "npc/simmer" for "npc/simmer/captured" and
    // "npc/simmer_empty".
    std::string_view Person() const {
        const std::string_view picture = Picture;
        return picture.substr(0, picture.find_first_of("/_", picture.find('/') + 1));
    }
};
constexpr float kUnlimited = host::kForever;
// How long and how far people run when they leave for the next scene, in seconds and units.
constexpr float kRunTime = 1.8f, kExitDistance = 10;
constexpr float kClose = 0.75f, kNear = 1, kFar = 1.7f;  // values for `Scene::OffsetX`, in units

// `Now`: the people who are visible in one of the actor's states. `Before`: those who were still visible at
// the end of the previous state.
struct Change {
    std::vector<const Scene*> Before, Now;

    static const Scene* Find(const std::vector<const Scene*>& people, std::string_view person) {
        const auto found = std::ranges::find(people, person, &Scene::Person);
        return found == people.end() ? nullptr : *found;
    }
    // Returns whether somebody else appears at the place of a person who is no longer there.
    bool IsReplaced(const Scene& old) const {
        return !Find(Now, old.Person()) && std::ranges::any_of(Now, [&](const Scene* one) {
            return one->OffsetX == old.OffsetX && !one->Animate && !Find(Before, one->Person());
        });
    }
};

// --- A person turns into a boss: he swells and shakes, bursts into smoke, and the boss lands out of it ---

constexpr const char* kThud = "Thud";
constexpr float kBurstTime = 0.95f;  // seconds

void Swell(Clip& clip, const std::string& who, const Scene& old) {
    constexpr float kShakeInterval = 0.05f, kMaxShake = 0.07f;  // seconds, units
    const Vec2 place{old.OffsetX, 0};
    std::vector<host::Key<Vec2>> way{{0, place}};
    for (float at = kShakeInterval; at < kBurstTime; at += kShakeInterval) {
        const float shake = kMaxShake * at / kBurstTime;
        way.push_back({at, place + Vec2{way.size() % 2 == 0 ? shake : -shake, 0}});
    }
    clip.Switch(who, 0, kBurstTime).Move(who, way);
    clip.Scale(who, {{0, {1, 1}},
                     {0.2f, {1.2f, 0.75f}},
                     {0.45f, {1.1f, 1.25f}},
                     {0.6f, {1.4f, 1.1f}},
                     {kBurstTime, {1.8f, 1.8f}}});
}

void LandOutOfSmoke(Clip& clip, const std::string& who, const Scene& boss) {
    constexpr float kLandingTime = kBurstTime + 0.2f;
    constexpr Vec2 kFallHeight{0, 0.5f};
    const Vec2 place{boss.OffsetX, 0};
    clip.Switch(who, kBurstTime, boss.Until)
        .Move(who, {{kBurstTime, place + kFallHeight}, {kLandingTime, place}})
        .Scale(who, {{kBurstTime, {0.7f, 0.7f}},
                     {kLandingTime, {0.95f, 1.15f}},
                     {kLandingTime + 0.08f, {1.2f, 0.8f}},
                     {kLandingTime + 0.2f, {0.95f, 1.07f}},
                     {kLandingTime + 0.3f, {1, 1}}})
        .Switch(kThud, kLandingTime, kLandingTime + 0.3f);
    BurstIntoSmoke(clip, place, kBurstTime);
}

// Animates a person at the beginning of a state. Somebody who was already there stays, or runs to the new
// place. Somebody new pops up.
void Enter(Clip& clip, const std::string& who, const Scene& scene, const Scene* before) {
    constexpr float kRunSpeed = 4.5f, kMinRunTime = 0.4f;  // units per second, seconds
    clip.Switch(who, 0, scene.Until);
    if (!before) {
        clip.Scale(who, {{0, {1.2f, 0.3f}}, {0.12f, {0.9f, 1.15f}}, {0.25f, {1, 1}}});
    } else if (before->OffsetX != scene.OffsetX) {
        const float seconds = std::max(std::abs(scene.OffsetX - before->OffsetX) / kRunSpeed, kMinRunTime);
        clip.Move(who, Running({before->OffsetX, 0}, 0, {scene.OffsetX, 0}, seconds));
    }
}

void RunOut(Clip& clip, const std::string& who, const Scene& scene, float distance, float start = 0) {
    const Vec2 place{scene.OffsetX, 0};
    const float end = start + kRunTime;
    clip.Switch(who, 0, end).Move(who, Running(place, start, place + Vec2{distance, 0}, end));
}

// Makes an animation state for each `State` in `scenes`, in the order of the story. People who aren't in the
// next state don't just disappear: they run off, or turn into the boss who takes their place. But in a state
// with an empty `Picture` all people disappear at once, because the boss himself stands there.
void ShowScenes(Object& actor, std::string_view name, const std::vector<Scene>& scenes, const char* closes) {
    StandOnGround(actor);
    if (closes) {
        HangShutters(actor, "prop/new_town_shutter");
    }
    AddSmoke(actor, kOrderBehindHero);
    AddSwitchedSound(actor, kThud, "event:/Extras/Lands");
    const auto pieceOf = [&scenes](const Scene& scene) {
        return std::string(scene.State) + " " + std::to_string(&scene - scenes.data());
    };
    std::vector<std::string_view> states{kWaitingState};
    for (const Scene& scene : scenes) {
        if (scene.IsShown()) {
            Piece(actor, pieceOf(scene), scene.Picture, {scene.OffsetX, 0}, kOrderBehindShutters);
        }
        if (std::ranges::find(states, scene.State) == states.end()) {
            states.push_back(scene.State);
        }
    }
    host::AnimatorPlan plan(name);
    Change change;
    bool isShut = false;
    for (std::string_view state : states) {
        Clip clip(std::string(name) + " " + std::string(state));
        isShut = closes && (state == closes || (isShut && !OpensShutters(state)));
        std::array<bool, 2> letsOut{};
        change.Now.clear();
        bool isFight = false;
        for (const Scene& each : scenes) {
            if (each.State == state && each.IsShown()) {
                change.Now.push_back(&each);
            }
            isFight |= each.State == state && !each.IsShown();
        }
        for (const Scene& each : scenes) {
            if (!each.IsShown()) {
                continue;
            }
            const std::string who = pieceOf(each);
            const bool isBoss = each.Person().starts_with("boss/");
            const Scene* before = Change::Find(change.Before, each.Person());
            if (each.State == state && each.Until == kRunTime) {
                RunOut(clip, who, each, kExitDistance);
            } else if (each.State == state && each.Animate) {
                clip.Switch(who, 0, each.Until);
                each.Animate(clip, who, each);
            } else if (each.State == state && isBoss && !before) {
                LandOutOfSmoke(clip, who, each);
            } else if (each.State == state) {
                Enter(clip, who, each, before);
            } else if (before != &each || isFight || Change::Find(change.Now, each.Person())) {
                clip.Switch(who, 0, 0);
            } else if (change.IsReplaced(each)) {
                Swell(clip, who, each);
            } else {
                const bool toRight = each.OffsetX >= 0;
                letsOut[toRight] |= isShut;
                RunOut(clip, who, each, toRight ? kExitDistance : -kExitDistance, isShut ? kStillTime : 0);
            }
        }
        if (closes && state != kWaitingState) {
            MoveShutters(clip, state, closes, letsOut);
        }
        plan.State(std::string(state), KeepClip(std::move(clip)));
        std::erase_if(change.Now, [](const Scene* one) { return one->Until != kUnlimited; });
        change.Before = change.Now;
    }
    actor.GetOrAdd<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// If the player has already heard this dialogue, removes the people who stand there in the given state: the
// children of `actor` whose names begin with `state`.
void RemoveIfHeard(Object& actor, std::string_view dialogue, std::string_view state = kWaitingState) {
    if (!pellorin::Dialogues2::Named(dialogue).IsTalked()) {
        return;
    }
    for (Object* piece : actor.Children()) {
        if (piece->Name().starts_with(state)) {
            host::Destroy(piece);
        }
    }
}

// Makes a defeated boss stand up after a moment, so that he can say his last words.
class StandsUpAfterDefeat : public host::Component {
public:
    std::function<bool()> HasFallen;
    std::string_view State;

    void Update(float dt) override {
        constexpr float kLyingTime = 1.5f;  // seconds
        if (!HasFallen()) {
            _lies = kLyingTime;
        } else if ((_lies -= dt) <= 0) {
            ComeUpBesideHero();
            Owner().Get<host::Animator>()->Play(State);
            SetEnabled(false);
        }
    }

private:
    // If the hero would hide the fallen boss, moves the boss to the hero's side. The shutters stay where they
    // are.
    void ComeUpBesideHero() {
        constexpr Vec2 kMinDistance{0.9f, 1.5f};
        const auto* hero = redev::quastel::HeroManager::Instance.Get();
        const host::Vec3 here = Owner().Position();
        const Vec2 away = hero ? here.XY() - hero->WorldPosition() : kMinDistance;
        if (std::abs(away.x) < kMinDistance.x && std::abs(away.y) < kMinDistance.y) {
            Object* shutters = Owner().Find(kShutters);
            const host::Vec3 room = shutters ? shutters->Position() : here;
            Owner().SetPosition(
                {here.x - away.x + (away.x < 0 ? -kMinDistance.x : kMinDistance.x), here.y, here.z});
            if (shutters) {
                shutters->SetPosition(room);
            }
        }
    }

    float _lies = 0;  // seconds until the boss stands up
};
void ComeToHimself(Object& actor, std::function<bool()> hasFallen, std::string_view state) {
    auto& beaten = actor.Add<StandsUpAfterDefeat>();
    beaten.HasFallen = std::move(hasFallen);
    beaten.State = state;
}
void ComeToHimself(Object& actor, std::string_view lastWords, std::string_view state) {
    const auto areSaid = [&words = pellorin::Dialogues2::Named(lastWords)] { return words.IsTalked(); };
    ComeToHimself(actor, areSaid, state);
}

constexpr const char* kFadingZhang = "npc/zhang/fading";
constexpr float kZhangsRest = 0.55f;  // opacity of Uncle Zhang after the baby has taken him apart

// Lets people run ahead to the place of the next scene. The people of that scene are hidden until the runners
// arrive there.
class RunsAhead : public host::Component {
public:
    host::Ref<Object> Next;  // the actor of the next scene

    void Start() override { ShowPictures(*Next, false); }
    void Update(float dt) override {
        _runs += Owner().Get<host::Animator>()->IsIn("OpenDoor") ? dt : 0;
        if (_runs > kRunTime) {
            ShowPictures(*Next, true);
            SetEnabled(false);
        }
    }

private:
    float _runs = 0;  // seconds since these people started to run
};

// Each time that the hero enters the stage, Uncle Zhang first stands here beside Simmer, who is sad. When he
// has said goodbye, he fades away, and a chair with his apron appears in his place.
class ZhangFadesAway : public host::Component {
public:
    void Start() override {
        _end = host::Find("_Chpt03_2_GovermentBase_RuinBossEnd02/RuinBossEnd")->Get<host::Animator>();
        Zhang().Show(kFadingZhang);
        Zhang().Tint.a = kZhangsRest;
        Owner().Find("simmer")->Get<host::Sprite>()->Show("npc/sad/simmer");
    }
    void Update(float dt) override {
        // seconds in which Zhang fades away; after that, his apron appears in as many seconds
        constexpr float kFadeTime = 0.8f;
        if (_end->IsIn(kWaitingState)) {
            return;
        }
        _gone = std::min(_gone + dt / kFadeTime, 2.0f);
        if (_gone > 1) {
            Zhang().Show("prop/capital_apron");
        }
        Zhang().Tint.a = std::abs(1 - _gone);
        SetEnabled(_gone < 2);
    }

private:
    host::Sprite& Zhang() { return *Owner().Find("zhang")->Get<host::Sprite>(); }

    host::Ref<host::Animator> _end;
    // how far the change has gone; 1: Zhang has faded away, 2: his apron is fully visible
    float _gone = 1 - kZhangsRest;
};

// --- Simmer gets her soul back: six pieces in a lunch box, beside the one that she has kept ---

constexpr const char *kEmptySimmer = "npc/simmer_empty", *kLunchBox = "Lunch box";
constexpr int kPieces = 6;
// Seconds until the first piece leaves the box; seconds between two pieces.
constexpr float kFirstPieceTime = 0.6f, kPieceInterval = 0.33f;
constexpr Vec2 kBoxPlace{-0.5f, 0}, kHeart{0, 0.3f};

std::string PieceName(int i) {
    return "Piece " + std::to_string(i);
}
std::string LightName(int i) {
    return "Light " + std::to_string(i);
}
// The pieces of the soul lie in a row in the lunch box. Returns where a piece is in this row, from -1 (left)
// to 1.
float AsideInBox(int i) {
    return 2 * static_cast<float>(i) / (kPieces - 1) - 1;
}
Vec2 PlaceInBox(int i) {
    return kBoxPlace + Vec2{0.12f * AsideInBox(i), 0.2f};
}

void PackSoul(Object& actor) {
    for (int i = 0; i < kPieces; ++i) {
        Piece(actor, PieceName(i), "prop/soul_piece", PlaceInBox(i), kOrderBehindHero + 1);
        Object& light = AddSwitchedSound(actor, LightName(i), "event:/Extras/SoulRevives").Owner();
        light.SetLocalPosition(kHeart);
        light.Add<host::Light>().Order = kOrderBehindShutters - 1;
    }
    Piece(actor, kLunchBox, "prop/lunch_box", kBoxPlace, kOrderBehindHero + 2);
}

// The pieces of Simmer's soul fly into her, one after the other. She jumps at each piece. With the last piece
// her face appears again.
void TakeSoulIn(Clip& clip, const std::string& simmer, const Scene&) {
    constexpr float kFlightTime = 0.45f, kGlowTime = 0.8f;  // seconds
    constexpr float kTilt = -14;                            // degrees by which the outer pieces are tilted
    constexpr Vec2 kFlightTop{-0.3f, 1.15f};
    clip.Switch(kLunchBox, 0).Scale(kLunchBox, {{0, {1.2f, 0.3f}}, {0.12f, {0.9f, 1.15f}}, {0.25f, {1, 1}}});
    std::vector<host::Key<Vec2>> jumps{{0, {1, 1}}};
    float in = 0;
    for (int i = 0; i < kPieces; ++i) {
        const float leaves = kFirstPieceTime + kPieceInterval * static_cast<float>(i);
        in = leaves + kFlightTime;
        clip.Switch(PieceName(i), 0.1f, in)
            .Move(PieceName(i),
                  {{leaves, PlaceInBox(i)}, {leaves + kFlightTime / 2, kFlightTop}, {in, kHeart}})
            .Turn(PieceName(i), {{leaves, kTilt * AsideInBox(i)}, {in, -360}})
            .Scale(PieceName(i), {{leaves + kFlightTime / 2, {1, 1}}, {in, {0.4f, 0.4f}}})
            .Switch(LightName(i), in, in + kGlowTime)
            .Drive(LightName(i), &host::Light::Intensity, {{in, 1.5f}, {in + kGlowTime, 0}});
        jumps.insert(jumps.end(), {{in, {1, 1}}, {in + 0.07f, {0.88f, 1.15f}}, {in + 0.2f, {1, 1}}});
    }
    clip.Scale(simmer, jumps)
        .Drive(simmer, &host::Sprite::Image,
               {{0, host::FindPicture(kEmptySimmer)}, {in, host::FindPicture("npc/simmer")}});
}

void LeanOverBox(Clip& clip, const std::string& grill, const Scene&) {
    constexpr float kLeanAngle = -9, kEmptyTime = kFirstPieceTime + kPieces * kPieceInterval;
    clip.Turn(grill,
              {{0, 0}, {kFirstPieceTime, kLeanAngle}, {kEmptyTime, kLeanAngle}, {kEmptyTime + 0.3f, 0}});
}

void RunToDoor(Clip& clip, const std::string& who, const Scene& scene) {
    constexpr Vec2 kDoor{2, 0};
    clip.Move(who, Running({scene.OffsetX, 0}, 0, kDoor, scene.Until));
}

// Returns the animation of a platform that shakes for a second and then falls. Four seconds later the
// platform is back.
const host::AnimatorPlan* CrackingPlan() {
    constexpr float kFallTime = 1, kGoneTime = 1.5f, kReturnTime = 5, kRestoredTime = 5.2f;
    Clip cracks("Platform cracks");
    cracks.Switch("Cracks", 0, kFallTime)
        .Switch("Block/Whole", {{0, false}, {kReturnTime, true}})
        .Switch("Block/Cracked", 0, kGoneTime)
        .Move("Block/Cracked", {{0, {}},
                                {0.25f, {0.03f, 0}},
                                {0.5f, {-0.03f, 0}},
                                {0.75f, {0.03f, -0.02f}},
                                {kFallTime, {}},
                                {kGoneTime, {0, -2}}})
        .Drive("Block", &host::Collider::IsTrigger, {{0, false}, {kFallTime, true}, {kReturnTime, false}})
        .Scale("Block/Whole", {{kReturnTime, {0.2f, 0.2f}}, {kRestoredTime, {1, 1}}})
        .Lasts(kRestoredTime);
    host::AnimatorPlan plan("Platform that cracks");
    plan.Trigger("Crack");
    plan.State("Stands").Go("Cracks", {{"Crack"}});
    plan.State("Cracks", KeepClip(std::move(cracks))).GoAtEnd("Stands");
    return host::KeepPlan(std::move(plan));
}

// --- The vine golem wakes up ---

Clip ActGolem(std::string_view state) {
    Clip clip("Golem " + std::string(state));
    if (state == "Gone") {
        return clip.Switch("Golem", 0, 0);
    }
    if (state == "Beaten") {
        return clip.Switch("Golem", 0)
            .Scale("Golem", {{0, {1.2f, 0.3f}}, {0.12f, {0.9f, 1.15f}}, {0.25f, {1, 1}}});
    }
    std::vector<host::Key<float>> shivers;
    for (float at = 0.5f; at < 2.5f; at += 0.1f) {
        shivers.push_back({at, shivers.size() % 2 == 0 ? 2.0f : -2.0f});
    }
    shivers.push_back({2.5f, 0});
    return clip.Switch("Golem", 0)
        .Turn("Golem", shivers)
        .Scale("Golem", {{0, {1, 1}}, {2.5f, {1.08f, 0.9f}}, {3.2f, {0.94f, 1.12f}}, {3.6f, {1, 1}}})
        .Lasts(4);
}

// --- The officers of Simmer's army leap down from their toll booths ---

struct Officer {
    std::string_view Arena, Monster, Booth;
};
constexpr Officer kOfficers[] = {{"FightClub01", "SimmerArmy_Pyro", "highway_booth_1"},
                                 {"FightClub02", "SimmerArmy_Warlock", "highway_booth_2"},
                                 {"FightClub03", "SimmerArmy_General", "highway_booth_3"}};
constexpr const char* kOfficer = "Officer";
constexpr const char *kSpawns = "SkeletonSpawn", *kSpawned = "CloseDoorIdle";  // states of an arena

// Adds the officer's figure, which only the clip shows. Returns the place of the booth's roof, relative to
// the actor.
Vec2 AddOfficer(Object& actor, const Officer& officer, Vec2 mark) {
    constexpr float kLampHeight = 0.12f;  // the lamp on the roof, in units
    const MonsterLook& look = *LookOf(officer.Monster);
    const Stance stance = StanceOf(look);
    Object& leaps = Child(actor, kOfficer);
    leaps.SetActive(false);
    Object& figure = Child(leaps, "Figure", {0, stance.AboveGround - stance.AboveFigure});
    BuildFigure(figure, MonsterFigure(look.Figure), kOrderBehindHero);
    // The figure is drawn facing left. It looks to the middle of the arena, where the hero is.
    figure.SetLocalScale({mark.x < 0 ? -look.Size : look.Size, look.Size, 1});
    AddSwitchedSound(actor, kThud, "event:/Extras/Lands");
    const auto& booth = *NeededPart(actor.InScene(), officer.Booth).Get<host::Sprite>();
    return {booth.Owner().Position().x - actor.Position().x, booth.Image->WorldArea().max.y - kLampHeight};
}

// Makes the officer's figure pop up on the roof and leap to its mark. It arrives when the next state begins,
// and the stage's script then replaces the figure with the real monster.
void LeapFromRoof(Clip& clip, std::string_view state, Vec2 roof, Vec2 mark) {
    constexpr float kStart = 0.1f, kLeap = 0.5f, kTop = 0.7f, kLanding = 1, kThudTime = 0.3f;  // seconds
    constexpr Vec2 kLeapHeight{0, 0.4f};
    clip.Switch(kThud, 0, state == kSpawned ? kThudTime : 0);
    if (state != kSpawns) {
        clip.Switch(kOfficer, 0, 0);
        return;
    }
    clip.Switch(kOfficer, kStart)
        .Move(kOfficer,
              {{kLeap, roof}, {kTop, (roof + Vec2{mark.x, roof.y}) / 2 + kLeapHeight}, {kLanding, mark}})
        .Scale(kOfficer, {{kStart, {1.2f, 0.1f}},
                          {kStart + 0.12f, {0.9f, 1.15f}},
                          {kStart + 0.25f, {1, 1}},
                          {kLeap - 0.08f, {1.1f, 0.85f}},
                          {kLeap, {0.95f, 1.1f}},
                          {kTop, {1, 1}}});
}

}  // namespace

// Adds the shutters that close for a fight, and a plate that marks where the monster will land, so that the
// hero doesn't stand there. In the arenas of `kOfficers` the monster leaps there from the roof of its booth.
void DressArena(Object& actor) {
    constexpr const char* kPlate = "Plate";
    StandOnGround(actor);
    HangShutters(actor, "prop/new_town_shutter");
    Vec2 mark;
    if (const Object* point = actor.Parent()->Find("SpawningPoint")) {
        mark = {point->Position().x - actor.Position().x, 0};
        Piece(actor, kPlate, "boss/mark", mark, kOrderBehindHero);
    }
    const auto* officer = std::ranges::find(kOfficers, actor.Parent()->Name(), &Officer::Arena);
    const bool leaps = officer != std::end(kOfficers);
    const Vec2 roof = leaps ? AddOfficer(actor, *officer, mark) : Vec2{};
    const std::string name = "Arena" + (leaps ? " of " + std::string(officer->Monster) : "");
    SetStates(actor, name,
              {kDogs, "HighWayFightClubCloseDoor", "CloseDoor", kSpawns, kSpawned, "DoorOpen", "OpenDoor"},
              [&](std::string_view state) {
                  Clip clip(name + " " + std::string(state));
                  const bool closes = state == kDogs || state.ends_with("CloseDoor");
                  MoveShutters(clip, state, closes ? state : "");
                  if (state == kSpawns) {
                      clip.Switch(kPlate, 0).Scale(
                          kPlate, {{0, {0.2f, 0.2f}}, {0.2f, {1.15f, 1.15f}}, {0.3f, {1, 1}}});
                  }
                  if (leaps) {
                      LeapFromRoof(clip, state, roof, mark);
                  }
                  return clip;
              });
}

void DressPlants(Object& actor) {
    StandOnGround(actor);
    HangShutters(actor, "prop/new_town_shutter");
    for (const Plant& plant : kPlants) {
        Piece(actor, plant.Name, plant.Picture, plant.Board, kOrderBehindHero);
    }
    Piece(actor, kPlantBoss, "boss/plant_boss_blade", {}, kOrderBehindHero);
    Piece(actor, kTheirCone, "npc/cone", {}, kOrderBehindHero);
    SetStates(actor, "Plants become one",
              {"PlantBossStart", "PlantBossSpawn", "PlantBossIdle", kApartState.data(), kDiveState.data(),
               kOverState.data(), "DoorOpen"},
              ActPlants);
    actor.Add<ShowPlantsBetweenBodies>();
}

void DressDrill(Object& actor) {
    StandOnGround(actor);
    Piece(actor, "Drill", "boss/plant_boss_drill", {}, kOrderBehindGround);
    SetStates(actor, "The second body", {"ChangeGetter2", "Dead"}, ActDrill);
}

void DressTrain(Object& actor) {
    StandOnGround(actor);
    Piece(actor, "Train", "prop/new_town_train", {}, kOrderBehindGround);
    Piece(actor, "Briar", "npc/briar", {}, kOrderBehindHero);
    for (const auto& [picture, aside] : kTravellers) {
        Piece(actor, std::string(picture).substr(4), picture, {aside, 0}, kOrderBehindHero).SetActive(true);
    }
    SetStates(actor, "The train", {"PlantRebelTrainIn"}, ActTrain);
}

// A person runs in under the shutter on the same side of the room. People whose place is nearer to the middle
// arrive first.
void RunIn(Clip& clip, const std::string& who, const Scene& scene) {
    // Distance from which a person runs in, in units; arrival time in seconds; additional seconds for each
    // unit between the person's place and the middle.
    constexpr float kStartDistance = 3.4f, kArrivalTime = 1.5f, kDelayPerUnit = 0.7f;
    const Vec2 place{scene.OffsetX, 0},
        start{scene.OffsetX + std::copysign(kStartDistance, scene.OffsetX), 0};
    clip.Move(who, Running(start, 0, place, kArrivalTime + kDelayPerUnit * std::abs(scene.OffsetX)));
}

// Finally Simmer slowly looks behind her. All her cooks jump in fear, and tremble.
constexpr float kTurnStart = 0.2f, kTurnEnd = 0.7f;  // seconds
void TurnRound(Clip& clip, const std::string& who, const Scene&) {
    clip.Scale(who, {{0, {1, 1}}, {kTurnStart, {1, 1}}, {kTurnEnd, {-1, 1}}});
}
void Start(Clip& clip, const std::string& who, const Scene& scene) {
    constexpr float kHopHeight = 0.22f, kHopRiseTime = 0.1f;  // units, seconds
    constexpr float kTrembleEnd = 1.9f, kTrembleInterval = 0.06f, kTrembleWidth = 0.02f;
    const Vec2 place{scene.OffsetX, 0};
    std::vector<host::Key<Vec2>> way{
        {0, place}, {kTurnEnd, place}, {kTurnEnd + kHopRiseTime, place + Vec2{0, kHopHeight}}};
    float side = 0;
    for (float at = kTurnEnd + 2 * kHopRiseTime; at < kTrembleEnd; at += kTrembleInterval) {
        way.push_back({at, place + Vec2{side, 0}});
        side = side > 0 ? -kTrembleWidth : kTrembleWidth;
    }
    way.push_back({kTrembleEnd, place});
    clip.Move(who, way);
}

// Then Simmer grows. The others jump out of her way, and she sweeps them out of view.
constexpr float kGrowTime = 0.8f, kGrownTime = 1.05f, kSweepTime = 1.9f;  // seconds from the clip's start
void KeepLookingRound(Clip& clip, const std::string& who, const Scene&) {
    clip.Scale(who, {{0, {-1, 1}}});
}
void GrowAndSweep(Clip& clip, const std::string& who, const Scene&) {
    constexpr float kStartScale = 0.55f;  // as a fraction of Simmer's full size
    clip.Scale(who, {{0, {}},
                     {kGrowTime - 0.01f, {}},
                     {kGrowTime, {kStartScale, kStartScale}},
                     {kGrownTime, {1.06f, 1.1f}},
                     {kGrownTime + 0.15f, {1, 1}},
                     {kSweepTime - 0.15f, {0.94f, 1.06f}},
                     {kSweepTime, {1.15f, 0.9f}},
                     {kSweepTime + 0.3f, {1, 1}}});
}
void FlyOff(Clip& clip, const std::string& who, const Scene& scene) {
    constexpr float kFlightTime = 0.7f, kJumpTime = 0.3f, kJumpHeight = 0.4f, kJumpDistance = 0.9f;
    const float side = scene.OffsetX < 0 ? -1.0f : 1.0f;
    const Vec2 place{scene.OffsetX, 0}, back = place + Vec2{scene.OffsetX < 0 ? 0 : kJumpDistance, 0};
    clip.Move(who, {{0, place},
                    {kGrowTime, place},
                    {kGrowTime + kJumpTime / 2, (place + back) / 2 + Vec2{0, kJumpHeight}},
                    {kGrowTime + kJumpTime, back},
                    {kSweepTime, back},
                    {kSweepTime + kFlightTime, back + Vec2{4 * side, 7}}});
    clip.Turn(who, {{0, 0}, {kSweepTime, 0}, {kSweepTime + kFlightTime, -500 * side}});
}

// Simmer's three cooks come up behind her. She turns round only after they have spoken.
void DressSimmersStart(Object& actor) {
    // at these places there is enough space for all four between two large portraits
    constexpr float kSimmerPlace = -0.5f;
    constexpr float kCookPlaces[] = {0.1f, 0.65f, 1.2f};
    ShowScenes(actor, "Simmer's start",
               {{kWaitingState, kEmptySimmer, kUnlimited, kSimmerPlace},
                {kWaitingState, "npc/grill", kUnlimited, -kFar},
                {"SimmerBossStart", kEmptySimmer, kUnlimited, kSimmerPlace},
                {"SimmerBossStart", "npc/grill", kUnlimited, -kFar},
                {"SimmerBossStart", "npc/khamur", kUnlimited, kCookPlaces[0], RunIn},
                {"SimmerBossStart", "npc/yating", kUnlimited, kCookPlaces[1], RunIn},
                {"SimmerBossStart", "npc/wei", kUnlimited, kCookPlaces[2], RunIn},
                {"SimmerBossStart2", kEmptySimmer, kUnlimited, kSimmerPlace, TurnRound},
                {"SimmerBossStart2", "npc/grill", kUnlimited, -kFar, Start},
                {"SimmerBossStart2", "npc/khamur", kUnlimited, kCookPlaces[0], Start},
                {"SimmerBossStart2", "npc/yating", kUnlimited, kCookPlaces[1], Start},
                {"SimmerBossStart2", "npc/wei", kUnlimited, kCookPlaces[2], Start},
                {"SimmerBossStart3", kEmptySimmer, kGrowTime, kSimmerPlace, KeepLookingRound},
                {"SimmerBossStart3", "npc/grill", kSweepTime + 1, -kFar, FlyOff},
                {"SimmerBossStart3", "npc/khamur", kSweepTime + 1, kCookPlaces[0], FlyOff},
                {"SimmerBossStart3", "npc/yating", kSweepTime + 1, kCookPlaces[1], FlyOff},
                {"SimmerBossStart3", "npc/wei", kSweepTime + 1, kCookPlaces[2], FlyOff},
                {"SimmerBossStart3", "boss/simmer", kUnlimited, 0, GrowAndSweep},
                {"CloseDoorIdle", ""},
                {"SimmerBossBeaten", kEmptySimmer},
                {"SimmerBossBeaten", "npc/grill", kUnlimited, -kNear},
                {"OpenDoor", kEmptySimmer, kRunTime},
                {"OpenDoor", "npc/grill", kRunTime, -kNear}},
               "SimmerBossStart");
    RemoveIfHeard(actor, "SimmerBossEnd");
    if (!pellorin::Dialogues2::Named("SimmerBossEnd").IsTalked()) {
        ComeToHimself(actor, "SimmerBossEnd", "SimmerBossBeaten");
        actor.Add<RunsAhead>().Next =
            NeededPart(actor.InScene(), "SimmerBossEndcutscene/StartingPerformance");
    }
}

void DressSimmersEnd(Object& actor) {
    PackSoul(actor);
    ShowScenes(actor, "Simmer's end",
               {{kWaitingState, kEmptySimmer},
                {kWaitingState, "npc/grill", kUnlimited, -kNear},
                {"EndingPart2", kEmptySimmer, kUnlimited, 0, TakeSoulIn},
                {"EndingPart2", "npc/grill", kUnlimited, -kNear, LeanOverBox},
                {"EndingPart3", "npc/simmer", 0.6f, 0, RunToDoor},
                {"EndingPart3", "npc/grill", 0.9f, -kNear, RunToDoor}},
               nullptr);
    RemoveIfHeard(actor, "SimmerBossEndcutscene2");
}

// --- Uncle Zhang clings to the baby, and loses a layer with each of his last lines ---

// A layer that comes off while the actor plays `State`. It flies to `Goal`, and has `Size` times its first
// size there. `Goal` is in units, relative to the actor.
struct Layer {
    std::string_view State;
    Vec2 Goal;
    float Size;
};
constexpr Vec2 kBabysMouth{0, 0.95f}, kHeroBeforeFight{-2.35f, 0.4f};
constexpr Layer kLayers[] = {{"Zhang's first layer", kBabysMouth, 0.3f},
                             {"Zhang's second layer", kBabysMouth, 0.3f},
                             {"Zhang's large layer", kHeroBeforeFight, 1.2f}};
constexpr const char* kLayer = "Layer";
constexpr const char* kHoldingZhang = "npc/zhang/holds";
constexpr Vec2 kHoldingPlace{-0.66f, 0.35f};
constexpr float kShakeTime = 0.6f;  // seconds for which the baby tries to shake Zhang off

constexpr float kZhangsSwing = 16;  // degrees

// Returns keyframes for the angle of a figure that swings from `start` on, less and less.
std::vector<host::Key<float>> Shaking(float angle, float start) {
    constexpr int kSwings = 6;
    std::vector<host::Key<float>> turns{{start, 0}};
    for (int i = 1; i <= kSwings; ++i) {
        const float left = 1 - static_cast<float>(i) / kSwings;
        turns.push_back({start + kShakeTime * (1 - left), (i % 2 == 0 ? -angle : angle) * left});
    }
    return turns;
}

void ShakeZhang(Clip& clip, const std::string& who, const Scene&) {
    constexpr float kSwing = 7;  // degrees
    clip.Turn(who, Shaking(kSwing, 0));
}

void SeizeBaby(Clip& clip, const std::string& who, const Scene& scene) {
    constexpr float kLeap = kBurstTime + 0.6f, kTop = kLeap + 0.15f, kSeized = kLeap + 0.3f;  // seconds
    const Vec2 place{scene.OffsetX, 0};
    clip.Move(who, {{kLeap, place}, {kTop, kHoldingPlace + Vec2{-0.1f, 0.25f}}, {kSeized, kHoldingPlace}})
        .Turn(who, Shaking(kZhangsSwing, kSeized));
}

void LoseLayer(Clip& clip, const std::string& who, const Scene& scene) {
    constexpr float kPeeled = 0.4f, kFlown = 1.1f;  // seconds
    constexpr Vec2 kPeeledPlace = kHoldingPlace + Vec2{-0.4f, 0.2f};
    const auto* layer = std::ranges::find(kLayers, scene.State, &Layer::State);
    constexpr float kThickness = (1 - kZhangsRest) / std::size(kLayers);
    const float rest = 1 - kThickness * static_cast<float>(layer - kLayers);
    clip.Move(who, {{0, kHoldingPlace}})
        .Turn(who, Shaking(kZhangsSwing, 0))
        .Drive(who, &host::Sprite::Tint, {{0, {1, 1, 1, rest}}, {kPeeled, {1, 1, 1, rest - kThickness}}});
    clip.Switch(kLayer, 0, kFlown)
        .Move(kLayer, {{0, kHoldingPlace}, {kPeeled, kPeeledPlace}, {kFlown, layer->Goal}})
        .Turn(kLayer, {{0, 0}, {kPeeled, 20}, {kFlown, -15}})
        .Scale(kLayer, {{0, {1, 1}}, {kPeeled, {1, 1}}, {kFlown, {layer->Size, layer->Size}}})
        .Drive(kLayer, &host::Sprite::Tint,
               {{0, {1, 1, 1, 0.7f}}, {kFlown - 0.2f, {1, 1, 1, 0.7f}}, {kFlown, {1, 1, 1, 0}}});
}

// Zhang's last layer flutters away over his friends, like a sheet of paper.
constexpr float kFlutterTime = 1.9f;  // seconds
void FlutterAway(Clip& clip, const std::string& who, const Scene&) {
    clip.Move(who,
              {{0, kHoldingPlace}, {0.7f, {-0.3f, 1.5f}}, {1.3f, {0.9f, 1.7f}}, {kFlutterTime, {2, 2.6f}}})
        .Turn(who, {{0, 0}, {0.7f, 25}, {1.3f, -20}, {kFlutterTime, 15}})
        .Drive(who, &host::Sprite::Tint,
               {{0, {1, 1, 1, kZhangsRest}}, {0.7f, {1, 1, 1, kZhangsRest}}, {kFlutterTime, {1, 1, 1, 0}}});
}

// Simmer and Grill find the crying baby. It pulls both of them close, and Uncle Zhang runs in to help them.
// If the hero fights the cleric again, he has already seen this, so the cleric appears at once.
void DressClericsStart(Object& actor) {
    constexpr const char* kFight = "RuinBoss_6";
    std::vector<Scene> scenes = {{kWaitingState, "npc/baby"},
                                 {kWaitingState, "npc/simmer", kUnlimited, -kNear},
                                 {kWaitingState, "npc/grill", kUnlimited, -kFar},
                                 {"RuinBoss_2", "npc/baby"},
                                 {"RuinBoss_2", "npc/zhang", kUnlimited, -kNear, RunIn},
                                 {"RuinBoss_2", "npc/simmer/captured", kUnlimited, kClose},
                                 {"RuinBoss_2", "npc/grill", kUnlimited, 2 * kClose},
                                 {"Zhang fades", "npc/baby", kUnlimited, 0, Start},
                                 {"Zhang fades", kFadingZhang, kUnlimited, -kNear},
                                 {"Zhang fades", "npc/simmer/captured", kUnlimited, kClose, Start},
                                 {"Zhang fades", "npc/grill", kUnlimited, 2 * kClose, Start},
                                 {"RuinBoss_4", "boss/ruin_cleric"},
                                 {"RuinBoss_4", kHoldingZhang, kUnlimited, -kNear, SeizeBaby},
                                 {"RuinBoss_4", "npc/simmer/captured", kUnlimited, kClose},
                                 {"RuinBoss_4", "npc/grill", kUnlimited, 2 * kClose}};
    for (const Layer& layer : kLayers) {
        scenes.insert(scenes.end(), {{layer.State, "boss/ruin_cleric", kUnlimited, 0, ShakeZhang},
                                     {layer.State, kHoldingZhang, kUnlimited, -kNear, LoseLayer},
                                     {layer.State, "npc/simmer/captured", kUnlimited, kClose},
                                     {layer.State, "npc/grill", kUnlimited, 2 * kClose}});
    }
    const bool isKnown = pellorin::Dialogues2::Named("_Chpt03_2_GovermentBase_RuinBossStart03").IsTalked();
    if (isKnown) {
        std::ranges::for_each(scenes, [](Scene& past) { past.Picture = ""; });
    }
    scenes.insert(scenes.end(), {{kFight, "boss/ruin_cleric", 2},
                                 {"RuinBossBeaten", "npc/baby"},
                                 {"OpenDoor", "npc/baby", kRunTime}});
    if (!isKnown) {  // after the cleric's row, so that Zhang is in front of him
        scenes.push_back({kFight, kHoldingZhang, kFlutterTime, -kNear, FlutterAway});
    }
    Piece(actor, kLayer, kFadingZhang, {}, kOrderBehindHero);
    ShowScenes(actor, isKnown ? "The cleric returns" : "The cleric's start", scenes,
               isKnown ? kFight : "RuinBoss_2");
    if (!pellorin::Dialogues2::Named("_Chpt03_2_GovermentBase_RuinBossEnd").IsTalked()) {
        ComeToHimself(actor, "_Chpt03_2_GovermentBase_RuinBossEnd", "RuinBossBeaten");
    }
}

void DressClericsEnd(Object& actor) {
    // The hero stands at the entrance, so he would hide people who appear there. These distances keep people
    // away from him, but leave enough space for the three large portraits.
    constexpr float kNickleDistance = 5.15f, kRobGap = 0.6f;
    ShowScenes(actor, "The cleric's end",
               {{"RuinBoss_Revive", ""},
                {"RuinBossEnd", "npc/rob", kUnlimited, -kNickleDistance - kRobGap},
                {"RuinBossEnd", "npc/nickle", kUnlimited, -kNickleDistance}},
               nullptr);
}

void DressZhangsPlace(Object& talker) {
    talker.Add<ZhangFadesAway>();
    const Object& zhang = *talker.Find("zhang");
    PlaceProp("npc/grill", zhang.Position().XY() + Vec2{kClose, 0}, kPersonOrder, 0, &talker);
}

void DressConesStart(Object& actor) {
    // The cone's two soldiers run to where they will fight.
    const float post = NeededPart(actor.InScene(), "FightClub01/SpawningPoint2").Position().x -
                       NeededPart(actor.InScene(), "FightClub01/SpawningPoint").Position().x;
    ShowScenes(actor, "The cone's start",
               {{kWaitingState, "npc/cone"},
                {kWaitingState, "npc/cactus", kUnlimited, -kClose},
                {kWaitingState, "npc/pumpkin", kUnlimited, -2 * kClose},
                {"ConeBossIntro", "boss/cone"},
                {"ConeBossIntro", "npc/cactus", kUnlimited, post},
                {"ConeBossIntro", "npc/pumpkin", kUnlimited, post + kClose},
                {"ConeBossAbsent", ""},
                {"ConeBossDefeated", "npc/cone/melting"}},
               nullptr);
    constexpr const char* kDefeated = "ConeBossDefeated";
    if (pellorin::Dialogues2::Named("_Chpt03_2_ConeBossEnd").IsTalked()) {
        // After the dialogue "OfficeCutScene" Cone is in the capital with his army, so he is removed from
        // this room.
        RemoveIfHeard(actor, "_Chpt03_OfficeCutScene", kDefeated);
    }
    // The boss stands up after his last words. If the hero comes back to this room later, the boss already
    // stands there.
    ComeToHimself(actor, "_Chpt03_2_ConeBossEnd", kDefeated);
}

// Adds eight platforms in two rows, across the whole room.
void HangPlatforms(Object& air) {
    constexpr float kLow = 0.95f, kHigh = 1.9f, kColumnDistance = 1.9f;  // units
    constexpr Vec2 kSize{1.3f, 0.16f};
    constexpr int kPlatformsPerRow = 4;
    constexpr int kWholeOrder = 1;
    const Vec2 middle = air.Position().XY() - kHeroCenter;
    for (int i = 0; i < 2 * kPlatformsPerRow; ++i) {
        const bool high = i >= kPlatformsPerRow;
        const float column = static_cast<float>(i % kPlatformsPerRow) - (kPlatformsPerRow - 1) / 2.0f;
        Object& platform = host::CreateObject("MidAirPlatform (" + std::to_string(i) + ")", &air);
        platform.SetPosition(middle +
                             Vec2{column * kColumnDistance + (high ? 0.35f : -0.35f), high ? kHigh : kLow});
        Object& block = host::CreateObject("Block", &platform);
        auto& ground = block.Add<host::BoxCollider>();
        ground.Size = kSize;
        ground.Offset = {0, -kSize.y / 2};
        block.Add<host::OneWayPlatform>().Layers = ~(1u << redev::FallingLayer);
        AddSheet(block, "Whole", "stage/floor", {}, kWholeOrder).SetLocalScale({kSize.x, 1, 1});
        Object& cracked = AddSheet(block, "Cracked", "stage/floor_cracked", {},
                                   kOrderBehindGround);  // the pieces of the platform fall behind the ground
        cracked.SetLocalScale({kSize.x, 1, 1});
        cracked.SetActive(false);
        AddSwitchedSound(platform, "Cracks", "event:/Stage/GroundCracks");
        platform.Add<host::Animator>().Plan = CrackingPlan();
    }
}

void DressGolem(Object& actor) {
    StandOnGround(actor);
    Object& golem = Piece(actor, "Golem", "boss/vine_golem", {}, kOrderBehindHero);
    elders::LetSleep(golem);
    golem.SetActive(true);
    host::CreateObject("InteracteeHint", actor.Parent())
        .SetPosition(golem.Position() + Vec2{0, 2});  // above the golem's head
    SetStates(actor, "The golem wakes", {"StandUp", "Gone", "Beaten"}, ActGolem);
    // A golem that was already defeated once has no last words in a later fight. So it needn't stand up
    // again.
    const auto hasFallen = [] {
        return redev::ISavedGame::Instance && redev::ISavedGame::Instance->VineBossDefeated();
    };
    if (!hasFallen()) {
        ComeToHimself(actor, hasFallen, "Beaten");
    }
}

}  // namespace content
