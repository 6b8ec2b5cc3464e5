#include "content/monsters/bodies.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <span>
#include <utility>

#include "components/footing.h"
#include "components/gestures.h"
#include "components/ik.h"
#include "components/stands_back.h"
#include "content/monsters/attack_details.h"
#include "content/monsters/attacks.h"
#include "content/monsters/effects.h"
#include "content/monsters/figures.h"
#include "content/monsters/looks.h"
#include "content/monsters/moves.h"
#include "content/monsters/rigs.h"
#include "content/paper/beam.h"
#include "content/paper/figure.h"
#include "framework/game_side.h"
#include "framework/layers.h"
#include "host/animation/animator.h"
#include "host/base/log.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/physics/physics.h"
#include "host/sound/source.h"
#include "monsters/behind_hero.h"
#include "monsters/figure_events.h"
#include "monsters/gliding_methods.h"
#include "monsters/monster_asset.h"
#include "monsters/monster_data2.h"
#include "monsters/monster_needs.h"

namespace content {
namespace {

using host::Area;
using host::Object;
using host::Vec2;
using pellorin::BodyUse;
using pellorin::MonsterNeeds;

constexpr int kGlowOrder = 12, kArcOrder = 11;
constexpr int kBeforeHero = 6;  // drawing order of things that the player must see, in front of the hero
constexpr int kHelperOrder = kBehindGround - 1;  // drawn behind all things that the hero can use
// size of the area in which monsters shoot at targets, in units
constexpr float kShotReach = 3.2f, kShotHeight = 2.4f;
// Length of the area in which the hero's helpers shoot at enemies, in units. It ends well inside of the view.
constexpr float kHelperReach = 2.5f;
constexpr float kRunReach = 0.8f;
// in units; so long that its end is always out of view, if nothing stops the laser
constexpr Vec2 kBeamSize{9, 0.1f};
constexpr int kStrongDamage = 30;  // about a third of the hero's health
// Size of the weapon of a monster that walks and holds its weapon in front of itself.
constexpr Vec2 kHeldWeaponSize{0.15f, 0.2f};
// Width of the hero in units. An attack's range begins at most this far in front of the monster. Otherwise a
// hero who stands close to the monster would be outside of the range.
constexpr float kHeroWidth = 0.2f;
// In units. With a shorter range a monster couldn't hit the hero when both are in the same place.
constexpr float kLeastRange = 0.6f;

// Returns the area that the figure covers in its usual pose. The objects in `without` don't count.
Area Covered(Object& figure, std::span<const Object* const> without = {}) {
    std::vector<host::Sprite*> sheets;
    figure.CollectBelow(sheets, true);
    Area all{{1e3f, 1e3f}, {-1e3f, -1e3f}};
    for (const host::Sprite* sheet : sheets) {
        if (std::ranges::find(without, &sheet->Owner()) == without.end()) {
            const Area box = sheet->Bounds();
            all.min = {std::min(all.min.x, box.min.x), std::min(all.min.y, box.min.y)};
            all.max = {std::max(all.max.x, box.max.x), std::max(all.max.y, box.max.y)};
        }
    }
    return all;
}

host::BoxCollider& Box(Object& object, Vec2 size, Vec2 middle) {
    auto& box = object.Add<host::BoxCollider>();
    box.Size = size;
    box.Offset = middle;
    box.IsTrigger = true;
    return box;
}

// Returns the object at that path. Creates the objects of the path that don't exist yet.
Object& At(Object& root, std::string_view path) {
    Object* at = &root;
    while (!path.empty()) {
        const size_t slash = path.find('/');
        const std::string_view name = path.substr(0, slash);
        Object* child = at->Find(name);
        at = child ? child : &host::CreateObject(name, at);
        path = slash == std::string_view::npos ? std::string_view() : path.substr(slash + 1);
    }
    return *at;
}

// Lets the monster begin its blow earlier if the hero runs towards it. The monster warns for half a second
// before it strikes. Otherwise a running hero would already have passed it by then, and would never be hurt.
class MeetsRunner : public host::Component {
public:
    void Start() override {
        _range = *Owner().Get<host::BoxCollider>();
        _usual = _range->Size.x;
        _middle = _range->Offset.x;
    }
    void Update(float) override {
        constexpr float kWarningTime = 0.5f, kMaxLead = 1, kStep = 0.25f;  // seconds; the others in units
        const auto* hero = redev::IHero::Instance.Get();
        const float side = hero && hero->WorldPosition().x < Owner().Position().x ? 1.0f : -1.0f;
        const float way = hero ? hero->Velocity().x * side * kWarningTime : 0;
        const float lead = std::floor(std::clamp(way, 0.0f, kMaxLead) / kStep) * kStep;
        if (lead != std::exchange(_lead, lead)) {
            _range->Size.x = _usual + lead;
            _range->Offset.x = _middle + lead / 2;
        }
    }

private:
    host::Ref<host::BoxCollider> _range;
    float _usual = 0, _middle = 0, _lead = 0;
};

// Makes the monsters of a crowd look different, even if two stand in the same place. Each new monster is a
// little larger or smaller than the last one, leans at another angle, is moved a little, and is drawn in
// front of the others or behind them.
class VariesFigure : public host::Component {
public:
    void Awake() override {
        // Greatest differences between monsters: in scale, and in degrees.
        constexpr float kScaleRange = 0.12f, kAngleRange = 6;
        constexpr float kSideRange = 0.12f, kDepthRange = 0.05f;  // units
        static int made = 0;
        ++made;
        const auto spread = [](double step) { return static_cast<float>(std::fmod(made * step, 1) - 0.5); };
        // With these steps, monsters that are created one after the other get very different values.
        const float one = spread(0.618), other = spread(0.7549);
        Object& figure = Owner();
        figure.SetLocalScale(figure.LocalScale() * (1 + kScaleRange * one));
        figure.SetLocalAngles({0, 0, kAngleRange * other});
        figure.SetLocalPosition(figure.LocalPosition() -
                                host::Vec3{kSideRange * other, kDepthRange * one, one});
    }
};

// Builds the template of one kind of monster.
class BodyMaker {
public:
    BodyMaker(const pellorin::MonsterData2& kind, const MonsterLook& look)
        : _kind(kind),
          _look(look),
          _attacks(kind, look.Style),
          _moves(look, MonsterFigure(look.Figure), IsBoss()),
          _asset(host::CreateObject(kind.Key())),
          _prefab(host::CreateObject("Prefab", &_asset)),
          _animated(host::CreateObject("Animated", &_prefab)) {
        _asset.SetActive(false);
    }

