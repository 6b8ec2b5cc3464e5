#include "content/weapons/weapon_scenes.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <deque>
#include <map>
#include <optional>

#include "combat/defensive_fx.h"
#include "content/hero/fight_looks.h"
#include "content/hero/hero_template.h"
#include "content/monsters/asset_scenes.h"
#include "content/paper/figure.h"
#include "content/weapons/bullets.h"
#include "content/weapons/in_hand.h"
#include "content/weapons/weapon_kinds.h"
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/base/log.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "monsters/monster_data2.h"
#include "weapons/animation_callbacks.h"
#include "weapons/charge_light.h"
#include "weapons/staffs.h"
#include "weapons/war_hammer.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;
using pellorin::WeaponData2Base;

// Scale of the trail for a blade that is one unit long. The trail of a usual cut is as wide as its hit box.
constexpr float kTrailSize = 1.25f, kRisingTrailSize = 0.8f;
constexpr int kBehindHero = -1;  // drawing order of trails

template <class Row>
void LogUnknownNames(std::span<const Row> rows) {
    for (const Row& row : rows) {
        const bool isFist = row.Key == WeaponData2Base::BareHandSub().Key() ||
                            row.Key == WeaponData2Base::BareHand_main().Key();
        if (*row.Key && !isFist && !WeaponData2Base::FindByKey(row.Key)) {
            host::LogError("there is no such weapon, of whose look a row tells", row.Key);
        }
    }
}

const std::array<const WeaponKind*, 5>& Kinds() {
    static const std::array<const WeaponKind*, 5> kinds = [] {
        const std::array all{&Blades(), &Shots(), &Shields(), &Hooks(), &Summons()};
        for (const WeaponKind* kind : all) {
            LogUnknownNames(kind->Holds);
            LogUnknownNames(kind->Shots);
            LogUnknownNames(kind->Flashes);
            LogUnknownNames(kind->Swings);
        }
        return all;
    }();
    return kinds;
}

// Returns the rows of one weapon. `list` is the table in which to search, for example WeaponKind::Swings.
// Each kind of weapon has its own tables, and this function searches all of them.
template <class Row>
std::vector<const Row*> RowsOf(std::span<const Row> WeaponKind::* list, std::string_view key) {
    std::vector<const Row*> found;
    for (const WeaponKind* kind : Kinds()) {
        for (const Row& row : kind->*list) {
            if (row.Key == key) {
                found.push_back(&row);
            }
        }
    }
    return found;
}

// --- A weapon's clips ---

// Returns the names of the clips in the weapon's data. The clip of the usual attack is the first one.
std::vector<std::string> ClipNames(const WeaponData2Base& weapon) {
    std::vector<std::string> names = {weapon.AnimationClipName};
    for (size_t i = 0; i < weapon.Combos.size(); ++i) {
        names.push_back(weapon.Combos[i].GetAnimationName(static_cast<int>(i)));
    }
    for (size_t i = 0; i < weapon.Charges.size(); ++i) {
        const std::string number = std::to_string(i);
        names.push_back(pellorin::FormatText(weapon.Charges[i].animationCharging, {&number, 1}));
        names.push_back(pellorin::FormatText(weapon.Charges[i].animationRelease, {&number, 1}));
    }
    for (const auto& [clip, sound] : weapon.SFXs) {
        names.push_back(clip);
    }
    for (const WeaponSwing* own : RowsOf(&WeaponKind::Swings, weapon.Key())) {
        names.push_back(own->Clip);
    }
    return names;
}

// Returns the row that fits the weapon best. Returns null if no row with this clip fits.
const WeaponSwing* FindSwing(const WeaponData2Base& weapon, std::string_view clip) {
    const WeaponSwing* best = nullptr;
    int bestFit = 0;
    for (const WeaponKind* kind : Kinds()) {
        for (const WeaponSwing& swing : kind->Swings) {
            const int fit = *swing.Key   ? 3 * (swing.Key == weapon.Key())
                            : swing.Kind ? 2 * (weapon.*swing.Kind)
                                         : 1;
            if (swing.Clip == clip && fit > bestFit) {
                best = &swing;
                bestFit = fit;
            }
        }
    }
    return best;
}

