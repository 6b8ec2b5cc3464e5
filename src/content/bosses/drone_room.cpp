#include "content/bosses/drone_room.h"

#include <fmt/format.h>

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "combat/defensive.h"
#include "components/camera_prisoner.h"
#include "content/display/battle_hud.h"
#include "content/display/hints.h"
#include "content/maps/stage_map.h"
#include "content/monsters/moves.h"
#include "content/paper/figure.h"
#include "content/people/company.h"
#include "content/stages/stage_parts.h"
#include "content/stages/stage_things.h"
#include "dialogue/dialogues2.h"
#include "dialogue/last_words.h"
#include "framework/geometry.h"
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/camera.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "monsters/drone_boss.h"
#include "monsters/fight_bounds.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "monsters/targets.h"
#include "scene/scene_data.h"
#include "scene/scene_triggers.h"
#include "world/ground_checks.h"

namespace content {
namespace {

using host::Area;
using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;

constexpr int kBackOrder = -12, kActorOrder = 1;

// Positions in the stage's map, in units. The cellar is at the bottom, above it is the hall, and above that
// the entrance.
constexpr float kLeft = 4, kRight = 12, kMiddle = 8;
constexpr float kCellarFloor = 2.5f, kHallFloor = 8, kEntryFloor = 13.5f;
constexpr float kGroundInView = 0.9f;  // how much of the ground below a floor is in view, in units
// Units at the top of the view that are covered by Nickle's health bar and the texts below it.
constexpr float kDisplayHeight = 1.3f;
constexpr Vec2 kEntryHole{8.5f, 12}, kHallHole{4.5f, 7.5f};  // left and right end of each hole

Object& Part(Object& parent, std::string_view name, Vec2 place) {
    Object* known = parent.Find(name);
    Object& part = known ? *known : host::CreateObject(name, &parent);
    part.SetPosition(place);
    return part;
}

// The floor over each hole consists of crackers. Returns the x of each cracker.
std::vector<float> Crackers(Vec2 hole) {
    std::vector<float> middles;
    for (float at = hole.x + 0.5f; at < hole.y + 0.4f; ++at) {
        middles.push_back(std::min(at, hole.y - 0.5f));
    }
    return middles;
}

void LayFloor(Object& floor, Vec2 hole, float height) {
    constexpr float kThickness = 0.3f;
    floor.SetPosition({(hole.x + hole.y) / 2, height, 0});
    auto& ground = floor.Add<host::BoxCollider>();
    ground.Size = {hole.y - hole.x, kThickness};
    ground.Offset = {0, -kThickness / 2};
    for (const float middle : Crackers(hole)) {
        PlaceProp("stage/floor", {middle, height}, kActorOrder, 0, &floor);
    }
}

// Builds the effect of a breaking floor. The floor is a row of biscuits (`Crackers`), and crumbs fly from
// each of them.
void BurstOf(Object& effect, Vec2 hole, float height) {
    effect.SetPosition({(hole.x + hole.y) / 2, height, 0});
    const auto add = [](Object& owner, int pieces) {
        auto& crumbs = owner.GetOrAdd<host::Particles>();
        crumbs.Image = host::FindPicture("stage/floor_piece_1");
        crumbs.Rate = 0;
        crumbs.Burst = pieces;
        crumbs.Duration = 0.1f;
        crumbs.Life = {0.6f, 1.2f};
        crumbs.Speed = {0.6f, 2.4f};
        crumbs.Direction = {20, 160};
        crumbs.Spin = {-200, 200};
        crumbs.Radius = 0.25f;
        crumbs.Pull = {0, -9};
        crumbs.PlayOnEnable = false;
    };
    add(effect, 0);  // has no particles itself, but starts those of its children
    for (const float middle : Crackers(hole)) {
        Object& cracker = host::CreateObject("Cracker", &effect);
        cracker.SetPosition({middle, height, 0});
        add(cracker, 4);
    }
}

// Shows a switch that removes Nickle's barrier. The switch works only once, so it is off before the fight.
// Otherwise the player could use it too early.
class BarrierSwitch : public host::Component {
public:
    void Start() override {
        _arrow = AddPointer(Owner(), Owner().Position().XY() + kAboveLamp);
        _look = Owner().Add<host::Sprite>();
        _area = Owner().Parent()->Get<host::Collider>();
        _floor = NeededPart(Owner().InScene(), "AllBlock/[HitToBreak2]");
    }