    Object& Make() {
        MakeFigure();
        MakeBody();
        for (const MonsterNeeds::Part& part : _attacks.Needs().Parts) {
            MakePart(part);
        }
        for (const HeldGun& gun : DetailsOf(_look.Key).Guns) {
            if (Object* followed = _animated.Find(gun.Followed)) {
                gun.Does(*_animated.Find(std::string(kPose) + "/" + std::string(gun.Part)), *followed);
            } else {
                host::LogError(fmt::format("its gun follows '{}', which isn't there", gun.Followed),
                               _look.Key);
            }
        }
        for (const AttackPart& own : DetailsOf(_look.Key).Parts) {
            // If this part doesn't exist yet, no attack of the monster uses it. Then it is only decoration.
            if (!own.Picture.empty() && !_animated.Find(own.Part)) {
                Object& sign = At(_animated, own.Part);
                Arrange(sign, own.Part, own);
                sign.SetActive(false);
            }
        }
        MakeClips();
        LogUnknownNames(_look.Key, _attacks.Needs());
        _asset.Add<host::Sprite>().Show(MarkerPicture(_look));
        return _asset;
    }

private:
    bool IsBoss() const { return !_kind.Name.empty() && !_look.Ally; }

    void MakeFigure() {
        _animated.Add<host::Animator>();
        Object& pose = At(_animated, kPose);
        BuildFigure(pose, MonsterFigure(_look.Figure), IsBoss() ? kBossOrder : kFigureOrder);
        if (IsBoss()) {
            MarkFace(pose, _look.Figure);
        }
        auto& row = _animated.Find(kStage)->Add<pellorin::BehindHero>();
        row.Order = kHelperOrder;
        row.SetEnabled(false);
        Object& look = *_animated.Find(kLook);
        look.SetLocalScale({-_look.Size, _look.Size, 1});
        look.SetLocalPosition({0, -StanceOf(_look).AboveFigure});
        look.Add<host::Animator>().Plan = AppearingAnimation(IsBoss());
        if (_kind.Name.empty()) {  // a monster with a name is unique, so it needn't differ from others
            look.Add<VariesFigure>();
        }
        const auto isTool = [this](const FigurePart& part) { return part.Path.starts_with(_look.Tool); };
        if (std::ranges::none_of(MonsterFigure(_look.Figure), isTool)) {
            host::LogError(fmt::format("its figure has no '{}'", _look.Tool), _look.Key);
        }
        for (const std::string& tool : _moves.Tools()) {
            _tools.push_back(_animated.Find(tool));
            if (_tools.back()->Name() == _look.Tool && IsHeld(_look.Tool)) {
                // This group draws the tool in front of the hero. The clips of attacks enable it. A tail
                // stays behind the body, which hides its root.
                auto& swung = _tools.back()->Add<host::SortingGroup>();
                swung.Leaves = _look.Tool != "Tail";
                swung.Order = swung.Leaves ? kBeforeHero : 0;
                swung.SetEnabled(false);
            }
        }
        _animated.Add<redev::KeepPartsOutOfWalls>().FindTips();
        _whole = Covered(pose);
        _body = Covered(pose, _tools);
        if (_body.Size().x * _body.Size().y < _whole.Size().x * _whole.Size().y / 3) {
            // the tool is the largest part of this monster, so it counts as a part of the body
            _body = _whole;
        }
        if (_look.Neck > 0) {
            AddScarf();
        }
        auto& gestures = _animated.Add<redev::Gestures>();
        gestures.Figure = look;
        gestures.Hurt = _moves.Flinch(MonsterFigure(_look.Figure));
    }