std::vector<Clip> MakeClips(const WeaponScene& scene) {
    std::vector<Clip> clips;
    auto add = [&](std::string_view name) {
        const WeaponSwing* swing = FindSwing(scene.Weapon, name);
        if (!swing || std::ranges::find(clips, name, &Clip::Name) != clips.end()) {
            return;
        }
        const char* thrownFrom = nullptr;
        for (const WeaponShot* shot : RowsOf(&WeaponKind::Shots, scene.Key)) {
            if (!shot->Clip || shot->Clip == name) {
                thrownFrom = shot->Part;
            }
        }
        clips.push_back(MakeSwing(scene, name, *swing, thrownFrom));
    };
    for (const WeaponKind* kind : Kinds()) {
        if (kind->AddClips) {
            kind->AddClips(scene, clips);
        }
    }
    std::ranges::for_each(ClipNames(scene.Weapon), add);
    if (clips.empty()) {
        add("Hack");
    }
    return clips;
}

// --- A weapon's parts ---

// While a clip has this switched on, the main weapon and the fist that holds it ignore the hero's aim.
// Otherwise a weapon that he raises or draws back could be inside the ground. The weapon in his other hand
// still follows his aim.
class HeldLevel : public host::Component {
public:
    void OnEnable() override {
        Object& held = *Owner().Parent();
        _hand = *held.Parent()->Parent();
        _parts = {Part{held}, Part{*_hand->Find("HandSprite (1)")}};
    }
    void LateUpdate(float) override {
        const float aim = _hand->LocalAngles().z;
        const Vec2 way{std::cos(aim * host::kDegToRad), std::sin(aim * host::kDegToRad)};
        for (Part& part : _parts) {
            const host::Vec3 place = part.Itself->LocalPosition(), turn = part.Itself->LocalAngles();
            if (place != part.Shown || turn != part.ShownTurn) {  // true if the clip has moved the part
                part.Meant = place;
                part.MeantTurn = turn;
            }
            const Vec2 meant = part.Meant.XY();
            part.Shown = Vec2{Dot(way, meant), Cross(way, meant)};
            part.ShownTurn = part.MeantTurn - host::Vec3{0, 0, aim};
            part.Itself->SetLocalPosition(part.Shown);
            part.Itself->SetLocalAngles(part.ShownTurn);
        }
    }
    void OnDisable() override {
        for (const Part& part : _parts) {
            if (part.Itself && part.Itself->LocalPosition() == part.Shown) {
                part.Itself->SetLocalPosition(part.Meant);
                part.Itself->SetLocalAngles(part.MeantTurn);
            }
        }
    }

private:
    struct Part {
        host::Ref<Object> Itself;
        host::Vec3 Meant, MeantTurn, Shown, ShownTurn;
    };
    host::Ref<Object> _hand;
    std::array<Part, 2> _parts;
};

// Keeps a weapon upright while the hero's hand turns in the direction of his aim.
class StaysUpright : public host::Component {
public:
    void LateUpdate(float) override {
        const bool isLevel = Owner().Find(kIgnoresAim)->ActiveSelf();
        const float aim = isLevel ? 0 : Owner().Parent()->Parent()->LocalAngles().z;
        for (const char* part : {"WeaponSprite", pellorin::ChargeLight::kGlow}) {
            if (Object* picture = Owner().Find(part)) {
                picture->SetLocalAngles({0, 0, -aim});
            }
        }
    }
};

// When the hero dies, lets his weapon fall until it lies flat on the ground.
class FallsWithDeadHero : public host::Component {
public:
    void LateUpdate(float dt) override {
        constexpr float kFallTime = 0.4f;  // seconds until the weapon lies on the ground
        const auto* hero = redev::quastel::HeroManager::Instance.Get();
        if (!hero || !hero->IsDead()) {
            if (_held) {  // the hero lives again, and holds the weapon as before
                Owner().SetLocalAngles({0, 0, *_held});
                _held.reset();
            }
            return;
        }
        if (!_held) {
            _held = Owner().LocalAngles().z;
            _fallen = 0;
        }
        _fallen = std::min(_fallen + dt / kFallTime, 1.0f);
        const float aim = Owner().Parent()->Parent()->LocalAngles().z;
        const float flat = std::round((*_held + aim) / 180) * 180 - aim;
        Owner().SetLocalAngles({0, 0, std::lerp(*_held, flat, _fallen)});
    }

private:
    std::optional<float> _held;  // angle of the weapon when the hero died, in degrees
    float _fallen = 0;           // how far it has fallen, from 0 to 1
};

}  // namespace