    void Update(float) override {
        const pellorin::Monster* boss = pellorin::Monster::FightingBoss();
        const bool feeds = pellorin::Lab_DroneBossData::Barrier && boss &&
                           boss->MonsterData.Key() == "Lab_DroneBoss" && IsUnused();
        _look->Image = host::FindPicture(feeds ? "boss/drone_boss/switch_on" : "boss/drone_boss/switch_off");
        _area->SetEnabled(feeds);
        _arrow->SetActive(feeds);
        PointFrom(IsBelowHero() ? kWayDown : Owner().Position().XY() + kAboveLamp);
    }

private:
    // Places the arrow at `place`. If this is out of view, the arrow stays at the edge and points there.
    void PointFrom(Vec2 place) {
        constexpr Vec2 kMargin{0.4f, 0.5f};  // units
        const Area view = host::Camera::Main()->VisibleArea();
        const Vec2 seen{std::clamp(place.x, view.min.x + kMargin.x, view.max.x - kMargin.x),
                        std::clamp(place.y, view.min.y + kMargin.y, view.max.y - kDisplayHeight)};
        _arrow->SetPosition(seen);
        _arrow->SetLocalAngles({0, 0, seen == place ? 0 : redev::SignedAngle({0, -1}, place - seen)});
    }

    static constexpr Vec2 kAboveLamp{0, 1.25f}, kWayDown{(kHallHole.x + kHallHole.y) / 2, kHallFloor + 0.4f};

    // Returns whether the hero still has to go down to this switch. The second switch is in the cellar, and
    // Nickle breaks the floor above it.
    bool IsBelowHero() const {
        return !_floor->IsActive() && Owner().Position().y < kHallFloor - 1 &&
               pellorin::HeroPlace().y > kHallFloor - 0.5f;
    }

    bool IsUnused() const {
        const auto* stage = dynamic_cast<const pellorin::SceneData*>(pellorin::SceneEvent::Current);
        return stage && std::ranges::any_of(stage->TriggerEnter, [&](const auto& entry) {
                   const auto* breaks = dynamic_cast<const pellorin::DisableBossBarrier*>(entry.second.get());
                   return breaks && breaks->Collider == _area && breaks->IsActive();
               });
    }

    host::Ref<host::Sprite> _look;
    host::Ref<Object> _arrow, _floor;
    host::Ref<host::Collider> _area;
};

bool LastWordsAreToCome() {
    static const auto& words = pellorin::Dialogues2::Named("DefeatDroneBoss");
    return pellorin::LastWords::AreUnheard(words);
}

// When Nickle calms down after the fight, she appears beside the hero with the two friends who comfort her.
// They appear on the hero's floor, because elsewhere there is no space for their three large portraits. Then
// they leave, and stand at the exit.
class Comfort : public host::Component {
public:
    host::Ref<Object> AtExit;

    void Update(float dt) override {
        // kHeroFallTime: seconds after Nickle's defeat until a hero who fell has landed; kLeaveTime: seconds
        // in which she and her friends disappear
        constexpr float kHeroFallTime = 2.1f, kLeaveTime = 0.3f;
        const bool speaks = LastWordsAreToCome();
        if (!speaks && _since <= 0) {
            return;
        }
        if (_since <= kHeroFallTime && _since + dt > kHeroFallTime) {
            constexpr float kHeroDistance = 1.9f, kGroupHalfWidth = 1.1f;
            const Vec2 hero = pellorin::HeroPlace();
            const bool isAbove = hero.x > kHallHole.y && hero.y > kHallFloor - 0.3f;
            _floor = isAbove ? kHallFloor : kCellarFloor;
            const Vec2 room{(isAbove ? kHallHole.y : kLeft) + kGroupHalfWidth, kRight - kGroupHalfWidth};
            const float right = hero.x + kHeroDistance;
            Owner().SetPosition(
                {right < room.y ? right : std::max(hero.x - kHeroDistance, room.x), _floor, 0});
            Owner().GetOrAdd<Company>();  // Nickle and her friends step aside if the hero runs into them
            if (IsHeroHigh()) {
                BreakCrackers();
            }
        }
        _since += dt;
        _leaves = speaks ? 0 : _leaves + dt / kLeaveTime;
        if (_leaves >= 1) {
            _since = 0;
        }
        if (speaks && _since > kHeroFallTime) {
            LetHeroDown();
        }
        for (Object* one : Owner().Children()) {
            one->SetActive(_since > kHeroFallTime);
            one->SetLocalScale({1 - _leaves, 1, 1});
        }
        ShowPictures(*AtExit, _since <= 0);
    }

private:
    // If the hero is on the upper planks, the view can't show him together with the people on the floor.
    // `SetCanWalk(false)` makes him drop through the planks.
    void LetHeroDown() const {
        if (IsHeroHigh()) {
            redev::quastel::HeroManager::Instance->SetCanWalk(false);
        }
    }
    bool IsHeroHigh() const {
        // in units above the floor; if the hero is higher, he is out of view
        constexpr float kHighestInView = 2.4f;
        return redev::quastel::HeroManager::Instance && pellorin::HeroPlace().y > _floor + kHighestInView;
    }
    void BreakCrackers() const {  // otherwise the crackers would stop the falling hero
        for (const char* cracker : {"AllBlock/[StepToAnimator]", "AllBlock/[StepToAnimator] (1)"}) {
            NeededPart(Owner().InScene(), cracker).Get<host::Animator>()->Play("Break");
        }
    }