    // Adds a red scarf. The larger the monster, the larger its scarf.
    void AddScarf() {
        constexpr float kPersonWidth = 0.6f;  // units
        Object& scarf = At(_animated, pellorin::Monster::kScarf);
        scarf.SetPosition({_body.Center().x, _body.min.y + _body.Size().y * _look.Neck, 0});
        const float size = std::max(1.0f, _body.Size().x / kPersonWidth);
        scarf.SetLocalScale({size, size, 1});
        auto& red = scarf.Add<host::Sprite>();
        red.Show("monster/ally_scarf");
        red.Order = kGlowOrder;
        scarf.SetActive(_look.Ally);
    }

    void MakeBody() {
        const Vec2 size = _body.Size(), middle = _body.Center();
        Object& walks = host::CreateObject("MovingCollider", &_prefab);
        auto& feet = walks.Add<host::BoxCollider>();
        const float soles = std::max(_body.min.y, Floor()), top = _body.min.y + size.y * 0.9f;
        feet.Size = {size.x * 0.6f, top - soles};
        feet.Offset = {0, (soles + top) / 2};
        walks.Add<redev::Footing>().Needs = IsBoss() ? 1 : 0.5f;
        Object& probe = host::CreateObject("GroundChecker", &_prefab);
        Box(probe, {size.x * 0.5f, 0.08f}, {0, soles - 0.04f});
        Object& hurt = host::CreateObject("DamageReciever", &_prefab);
        // The place where hits show their sparks: the belly of a boss, or the position of any other monster.
        const Vec2 struck = IsBoss() ? middle : Vec2{};
        hurt.SetLocalPosition(struck);
        const float width = DetailsOf(_look.Key).HurtWidth;
        Box(hurt, {width > 0 ? width : size.x * 0.92f, size.y * 0.92f}, middle - struck);
        MakeHealthBar();
        if (!_kind.Actions.empty()) {
            At(_animated, _kind.Jump.path).SetActive(false);
        }
        AddPuff();
        AddSound("Death");
        if (HasPantingAttack(_look.Key)) {
            AddStunIcon();
        }
    }

    // Returns how low the monster's collider may reach, relative to the monster's position. Parts below this
    // height, such as a blade, may sink into the ground. Usually the height is a little below the feet. If
    // the monster climbs, it is a little above them. Otherwise a climber that has fallen would lie so high
    // that its feelers couldn't reach the ground.
    float Floor() const {
        constexpr float kOutlineWidth = 0.03f;
        const bool climbs = dynamic_cast<const pellorin::WallClimber*>(_kind.MovingMethodData.get());
        return (climbs ? kOutlineWidth : -kOutlineWidth) - StanceOf(_look).AboveGround;
    }