void AddHitBox(Object& held, float reach) {
    Object& hitBox = AddChild(held, "HitBox");
    hitBox.SetActive(false);
    auto& shape = hitBox.Add<host::BoxCollider>();
    shape.IsTrigger = true;
    // In units. The height of a step is added to the hit box, so that it also reaches a monster that stands
    // on a step.
    constexpr float kHitHeight = 0.45f, kStepHeight = 0.25f, kMargin = 0.1f;
    shape.Size = {reach + 2 * kMargin, kHitHeight + kStepHeight};
    shape.Offset = {reach * 0.5f, kStepHeight / 2};
    AddTrail(held, reach).SetActive(false);
    // The hero holds a spear in its middle, so it hits farther than its point. This shows how far.
    Object& thrust = AddPicture(held, kThrust, "fx/thrust", kBehindHero);
    thrust.SetLocalScale({reach + kMargin, 1, 1});
    thrust.SetActive(false);
}

Object& AddTrail(Object& held, float reach) {
    Object& swing = AddPicture(held, "Swing", "fx/cut", kBehindHero);
    swing.SetLocalAngles({0, 0, kTrailTurn});
    swing.SetLocalScale({reach * kTrailSize, reach * kTrailSize, 1});
    return swing;
}

void AddWeaponItself(WeaponScene& scene) {
    const std::string picture = WeaponPicture(scene.Key);
    bool isUpright = scene.Weapon.IsShield();
    for (const WeaponHold* hold : RowsOf(&WeaponKind::Holds, scene.Key)) {
        scene.Degrees = hold->Degrees;
        isUpright = isUpright || hold->Upright;
    }
    scene.Held.SetLocalAngles({0, 0, scene.Degrees});
    if (!pellorin::WeaponData2Base::FindByKey(scene.Key) && !host::HasPicture(picture)) {
        return;  // bare hands have no sprite
    }
    // Name of the image of a bow without its string. The string is a separate sprite.
    const std::string unstrung = picture + "_unstrung";
    Object& sprite =
        AddPicture(scene.Held, "WeaponSprite", host::HasPicture(unstrung) ? unstrung : picture, 6);
    scene.Reach = sprite.Get<host::Sprite>()->Bounds().Size().x;
    Object& level = AddChild(scene.Held, kIgnoresAim);
    level.SetActive(false);
    level.Add<HeldLevel>();
    if (isUpright) {
        scene.Held.Add<StaysUpright>();
    } else if (scene.Degrees == kWeaponAngle) {
        scene.Held.Add<InHand>();
    }
    scene.Held.Add<FallsWithDeadHero>();
}

const WeaponShot* ShotOf(std::string_view key) {
    const auto shots = RowsOf(&WeaponKind::Shots, key);
    return shots.empty() ? nullptr : shots.front();
}