    // Seconds since Nickle was beaten; how far she and her friends have disappeared, from 0 to 1.
    float _since = 0, _leaves = 0;
    float _floor = kCellarFloor;
};

void PlaceComfort() {
    constexpr float kSpacing = 0.75f;
    Object& company = host::CreateObject("Comfort");
    company.SetPosition({kMiddle, kCellarFloor, 0});
    float at = -kSpacing;
    for (const char* who : {"npc/simmer_work", "npc/nickle", "npc/grill"}) {
        PlaceProp(who, Vec2{kMiddle + at, kCellarFloor}, kActorOrder, 0, &company).SetActive(false);
        at += kSpacing;
    }
    company.Add<Comfort>().AtExit = NeededPart(company.InScene(), "ExitTail/AnimatorDebut");
}

constexpr const char* kFlicker = "Flicker";

// The lamps flicker before Nickle comes back for her last fight. When she stops working, they go out.
void PlaceLamps() {
    constexpr int kOrderBeforeAll = 30;
    constexpr float kDimTime = 1.5f, kFlickerTime = 2.4f;  // seconds
    constexpr Vec2 kStageSize{22, 19};
    // makes the image so wide that its soft sides are outside of the stage
    constexpr float kWidthScale = 1.8f;
    constexpr host::Color kLit{1, 1, 1, 0}, kDim{1, 1, 1, 0.6f};
    Object& lamps = host::CreateObject("Lamps");
    Object& dusk = PlaceProp("fx/dusk", kStageSize / 2, kOrderBeforeAll, 0, &lamps);
    const Vec2 picture = dusk.Get<host::Sprite>()->Image->WorldArea().Size();
    dusk.SetLocalScale({kStageSize.x * kWidthScale / picture.x, kStageSize.y / picture.y, 1});
    host::AnimatorPlan plan("Lamps");
    plan.State("Burn", KeepClip(Clip("Lamps burn").Drive("dusk", &host::Sprite::Tint, {{0, kLit}})));
    AddSwitchedSound(lamps, "Crackle", "event:/_Chpt02_11_DroneLab_BossRoom/StaticGlitch");
    plan.State(kFlicker, KeepClip(Clip("Lamps flicker")
                                      .Switch("Crackle", 0, kFlickerTime)
                                      .Drive("dusk", &host::Sprite::Tint,
                                             {{0, kLit},
                                              {0.1f, kDim},
                                              {0.5f, kLit},
                                              {0.8f, kLit},
                                              {0.9f, kDim},
                                              {1.6f, kDim},
                                              {kFlickerTime, kLit}})))
        .GoAtEnd("Burn");
    plan.State(
        "GoOut",
        KeepClip(Clip("Lamps go out").Drive("dusk", &host::Sprite::Tint, {{0, kLit}, {kDimTime, kDim}})));
    lamps.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// --- The silver rises from the cellar to the hall ---

// Starts Nickle's last fight when her second body is defeated. From then on the camera stays in the cellar.
// But if the hero climbs up to the hole in the ceiling and through it, the camera follows him.
class LastFight : public host::Component {
public:
    void Start() override {
        _area = Owner().Get<host::Collider>();
        _ceiling = NeededPart(Owner().InScene(), "AllBlock/[HitToBreak2]");
    }
    void LateUpdate(float dt) override {  // runs after the camera tunnels, which move the camera
        // Seconds after the second body's defeat. Until the lamps flicker, the hero seems to have won. Until
        // the last fight begins, orbs can heal him.
        constexpr float kQuietTime = 2.5f, kRestTime = 3.5f;
        pellorin::Monster* boss = pellorin::Monster::FightingBoss();
        const bool wasQuiet = _secondsWithoutBoss <= kQuietTime;
        _secondsWithoutBoss = boss ? 0 : _secondsWithoutBoss + dt;
        if (_awaitsLast && wasQuiet && _secondsWithoutBoss > kQuietTime) {
            NeededPart(Owner().InScene(), "Lamps").Get<host::Animator>()->Play(kFlicker);
        }
        _area->SetEnabled(_secondsWithoutBoss > kRestTime);
        const bool isLast = boss && boss->MonsterData.Key() == "Lab_DroneBossPhase3";
        const bool speaks = LastWordsAreToCome();
        if (boss) {
            _awaitsLast = !isLast;
        }
        if (isLast || speaks || (!boss && _awaitsLast && pellorin::HeroPlace().y < kHallFloor - 1)) {
            LimitCamera(dt, ViewOfCellar());
        } else if (boss && !_ceiling->IsActive()) {
            LimitCamera(dt, ViewOfBothFloors(*boss));
        } else if (_view) {
            host::Destroy(&_view->Owner());
        }
        if (std::exchange(_spoke, speaks) && !speaks && redev::CameraPrisoner::TheActive) {
            redev::CameraPrisoner::TheActive->FreeBorder();
        }
        if (boss && !std::exchange(_isRaised, true)) {
            // moves Nickle's health bar to the top of the screen: at the bottom it would cover her
            RaiseBossHud();
        }
        if (isLast) {
            KeepInSight(*boss);
        } else if (boss) {
            KeepOutOfWalls(*boss);
        }
    }

private:
    // Keeps Nickle out of the walls. Her hit box is larger than her figure, so it may reach into a wall by
    // kMargin. If she stayed farther away, her thorns wouldn't reach a hero who stands in the corner.
    static void KeepOutOfWalls(pellorin::Monster& boss) {
        constexpr float kMargin = 0.4f;
        KeepWithin(boss, {{kLeft - kMargin, kCellarFloor}, {kRight + kMargin, kEntryFloor}});
    }

    // Keeps all of Nickle in view and below her health bar, where the hero can reach her from the planks. She
    // can only rise through the ceiling at the hole.
    static void KeepInSight(pellorin::Monster& boss) {
        constexpr float kCeiling = kHallFloor - 1, kHoleMargin = 0.3f;
        if (const host::Camera* camera = host::Camera::Main()) {
            const Area body = boss.Defensive->Bounds();
            const float top = camera->VisibleArea().max.y - kDisplayHeight;
            const bool isAtHole = body.max.x < kHallHole.y + kHoleMargin;
            const bool isUp = isAtHole && body.max.y > kCeiling;
            KeepWithin(boss, {{isUp ? kHallHole.x : kLeft, kCellarFloor},
                              {isUp ? kHallHole.y : kRight, isAtHole ? top : std::min(top, kCeiling)}});
        }
    }

    static float ViewHeight() { return host::Camera::Main()->VisibleArea().Size().y; }

    // Returns the lowest upper edge of the view at which the hero is below Nickle's health bar.
    static float LowestTop() {
        constexpr float kHeroHeight = 0.9f;  // units from the hero's feet to a little above his head
        return pellorin::HeroPlace().y + kHeroHeight + kDisplayHeight;
    }

    static Area ViewOfCellar() {
        return {{kLeft, kViewBottom}, {kRight, std::max(kViewBottom + ViewHeight(), LowestTop())}};
    }

    // Once the floor between the hall and the cellar is broken, Nickle and the hero can be on different
    // floors. The view shows both of them, or if they are too far apart, the hero and the way to her.
    static Area ViewOfBothFloors(const pellorin::Monster& boss) {
        constexpr float kBelowHero = 1.2f;  // units below the hero's position that stay in view
        const float height = ViewHeight(), hero = pellorin::HeroPlace().y;
        const float between = (hero + boss.Defensive->Bounds().Center().y + kDisplayHeight) / 2;
        const float top = std::max(std::clamp(between + height / 2, LowestTop(), hero - kBelowHero + height),
                                   kViewBottom + height);
        return {{kLeft, top - height}, {kRight, top}};
    }

    // Limits the camera to this part of the room, because the rooms before it have removed or changed the
    // camera's limits. The new limits close in slowly, so that the view doesn't jump.
    void LimitCamera(float dt, const Area& part) {
        constexpr float kClosingSpeed = 4;  // units per second
        host::Ref<redev::CameraPrisoner>& room = redev::CameraPrisoner::TheActive;
        if (!room) {
            _view =
                _view ? _view : host::Ref(host::CreateObject("Cellar's view").Add<redev::CameraPrisoner>());
            room = _view;
        }
        if (const auto* view = redev::quastel::ClampHeroInsideCamera::Instance.Get()) {
            const Vec2 low = view->BotttomLeft(), high = view->TopRight();
            const float step = kClosingSpeed * dt;
            room->BottomLeft = {std::min(low.x + step, part.min.x), std::min(low.y + step, part.min.y)};
            room->TopRight = {std::max(high.x - step, part.max.x), std::max(high.y - step, part.max.y)};
        }
    }

    static constexpr float kViewBottom = kCellarFloor - 0.3f;  // shows the ground below the hero

    host::Ref<host::Collider> _area;
    host::Ref<Object> _ceiling;  // the part of the hall's floor that breaks
    host::Ref<redev::CameraPrisoner> _view;
    float _secondsWithoutBoss = 0;
    bool _awaitsLast = false, _isRaised = false, _spoke = false;
};

// Makes the trigger as large as the cellar, so that the last fight begins wherever the hero enters the
// cellar.
void BeginInCellar(Object& trigger) {
    constexpr Vec2 kAreaSize{kRight - kLeft, kHallFloor - 1 - kCellarFloor};
    auto& area = *trigger.Get<host::BoxCollider>();
    area.Size = kAreaSize;
    area.Offset = Vec2{kMiddle, kCellarFloor + kAreaSize.y / 2} - trigger.Position().XY();
    trigger.Add<LastFight>();
}

void FillCellar(Object& trigger) {
    constexpr float kDepth = 0.6f, kSheetHeight = 5.4f, kFillStart = 6, kFillEnd = 10;  // units, then seconds
    // The liquid silver only covers the floor. Nickle hovers above it, at a height at which the hero can
    // reach her from the planks and the view still shows her.
    constexpr Vec2 kEmptyLevel{0, -kDepth}, kFullLevel{0, 0.3f}, kRestingDepth{0, 0.1f},
        kGroundOffset{-1, -0.7f};
    constexpr Vec2 kHoverHeight{0, 2.6f}, kStartHeight{0, 6}, kFeetHeight{0, 0.6f};
    Object& silver = Part(trigger, "Animator", {kMiddle, kCellarFloor});
    Part(silver, "Root", Vec2{kMiddle, kCellarFloor} + kHoverHeight);
    Part(silver, "Ground", {kMiddle, kCellarFloor - kDepth});
    Object& sheet = Part(silver, "PoisonSilver", {kMiddle, kCellarFloor - kDepth});
    auto& look = sheet.Add<host::Sprite>();
    look.Show("prop/laboratory_silver");
    look.Order = kBackOrder;
    auto& touch = sheet.GetOrAdd<host::BoxCollider>();
    touch.IsTrigger = true;
    touch.Size = {kRight - kLeft, kSheetHeight};
    touch.Offset = {0, -kSheetHeight / 2 - 0.1f};
    Clip starts("Silver comes"), fills("Silver rises"), sways("Nickle sways");
    for (Clip* clip : {&fills, &sways}) {
        clip->Switch("Suit", 0, 0);  // hidden, because Nickle wears the suit now
    }
    for (const auto& [part, aside] :
         {std::pair{"Ground", kGroundOffset}, std::pair{"PoisonSilver", Vec2{}}}) {
        starts.Move(part, {{0, kEmptyLevel + aside}, {2, kEmptyLevel + aside}, {4, aside - kRestingDepth}});
        fills.Move(
            part,
            {{0, aside - kRestingDepth}, {kFillStart, aside - kRestingDepth}, {kFillEnd, kFullLevel + aside}},
            host::Between::Straight);
    }
    // In the spell card Nickle hovers above the object "Ground". This object moves to and fro, so that the
    // hero has to follow Nickle from plank to plank. Nickle stays within the hero's reach from the ceiling's
    // hole.
    constexpr float kStayTime = 3, kCrossTime = 2.5f;  // seconds
    const Vec2 left = kFullLevel + kGroundOffset - Vec2{1.6f, 0}, right = left + Vec2{3.4f, 0};
    sways.Loops()
        .Move("PoisonSilver", {{0, kFullLevel}})
        .Move("Ground", {{0, left},
                         {kStayTime, left},
                         {kStayTime + kCrossTime, right},
                         {2 * kStayTime + kCrossTime, right},
                         {2 * (kStayTime + kCrossTime), left}});
    PlaceProp("boss/drone_boss", Vec2{kMiddle, kCellarFloor} + kStartHeight, kActorOrder, 0, &silver)
        .SetName("Suit");
    starts.Switch("Suit", 0.5f).Move("Suit", {{0.5f, kStartHeight}, {3, kHoverHeight - kFeetHeight}});
    host::AnimatorPlan plan("The cellar fills");
    plan.State("Waits", KeepClip(Clip("The suit is away").Switch("Suit", 0, 0)));
    plan.State("Phase3Start", KeepClip(std::move(starts)));
    plan.State("FillingUp", KeepClip(std::move(fills))).GoAtEnd("Sways");
    plan.State("Sways", KeepClip(std::move(sways)));
    silver.GetOrAdd<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// --- Nickle, before and after the fight ---

void Cast(Object& exit) {
    constexpr float kFallTime = 0.5f;
    Object& stage = NeededPart(exit.InScene(), "ExitTail/AnimatorDebut");
    stage.SetPosition({stage.Position().x, kHallFloor, 0});
    PlaceProp("npc/nickle", stage.Position().XY(), kActorOrder, 0, &stage).SetName("Nickle");
    PlaceProp("boss/drone_boss", stage.Position().XY(), kActorOrder, 0, &stage).SetName("Suit");
    // After the fight Grill and Simmer calm Nickle down. The floor on which she has waited is broken then, so
    // all three stand between the hole and the exit.
    const Vec2 besideHole{kHallHole.y + 0.35f, kHallFloor};
    PlaceProp("npc/grill", besideHole + Vec2{0.6f, 0}, kActorOrder, 0, &stage).SetName("Grill");
    PlaceProp("npc/simmer_work", besideHole + Vec2{1.2f, 0}, kActorOrder, 0, &stage).SetName("Simmer");
    Clip waits("Nickle waits"), becomes("Nickle puts her suit on"), gone("Nickle fights"),
        sits("Nickle is beaten");
    waits.Switch("Nickle", 0).Switch("Suit", 0, 0).Scale("Nickle", {{0, {0.2f, 0.1f}}, {0.15f, {1, 1}}});
    becomes.Switch("Nickle", 0, kFallTime)
        .Switch("Suit", 0)
        .Move("Suit", {{0, {0, 4}}, {kFallTime, {}}})
        .Scale("Suit", {{0, {1, 1}},
                        {kFallTime, {1, 1}},
                        {kFallTime + 0.1f, {1.2f, 0.8f}},
                        {kFallTime + 0.3f, {0.95f, 1.08f}},
                        {kFallTime + 0.5f, {1, 1}}});
    gone.Switch("Nickle", 0, 0).Switch("Suit", 0, 0);
    sits.Switch("Nickle", 0).Switch("Suit", 0, 0).Scale("Nickle", {{0, {0.2f, 0.1f}}, {0.2f, {1, 1}}});
    sits.Switch("Grill", 0).Switch("Simmer", 0).Move("Nickle", {{0, besideHole - stage.Position().XY()}});
    host::AnimatorPlan plan("Nickle");
    Clip empty("Nickle isn't there");
    empty.Switch("Nickle", 0, 0).Switch("Suit", 0, 0);
    for (Clip* clip : {&empty, &waits, &becomes, &gone}) {
        clip->Switch("Grill", 0, 0).Switch("Simmer", 0, 0);
    }
    plan.State("Waits", KeepClip(std::move(empty)));
    plan.State("DebutNickle", KeepClip(std::move(waits)));
    plan.State("Debut", KeepClip(std::move(becomes)));
    plan.State("DebutNickleEnd", KeepClip(std::move(gone)));
    plan.State("NickleDefeat", KeepClip(std::move(sits)));
    stage.GetOrAdd<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// Scanners below the hall's ceiling. They are only scenery.
void HangScanners() {
    constexpr int kFirstTrap = 34, kLastTrap = 45, kExtraTrap = 52;
    const auto hang = [](std::string_view name, std::string_view state, Vec2 place) {
        Object& scanner = PlaceProp("stage/laser_head", place, kBackOrder, -90);
        scanner.SetName(name);
        host::AnimatorPlan plan(state);
        plan.State(state);
        scanner.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
    };
    float at = kLeft + 0.4f;
    for (int i = kFirstTrap; i <= kLastTrap + 1; ++i) {
        hang(fmt::format("LaserTrap ({})", i <= kLastTrap ? i : kExtraTrap), "LaserTrap",
             {at, kEntryFloor - 1.3f});
        at += 0.3f;
    }
    hang("LabDoor (15)", "LabDoorOpen", {kLeft + 0.3f, kEntryFloor - 1.3f});
    Object& door = NeededPart(host::ActiveScene(), "LabDoor (15)");
    host::AnimatorPlan plan("Lab door's button");
    plan.State("LabDoorOpen");
    host::CreateObject("Button", &door).Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

}  // namespace

void DressDroneRoom(Object& exit) {
    const auto find = [&](std::string_view path) -> Object& { return NeededPart(exit.InScene(), path); };
    LayFloor(find("AllBlock/[HitToBreak]"), kEntryHole, kEntryFloor);
    LayFloor(find("AllBlock/[HitToBreak2]"), kHallHole, kHallFloor);
    BurstOf(find("BreakEffect"), kEntryHole, kEntryFloor);
    BurstOf(find("BreakEffect (1)"), kHallHole, kHallFloor);
    Object& wall = find("VictoryWall");
    // covers most of the hole in the entrance's floor; otherwise the hero would fall again
    constexpr float kBridgeWidth = 2.5f;
    wall.SetPosition({kEntryHole.x + kBridgeWidth / 2, kEntryFloor - 0.15f, 0});
    wall.Add<host::BoxCollider>().Size = {kBridgeWidth, 0.3f};
    constexpr Vec2 kReach{2.2f, 1.5f};  // the hero can hit a switch from this distance
    for (const char* name : {"[DisableBossBarrier]", "[DisableBossBarrier] (1)"}) {
        Object& area = find(name);
        auto& touch = *area.Get<host::BoxCollider>();
        const float foot = touch.Size.y / -2;
        touch.Size = kReach;
        touch.Offset = {0, foot + kReach.y / 2};
        Object& lever = host::CreateObject("Switch", &area);
        lever.SetLocalPosition({0, foot});
        lever.Add<BarrierSwitch>();
    }
    FillCellar(find("[DisableBossBarrier] (2)"));
    BeginInCellar(find("[DisableBossBarrier] (2)"));
    Cast(exit);
    PlaceComfort();
    PlaceLamps();
    HangScanners();

    // Units. kClimbHeight is added to the view, so that it shows a hero who climbs to the high planks.
    constexpr float kHeightInView = 4.5f - kGroundInView, kClimbHeight = 2.1f;
    // The left edge of the view when the hero arrives. With any other value the view would move at once.
    constexpr float kEntranceLeft = 0.5f;
    PlaceTunnel("BossRoomStartPointTunnel",
                {{kEntranceLeft, kEntryFloor - kGroundInView}, {kRight, kEntryFloor + kHeightInView}});
    // Limits of the view while the hero falls from the entrance to the hall.
    PlaceTunnel("CameraTunnelNode_2 (2)",
                {{kEntranceLeft, kHallFloor - kGroundInView}, {kRight, kEntryFloor + kHeightInView}});
    PlaceTunnel("CameraTunnelNode_2",
                {{kLeft, kHallFloor - kGroundInView}, {kRight, kHallFloor + kHeightInView + kClimbHeight}});
    for (const char* spare : {"CameraTunnelNode_2 (1)", "CameraTunnelNode_2 (3)", "CameraTunnelNode_2 (7)",
                              "CameraTunnelNode_2 (8)", "CameraTunnelNode_2 (9)"}) {
        // The stage's description needs these tunnels, but this room doesn't. So they are placed where the
        // hero never comes.
        PlaceTunnel(spare, {{-40, -40}, {-32, -35}});
    }
    PlaceTunnel("BossDefeatedTunnel1", {{0, 0}, {22, 18}});
}

}  // namespace content