    // Adds the icon that stunned monsters have, in a size for bosses. It tells the player to strike now.
    void AddStunIcon() {
        constexpr float kHeightAbove = 0.25f, kSize = 1.6f, kSwayTime = 0.7f;
        Object& sign = At(_animated, pellorin::OutOfBreath::kName);
        sign.SetLocalPosition({0, _body.max.y + kHeightAbove});
        Object& egg = AddSheet(sign, "Sign", "fx/sign_stun", {}, kGlowOrder);
        static const host::Clip* const sways =
            host::KeepClip(host::Clip("Out of breath")
                               .Loops()
                               .Turn("", {{0, -14}, {kSwayTime / 2, 14}, {kSwayTime, -14}})
                               .Scale("", {{0, {kSize, kSize}},
                                           {kSwayTime / 4, {kSize * 1.1f, kSize * 0.9f}},
                                           {kSwayTime / 2, {kSize, kSize}},
                                           {kSwayTime * 3 / 4, {kSize * 1.1f, kSize * 0.9f}},
                                           {kSwayTime, {kSize, kSize}}}));
        egg.Add<host::Animator>().Plan = host::PlanOf(*sways);
        sign.SetActive(false);
    }

    // Adds the cloud of dust in which a dead monster disappears. The monster lies on its back then. So the
    // cloud is near the ground, and half of the monster's height behind its feet.
    void AddPuff() {
        Object& puff = At(_animated, "Puff");
        puff.SetLocalPosition({-_body.Size().y / 2, _body.min.y + 0.1f});
        auto& smoke = puff.Add<host::Sprite>();
        smoke.Show("fx/puff");
        smoke.Order = kGlowOrder;
        puff.SetActive(false);
    }

    // Adds a sound that a clip switches on.
    void AddSound(std::string_view gesture) {
        Object& sound = At(_animated, gesture);
        if (!sound.Get<host::SoundEmitter>()) {
            sound.Add<host::SoundEmitter>().Event = "event:/" + _kind.Key() + "/" + std::string(gesture);
            sound.SetActive(false);
        }
    }

    // Adds a health bar above the monster's head, like those of animals.
    void MakeHealthBar() {
        constexpr float kHeightAbove = 0.12f;
        Object& bar = host::CreateObject("HealthBar", &_prefab);
        auto& strip = bar.Add<host::Sprite>();
        strip.Show("monster/health_fill");
        strip.SetEnabled(!IsBoss());  // the battle's display shows the health of bosses
        // If a tool grows on the body, the bar is above the tool, too, so that the tool never covers it. A
        // tool in the monster's hand may cover the bar during a swing.
        const float top = (IsHeld(_look.Tool) ? _body : _whole).max.y;
        bar.SetLocalPosition({-strip.Image->WorldArea().Size().x / 2, top + kHeightAbove, 0});
    }