namespace {

void AddShot(const WeaponShot& shot, WeaponScene& scene) {
    Object& bullet = AddBullet(scene.Root, shot.Bullet, shot.Picture, shot.Size);
    // Replaces the bullet's sprite by a child that is centred, so that the bullet turns around its middle.
    if (shot.IsBody) {
        host::DestroyNow(bullet.Get<host::Sprite>());
        constexpr int kOrderBeforeHim = 6;
        // true: the weapon itself is thrown, so it is drawn in front of the hero
        const bool isThrown = shot.Picture == WeaponPicture(scene.Key);
        Object& look = AddPicture(bullet, "Look", shot.Picture, isThrown ? kOrderBeforeHim : 0);
        const host::Area drawn = look.Get<host::Sprite>()->Image->WorldArea();
        look.SetLocalPosition(drawn.Center() * -1);
        if (shot.Lies) {
            bullet.Add<host::BoxCollider>().Size = drawn.Size() * 0.9f;
        } else {
            bullet.Add<host::CircleCollider>().Size = 0.05f;
        }
    }
    if (shot.End) {
        AddFlash(scene.Root, shot.End, 0.6f);
    }
    if (shot.Gun) {
        AddChild(*scene.Figure.Find("Hand"), shot.Gun).SetLocalPosition({0.25f, 0});
    }
    if (shot.Part) {
        AddPart(scene.Figure, shot.Part).SetLocalPosition({0.2f, 0});
    }
}

void AddParts(WeaponScene& scene) {
    constexpr std::string_view kHitFlash = "HitFx";
    AddWeaponItself(scene);
    const auto shots = RowsOf(&WeaponKind::Shots, scene.Key);
    for (const WeaponShot* shot : shots) {
        AddShot(*shot, scene);
    }
    // Weapons that don't hit anybody themselves. They shoot, shine or heal.
    constexpr std::string_view kNoBlades[] = {
        "FireFlyLantern", "FireFlyLanternTrinity", "HealingOrb",       "ShotGun",
        "Smg_example",    "FlameThrower",          "DarkFlameShotGun", "MainHandShotgun",
    };
    const bool isBlade = std::ranges::find(kNoBlades, scene.Key) == std::end(kNoBlades);
    const bool onlyShoots = !shots.empty() && !shots.front()->Clip;
    if (isBlade && !onlyShoots && !dynamic_cast<const pellorin::WeaponData2Staff*>(&scene.Weapon)) {
        AddHitBox(scene.Held, scene.Reach);
    }
    for (const WeaponFlash* flash : RowsOf(&WeaponKind::Flashes, scene.Key)) {
        const host::Color tint = host::Color::Hex(flash->Tint);
        AddFlash(scene.Root, flash->Name, flash->Size, tint, flash->Reach, flash->Look);
        if (Object* trail = flash->Name == kHitFlash ? scene.Held.Find("Swing") : nullptr) {
            auto& cut = *trail->Get<host::Sprite>();
            cut.Show("fx/cut_pale");
            cut.Tint = tint;
        }
    }
    if (!scene.Root.Find(kHitFlash)) {
        AddFlash(scene.Root, kHitFlash, 1);
    }
    AddFlash(scene.Root, "FxHitMass", 0.8f);
    if (scene.Weapon.MainHand() &&
        dynamic_cast<const pellorin::WeaponEnergy::Clip*>(scene.Weapon.Energy.get())) {
        AddSecondClipBar(scene.Root);
    }
    for (const WeaponKind* kind : Kinds()) {
        if (kind->AddParts) {
            kind->AddParts(scene);
        }
    }
}

void BuildWeapon(std::string_view name) {
    const std::string key(name.substr(name.find('_') + 1));
    const WeaponData2Base* weapon = WeaponData2Base::FindByKey(key);
    if (!weapon) {
        weapon = key == WeaponData2Base::BareHandSub().Key() ? &WeaponData2Base::BareHandSub()
                                                             : &WeaponData2Base::BareHand_main();
    }
    Object& root = host::CreateObject(key);
    root.SetActive(false);  // the root is a template, which is copied
    Object& figure = AddChild(root, "HeroModel");
    figure.Add<host::Animator>();
    Object& held = AddChild(AddChild(AddChild(figure, "Hand"), "Weapon"), key);
    WeaponScene scene{key, *weapon, root, figure, held};
    AddParts(scene);

    // The clips are stored, because the hero may use this weapon again later.
    static std::map<std::string, std::vector<Clip>> made;
    auto [clips, isNew] = made.try_emplace(key);
    if (isNew) {
        clips->second = MakeClips(scene);
    }
    if (weapon->Summon) {
        BuildMonsterAssets(weapon->Summon->Key());
    }
    auto& list = host::CreateObject("Clips").Add<pellorin::Clips>();
    for (const Clip& clip : clips->second) {
        list.Array.push_back(&clip);
    }
}

}  // namespace

// --- For the parts of all kinds ---

Object& AddChild(Object& parent, std::string_view name) {
    Object& child = host::CreateObject(name, &parent);
    child.SetLocalPosition({});
    return child;
}