    void MakePart(const MonsterNeeds::Part& part) {
        const Vec2 size = _whole.Size(), middle = _whole.Center();
        if (part.Use == BodyUse::Rig) {
            BuildRig(_prefab, part.Path);
            return;
        }
        Object& object = At(pellorin::IsBelowAnimator(part.Use) ? _animated : _prefab, part.Path);
        switch (part.Use) {
            case BodyUse::HitBox:
                if (part.Strikes) {
                    const bool isBeam = IsBeam(_look.Key, part.Path);
                    if (!object.Get<host::Collider>()) {
                        isBeam ? MakeBeam(object, part) : MakeHitBox(object, part);
                    }
                    AddBlowSound(object, isBeam ? "Beam" : "Melee_0_Swing");
                }
                object.SetActive(false);
                break;
            case BodyUse::Muzzle:
                MakeMuzzle(object, part);
                break;
            case BodyUse::Callback:
            case BodyUse::Arrival:
            case BodyUse::Aim:
            case BodyUse::Leap:
            case BodyUse::Halfway:
            case BodyUse::Farewell:
                object.SetActive(false);
                break;
            case BodyUse::Spike:
                if (const AttackPart* jet = AttackPartOf(_look.Key, part.Path); jet && jet->Size.x > 0) {
                    Box(object, jet->Size, {jet->Size.x / 2, 0});
                } else if (part.Path == kLevelled) {
                    Box(object, kHeldWeaponSize, {_whole.max.x - kHeldWeaponSize.x / 2, middle.y});
                    object.SetActive(false);
                } else if (!object.Get<host::Collider>()) {
                    Box(object, _body.Size() * 0.8f, _body.Center());
                }
                if (_look.Style == Style::Rolls) {
                    object.Add<host::SoundEmitter>().Event = "event:/" + _kind.Key() + "/Melee_0_Swing";
                    object.SetActive(false);
                    _animated.Find(kSpikes)->SetLocalScale({kDrawnInScale, kDrawnInScale, 1});
                    AddSound(kWarnsOfSpikes);
                }
                break;
            case BodyUse::Sensor:
                Box(object, size * 1.5f, middle);
                break;
            case BodyUse::Range: {
                const AttackPart* own = AttackPartOf(_look.Key, part.Path);
                const Area range = own ? Area{own->Size * -0.5f, own->Size * 0.5f} : RangeOf(part.Path);
                Box(object, range.Size(), range.Center());
                if (!_look.Ally && !IsBoss() && StrikesAhead(part.Path)) {
                    object.Add<MeetsRunner>();
                }
                object.SetActive(true);
                break;
            }
            case BodyUse::Arm:
                MakeArm(object);
                break;
            case BodyUse::Spawn:
                break;  // nothing to do here: the effect's own clip switches the part on
            case BodyUse::Point:
                object.SetLocalPosition({_body.max.x, middle.y, 0});
                break;
            default:
                BuildMonsterEffect(object, part, _look.Key);
                if (_look.Ally && part.Use == BodyUse::Bullet) {
                    object.Get<host::Sprite>()->Show("bullet/yours_round");
                }
        }
        if (const AttackPart* own = AttackPartOf(_look.Key, part.Path)) {
            Arrange(object, part.Path, *own);
        }
    }

    void Arrange(Object& object, std::string_view path, const AttackPart& own) {
        object.SetLocalPosition(own.Place);
        if (Object* glow = _animated.Find(GlowNameOf(path))) {
            const AttackPart* lit = AttackPartOf(_look.Key, glow->Name());
            glow->SetLocalPosition(lit ? lit->Place : own.Place);
        }
        // Moves the laser's warning line to the laser. If both have a parent that aims them, the line is
        // already at the right place, because it moves with this parent.
        if (IsBeam(_look.Key, path)) {
            Object* line = _animated.Find(LineOf(std::string(path)));
            if (line && line->Parent() == &_animated) {
                line->SetLocalPosition(own.Place);
            }
        }
        if (!own.Picture.empty() && !object.Get<host::Sprite>()) {
            auto& picture = object.Add<host::Sprite>();
            picture.Show(own.Picture);
            picture.Order = kArcOrder;
            if (own.Picture.starts_with("boss/mark") || own.Picture == "boss/aim") {
                picture.Sorting = host::SortingLayer::Signs;
            }
        }
    }

    // Adds the bones of an arm. The object is the hand at its end. When the hand moves, the bones follow.
    void MakeArm(Object& hand) {
        constexpr float kBoneLength = 0.45f;
        auto& arm = hand.Add<redev::Ik>();
        arm.Root = host::CreateObject("Shoulder", hand.Parent());
        arm.MiddleBone = host::CreateObject("Elbow", hand.Parent());
        arm.DistanceRoot = arm.DistanceTarget = kBoneLength;
    }

    // --- Hit boxes, which are as large as the attack is drawn ---

    Area DrawnBlow(std::string_view clip) {
        const AttackParts parts = _attacks.Of(clip);
        _moves.ApplyPose(_animated, _moves.GestureFor(parts).Blow);
        Area blow = Covered(*_animated.Find(kPose));
        _moves.ApplyPose(_animated, {});
        blow.min = {StrikesAround(parts.Style) ? -blow.max.x : 0,
                    std::max({blow.min.y, _whole.min.y, Floor()})};
        return blow;
    }

    void MakeHitBox(Object& object, const MonsterNeeds::Part& part) {
        if (const AttackPart* own = AttackPartOf(_look.Key, part.Path); own && own->Size.x > 0) {
            Box(object, own->Size, {});
            Area drawn{own->Size * -0.5f, own->Size * 0.5f};
            // An arc shows the blow. It reaches as far as the figure does in the pose of the blow, and is at
            // least as high as the hit box.
            if (!_kind.SpellCards) {
                const Area blow = DrawnBlow(part.Clip);
                const Vec2 from = blow.min - own->Place, to = blow.max - own->Place;
                drawn = {{from.x, std::min(from.y, drawn.min.y)}, {to.x, std::max(to.y, drawn.max.y)}};
            }
            // If the attack hits on both sides of the monster, a single arc would be in front of its belly.
            // So the attack gets an arc on each side.
            const bool around = own->Place.x == 0 && object.Parent() == &_animated;
            if (around && !_kind.SpellCards) {
                AddArcsAround(object, own->Size);
                return;
            }
            AddArc(object, drawn, drawn.Size().x * (around ? 0.25f : 0.6f));
            return;
        }
        Area blow = DrawnBlow(part.Clip);
        const float front = blow.max.x * 0.6f;
        const AttackPart* own = AttackPartOf(_look.Key, part.Path);
        const bool shoots = std::ranges::any_of(_attacks.Needs().Parts, [&](const MonsterNeeds::Part& other) {
            return other.Use == BodyUse::Muzzle && other.Path == part.Path;
        });
        // The part is also a muzzle, and `own->Place` is the place of the muzzle. So the hit box needs an
        // offset to stay where the blow is drawn.
        if (own && shoots) {
            blow = {blow.min - own->Place, blow.max - own->Place};
        }
        Box(object, blow.Size(), blow.Center());
        AddArc(object, blow, front);
    }

    // Draws one arc in front of the monster and one behind it. They reach as far as the attack hurts.
    void AddArcsAround(Object& object, Vec2 size) {
        Object& behind = host::CreateObject("Behind", &object);
        behind.SetLocalScale({-1, 1, 1});
        for (Object* side : {&object, &behind}) {
            AddArc(*side, {size * -0.5f, size * 0.5f}, size.x * 0.3f);
        }
    }

    void AddArc(Object& object, const Area& blow, float width) {
        Object& arc = host::CreateObject("Arc", &object);
        auto& swing = arc.Add<host::Sprite>();
        swing.Show("fx/blow");
        swing.Order = kArcOrder;
        const Area drawn = swing.Image->WorldArea();
        const Vec2 front{width, blow.Size().y};
        const Vec2 scale{front.x / drawn.Size().x, front.y / drawn.Size().y};
        arc.SetLocalScale({scale.x, scale.y, 1});
        arc.SetLocalPosition(Vec2{blow.max.x - front.x / 2, blow.Center().y} - drawn.Center() * scale);
    }

    // Makes a laser, and the thin line that first shows where the laser will burn. A strong laser has a more
    // striking line.
    void MakeBeam(Object& object, const MonsterNeeds::Part& part) {
        Object& aim = object.Parent() == &_animated ? object : *object.Parent();
        aim.SetLocalPosition({_body.Center().x, _body.Center().y, 0});
        if (const Object* body = _animated.Find(std::string(kPose) + "/Body")) {
            const Vec2 eye = body->Get<host::Sprite>()->Image->Joint("eye");
            if (eye != Vec2{}) {
                aim.SetPosition(body->ToWorld(eye));
            }
        }
        const AttackPart* own = AttackPartOf(_look.Key, part.Path);
        const Vec2 beam = own ? own->Size : kBeamSize;
        Box(object, beam, {beam.x / 2, 0});
        Object& line = At(_animated, LineOf(part.Path));
        // If the laser has no parent of its own, `aim` is the laser itself, and the line isn't its child. So
        // the line must be moved to the laser's position.
        if (&aim == &object) {
            line.SetLocalPosition(aim.LocalPosition());
        }
        line.SetActive(false);
        const bool isStrong = _attacks.Of(part.Clip).Damage >= kStrongDamage;
        LayLights(object, "stage/laser_beam", beam.x, kBeamOrder);
        object.Children().back()->Get<host::Sprite>()->Show("stage/laser_beam_end");
        LayLights(line, isStrong ? "stage/laser_aim_strong" : "stage/laser_aim", beam.x, kGlowOrder);
        for (Object* light : line.Children()) {
            light->Get<host::Sprite>()->Sorting = host::SortingLayer::Signs;
        }
        object.Add<BeamEnds>();
        line.Add<BeamEnds>();
    }