Object& AddPart(Object& figure, std::string_view path) {
    Object* part = &figure;
    while (!path.empty()) {
        const std::string_view name = path.substr(0, path.find('/'));
        path.remove_prefix(std::min(path.size(), name.size() + 1));
        Object* child = part->Find(name);
        if (!child) {
            child = &AddChild(*part, name);
            child->SetActive(!path.empty());
        }
        part = child;
    }
    return *part;
}

Object& AddPicture(Object& parent, std::string_view name, std::string_view picture, int order) {
    Object& part = PlaceProp(picture, {}, 0, 0, &parent);
    part.SetName(name);
    part.SetLocalPosition({});
    part.SetLocalAngles({});
    part.Get<host::Sprite>()->Order = order;
    return part;
}

static bool IsCombo(const WeaponData2Base& weapon, std::string_view clip) {
    return std::ranges::any_of(weapon.Combos, [clip, i = 0](const auto& combo) mutable {
        return combo.GetAnimationName(i++) == clip;
    });
}

// Returns whether the clip plays when the player releases the key after a charge or after collecting magic.
static bool IsRelease(const WeaponData2Base& weapon, std::string_view clip) {
    if (dynamic_cast<const pellorin::WeaponData2Staff*>(&weapon)) {
        return clip == "MainHack";
    }
    return !IsCombo(weapon, clip) &&
           std::ranges::any_of(weapon.Charges, [clip, i = 0](const auto& charge) mutable {
               const std::string number = std::to_string(i++);
               return pellorin::FormatText(charge.animationRelease, {&number, 1}) == clip;
           });
}

// Returns whether the hero's whole body moves in this attack. This is so for quick blows of the main hand and
// for charged thrusts. In all other attacks only the hand moves, and the hero can run at the same time.
static bool TakesWholeBody(const WeaponData2Base& weapon, std::string_view clip) {
    using Layer = redev::quastel::AnimationLayer;
    if (dynamic_cast<const pellorin::WeaponDataWarHammer*>(&weapon) ||
        (weapon.IsSpear && IsRelease(weapon, clip))) {
        return true;
    }
    const bool isQuick = weapon.Charges.empty() || weapon.AnimationClipName == clip || IsCombo(weapon, clip);
    return isQuick && weapon.MainHand() &&
           (weapon.AnimationLayer == Layer::Main || weapon.AnimationLayer == Layer::Undefined);
}

// Returns for how many seconds a hit stops the clip of the weapon. The clip gets shorter by the same time, so
// that the rhythm of the blows doesn't change.
static float SecondsStopped(const WeaponData2Base& weapon, std::string_view clip) {
    const pellorin::AttackData2* attack = weapon.AttackData_Any.get();
    for (int i = 0; const auto& combo : weapon.Combos) {
        if (combo.GetAnimationName(i++) == clip) {
            attack = combo.AttackData_Any.get();
        }
    }
    return attack && attack->HitStuck ? redev::quastel::DefensiveFx::kHitStop : 0;
}