    // Moves the parts to the pose of the warning, or to the usual pose.
    void PoseParts(std::span<const PosedPart> parts, PosedPart::At PosedPart::* where) {
        for (const PosedPart& part : parts) {
            Object& sheet = *_animated.Find(std::string(kPose) + "/" + std::string(part.Part));
            sheet.SetLocalPosition((part.*where).Place / host::kPointsPerUnit);
            sheet.SetLocalAngles({0, 0, (part.*where).Turn});
        }
    }

    Vec2 EndOfToolInSign(const Pose& pose, Style style, std::string_view clip) {
        const std::vector<PosedPart> posed = PosesOf(_look.Figure, _look.Key, clip);
        PoseParts(posed, &PosedPart::Sign);
        const Vec2 end = EndOfTool(pose, style);
        PoseParts(posed, &PosedPart::Rest);
        return end;
    }

    // Returns where the end of the tool is in that pose. For a tool that throws things, this is the upper
    // end, because the things lie there.
    Vec2 EndOfTool(const Pose& pose, Style style) {
        // A tool may consist of several parts. This is its first part.
        auto tool = std::ranges::find(_tools, _look.Tool, &Object::Name);
        tool = tool == _tools.end() ? _tools.begin() : tool;
        _moves.ApplyPose(_animated, pose);
        const Area end = _tools.empty() ? _body : (*tool)->Get<host::Sprite>()->Bounds();
        Vec2 place{end.max.x, end.Center().y};
        if (style == Style::Throws) {
            place = {end.Center().x, end.max.y};
        } else if (!_tools.empty()) {
            // `end` is the area around the tool, which is too large if the tool is turned. So this takes the
            // end from the tool's image: the top of a raised tool, otherwise the front.
            const Area drawn = (*tool)->Get<host::Sprite>()->Image->WorldArea();
            place = (*tool)
                        ->ToWorld(pose.Lift > 0 ? Vec2{drawn.Center().x, drawn.max.y * 0.8f}
                                                : Vec2{drawn.min.x, drawn.Center().y})
                        .XY();
        }
        _moves.ApplyPose(_animated, {});
        return place;
    }

    // Makes the muzzle of a gun. It glows during the warning, and shoots together with the blow.
    void MakeMuzzle(Object& object, const MonsterNeeds::Part& part) {
        Object& glow = At(_animated, GlowNameOf(part.Path));
        glow.SetLocalPosition(object.LocalPosition());
        if (!object.Get<host::Collider>()) {
            const AttackParts parts = _attacks.Of(part.Clip);
            const Gesture gesture = _moves.GestureFor(parts);
            object.SetLocalPosition(EndOfTool(gesture.Blow, parts.Style));
            glow.SetLocalPosition(EndOfToolInSign(gesture.Sign, parts.Style, part.Clip));
            _animated.Get<redev::KeepPartsOutOfWalls>()->Tips.push_back(object.LocalPosition().XY());
        }
        auto& light = glow.GetOrAdd<host::Sprite>();
        light.Show(_look.Ally ? "bullet/yours_round" : "bullet/soft");
        light.Sorting = host::SortingLayer::Signs;
        light.Order = kGlowOrder;
        glow.SetActive(false);
        AddBlowSound(object, "Shoot_0");
        object.SetActive(false);
    }

    // Makes the part play a sound each time that a clip switches it on. For older kinds with numbered
    // attacks, and for kinds with `Sfxs`, the game already plays the sounds.
    void AddBlowSound(Object& part, std::string_view blow) {
        if ((!_kind.Actions.empty() || !_kind.Transformer.empty()) && _kind.Sfxs.empty()) {
            part.GetOrAdd<host::SoundEmitter>().Event = "event:/" + _kind.Key() + "/" + std::string(blow);
        }
    }

    // Whether the attack of this range is a blow in front of the monster, not a shot, a beam or a leap.
    bool StrikesAhead(std::string_view range) const {
        const AttackParts parts = _attacks.Of(_attacks.ClipOf(range));
        return !parts.Hits.empty() && parts.Lines.empty() && parts.Arrivals.empty() && parts.Leaps.empty();
    }

    // Returns the area in which a target makes the monster attack. It is as long as the blow reaches, or a
    // little longer if the monster runs. It extends as far above the monster's position as below it, because
    // this position should be at the hero's height.
    Area RangeOf(std::string_view range) {
        const std::string clip = _attacks.ClipOf(range);
        const AttackParts parts = _attacks.Of(clip);
        if (!StrikesAhead(range)) {
            return {{0, -kShotHeight / 2}, {_look.Ally ? kHelperReach : kShotReach, kShotHeight / 2}};
        }
        const float reach = DrawnBlow(clip).max.x, tall = std::max(_whole.Size().y, 0.6f) / 2;
        const float to = reach + (parts.Moves ? kRunReach : 0);
        return {{std::clamp(to - kLeastRange, 0.0f, kHeroWidth), -tall}, {to, tall}};
    }

    void MakeClips() {
        auto keep = [this](std::string_view name, std::vector<const host::Clip*> clips) {
            host::CreateObject(name, &_asset).Add<pellorin::Clips>().Array = std::move(clips);
        };
        keep("Idle", {_moves.Idle()});
        keep("Move", {_moves.Move(_animated.Find(kLevelled))});
        if (_look.Style != Style::Rolls) {  // a ball looks the same from both sides, so it needn't turn
            keep("TurnAround", {_moves.TurnAround()});
        }
        // These parts disappear when the monster dies: its spikes, and everything that isn't part of the
        // figure, such as flames.
        std::vector<std::string> ends;
        for (const pellorin::Spike& spike : _kind.Spikes) {
            ends.push_back(spike.Path);
        }
        for (const Object* part : _animated.Children()) {
            if (part->ActiveSelf() && !std::string_view(kPose).starts_with(part->Name()) &&
                std::ranges::find(ends, part->Name()) == ends.end()) {
                ends.push_back(part->Name());
            }
        }
        keep("Die", {_moves.Die(ends)});
        keep("Feint", {_moves.Feint()});
        if (_kind.SpellCards) {
            keep("SpellBreak", {_moves.SpellBreak()});
        } else if (!DetailsOf(_look.Key).StandsStill) {
            // Bosses don't jump: a boss would jump again and again below a plank, and a hero on this plank
            // would be safe.
            keep("Jump", {_moves.Jump(_kind.Jump.EnableInAir)});
        }
        std::vector<const host::Clip*> all;
        for (const std::string& name : _attacks.Needs().Clips) {
            const AttackParts parts = _attacks.Of(name);
            const bool attacks = !parts.Empty() || AttackTimingOf(_look.Key, name);
            if (attacks) {
                AddSound(WarningSoundOf(parts));
            }
            all.push_back(name == "Idle" ? _moves.Idle()
                          : attacks      ? _moves.Attack(name, parts)
                                         : _moves.Other(name, parts));
        }
        keep("Clips", all);
    }

    const pellorin::MonsterData2& _kind;
    const MonsterLook& _look;
    const Attacks _attacks;
    const MonsterMoves _moves;
    Object &_asset, &_prefab, &_animated;
    // the areas that the monster covers with its tools, and without them, when it faces right
    Area _whole, _body;
    std::vector<Object*> _tools;
};

}  // namespace

Object* BuildMonsterAsset(const pellorin::MonsterData2& kind) {
    const MonsterLook* look = LookOf(kind.Key());
    if (!look || MonsterFigure(look->Figure).empty()) {
        const std::string missing = look ? "figure '" + std::string(look->Figure) + "'" : "look";
        host::LogWarning("monster " + kind.Key() + " has no " + missing);
        return nullptr;
    }
    if (kind.Sections.empty() && kind.Actions.empty()) {
        host::LogWarning("monster " + kind.Key() + " has neither health nor attacks");
    }
    return &BodyMaker(kind, *look).Make();
}

}  // namespace content