Clip MakeSwing(const WeaponScene& scene, std::string_view name, const WeaponSwing& swing,
               const char* thrownFrom) {
    // how far the hero thrusts a spear or a dagger forwards, in units
    constexpr float kThrustDistance = 0.25f;
    constexpr Vec2 kPunchDistance = Vec2{16, 2} / kHeroPoints;  // how far he thrusts a fist forwards
    Blow blow = swing.Blow;
    blow.Hand = scene.Weapon.MainHand() ? 0 : 1;
    blow.Length -= SecondsStopped(scene.Weapon, name);
    const std::string weapon = scene.PathInHand();
    const float hit = blow.Strike + kBlowSwing;
    const bool thrusts = std::abs(blow.From - blow.To) < 60, flies = swing.TravelDistance > 0 && !thrusts;
    const BlowTimes at(blow, thrownFrom);
    const bool released = IsRelease(scene.Weapon, name);
    const ChargePose start = released ? ChargePoseOf(scene.Weapon) : ChargePose{nullptr, scene.Degrees, {}};
    Clip clip = TakesWholeBody(scene.Weapon, name) ? MakeBlow(name, blow, thrownFrom)
                                                   : MakeHandBlow(name, blow, thrownFrom);
    clip.Turn(weapon, {{0, start.Degrees},
                       {at.WoundUp, blow.From},
                       {at.Contact, std::lerp(blow.From, blow.To, kContact)},
                       {at.Through, blow.To},
                       {blow.Length, scene.Degrees}});
    auto show = [&](const std::string& part, bool shows, float until) {
        shows ? clip.Switch(part, blow.Strike, until) : clip.Switch(part, {{0, false}});
    };
    show(weapon + "/" + swing.HitBox, !flies, hit + 0.06f);
    show(weapon + "/Swing", !thrusts, hit + 0.03f);
    if (thrusts && !scene.IsBare()) {
        clip.Switch(weapon + "/" + kThrust, blow.Strike, hit + 0.06f);
    }
    if (thrownFrom) {
        clip.Switch(thrownFrom, hit, blow.Length);
        if (WeaponPicture(scene.Key) == ShotOf(scene.Key)->Picture && !scene.Held.Find("HitBox")) {
            // the weapon was thrown, so it is no longer in the hero's hand
            clip.Switch(weapon + "/WeaponSprite", 0, hit);
        }
    }
    for (const auto& callback : scene.Weapon.OnEnableToCallbacks) {
        if (dynamic_cast<const pellorin::WorldSpaceEffect*>(callback.get())) {
            clip.Switch(callback->PathRelativeToAnimator, at.Contact, blow.Length);
        }
    }
    // If the blow goes upwards, the trail is on the other side of the blade. There it is smaller, because its
    // lower end is inside the ground.
    if (!thrusts && blow.From < blow.To) {
        const float size = scene.Reach * kRisingTrailSize;
        clip.Turn(weapon + "/Swing", {{0, -kTrailTurn}}).Scale(weapon + "/Swing", {{0, {size, -size}}});
    }
    if (const Object* glow = scene.Held.Find("Glow"); glow && !glow->ActiveSelf()) {
        clip.Switch(weapon + "/Glow", blow.Strike, blow.Length);
    }
    if (scene.IsBare()) {
        const Vec2 hand = kHeroHand / kHeroPoints;
        clip.Move("Hand", {{0, hand},
                           {at.WoundUp, hand - kPunchDistance * 0.5f},
                           {at.Contact, hand + kPunchDistance},
                           {at.Through, hand + kPunchDistance},
                           {blow.Length, hand}});
    } else if (thrusts) {
        for (const std::string& part : {weapon, std::string(kFist)}) {
            clip.Move(part, {{0, start.Place},
                             {at.WoundUp, {kThrustDistance * -0.4f, 0}},
                             {at.Contact, {kThrustDistance, 0}},
                             {at.Through, {kThrustDistance, 0}},
                             {blow.Length, {}}});
        }
        // The hero's arm isn't long enough for this distance. So his body moves forwards, too.
        if (swing.TravelDistance > kThrustDistance) {
            const Vec2 lunge{swing.TravelDistance - kThrustDistance, 0};
            for (const auto& [part, place] : {std::pair("Figure", kHeroMiddle), {"Hand", kHeroHand}}) {
                const Vec2 stands = place / kHeroPoints;
                clip.Move(part, {{0, stands},
                                 {at.WoundUp, stands},
                                 {at.Contact, stands + lunge},
                                 {at.Through, stands + lunge},
                                 {blow.Length, stands}});
            }
        }
    } else if (released) {
        const std::vector<host::Key<Vec2>> places = {
            {0, start.Place}, {at.WoundUp, start.Place}, {at.Contact, {}}};
        clip.Move(weapon, places);
        if (scene.Weapon.MainHand()) {
            clip.Move(kFist, places);
        }
    }
    if (flies) {
        constexpr float kSeconds = 0.25f;
        clip.Switch(kWave, at.Contact, at.Contact + kSeconds)
            .Move(kWave, {{at.Contact, {0.3f, 0}}, {at.Contact + kSeconds, {0.3f + swing.TravelDistance, 0}}},
                  host::Between::Straight)
            .Scale(kWave, {{at.Contact, {0.7f, 0.7f}}, {at.Contact + kSeconds, {1.2f, 1.2f}}});
    }
    return clip;
}

std::string WeaponPicture(std::string_view key) {
    return "weapon/" + std::string(key);
}

void RegisterWeaponScenes() {
    host::RegisterScene("weapon_*", BuildWeapon);
}

}  // namespace content
