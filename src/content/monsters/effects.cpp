#include "content/monsters/effects.h"

#include <fmt/format.h>

#include "combat/defensive.h"
#include "content/hero/fight_looks.h"
#include "content/monsters/attack_details.h"
#include "content/monsters/moves.h"
#include "content/older/bosses/fires.h"
#include "content/paper/beam.h"
#include "content/paper/figure.h"
#include "framework/game_side.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/sound/source.h"
#include "monsters/cage.h"

namespace content {
namespace {

using host::Object;
using host::Vec2;
using pellorin::BodyUse;
using enum AttackEffect::Entry;

host::Sprite& Show(Object& object, std::string_view picture, int order) {
    auto& sprite = object.Add<host::Sprite>();
    sprite.Show(picture);
    sprite.Order = order;
    return sprite;
}

// --- Effects: first a warning where they will hurt, then a moment in which they do ---

constexpr float kHurtTime = 0.2f, kFadeTime = 0.15f;
// An effect that is at least kMinHighSize units high is higher than the hero. So he needs more time to get
// away, and the warning lasts kHighWarningTime seconds. If the effect shoots up from the ground, the warning
// also shows its height and width, in front of all figures.
constexpr float kMinHighSize = 0.9f, kHighWarningTime = 0.85f;

const host::AnimatorPlan* Once(const std::string& name, float sign) {
    const bool strikes = sign > 0;
    const float from = sign, to = from + kHurtTime;
    // Callbacks only run when a clip switches their part on, not if the part is on from the start of the
    // clip. So these parts are switched on a little later, even if `from` is 0.
    const float spawns = from + 0.03f;
    host::Clip clip("Effect " + name);
    clip.Switch("Picture", from, to + kFadeTime)
        .Scale("Picture", {{from, {0.2f, 0.2f}},
                           {from + 0.06f, {1.1f, 1.1f}},
                           {to, {1, 1}},
                           {to + kFadeTime, {0.1f, 0.1f}}})
        .Switch("Spawn", spawns, to)
        .Switch("Sprite/CastBullet_callback", spawns, to)
        .Lasts(to + kFadeTime + 0.05f);
    if (strikes) {
        clip.Switch("Mark", 0, from).Enable<host::Collider>("", from, to);
        clip.Scale("Mark", {{0, {1, 0.1f}}, {0.12f, {1, 1.1f}}, {0.2f, {1, 1}}});
    }
    host::AnimatorPlan plan("Effect " + name);
    plan.State("[FxStart]", host::KeepClip(clip));
    return host::KeepPlan(plan);
}

// Shows the last link of a chain, but only while the hero hangs on the chain that begins at this object's
// parent.
class EndOfChain : public host::Component {
public:
    void LateUpdate(float) override {
        const auto* hero = redev::IHero::Instance.Get();
        const auto* chained = hero ? hero->Defender() : nullptr;
        const auto* cage = chained ? chained->Cage.get() : nullptr;
        // False if the monster that threw the chain is dead.
        const bool holds = cage && cage->IsActive();
        Owner().Get<host::Sprite>()->SetEnabled(holds && cage->HeadTransform.Get() == Owner().Parent());
    }
};

void MakeEffect(Object& object, const AttackEffect& look, bool strikes) {
    constexpr float kHitBoxScale = 0.8f;  // as a fraction of the visible size
    // In units. The warning is drawn at the hero's body, where he will be hit, and not only on the ground.
    constexpr float kHeightAboveFeet = 0.17f;
    const std::string& name = object.Name();
    const bool rises = look.Comes == Rises, bursts = look.Comes == Bursts;
    Object& picture = host::CreateObject("Picture", &object);
    Object& sheet = host::CreateObject("Sheet", &picture);
    // An effect that shoots up from the ground is drawn behind the hero, so that it doesn't hide him.
    const host::Area drawn = Show(sheet, look.Picture, rises ? kFigureOrder + 1 : 8).Image->WorldArea();
    if (!strikes && look.HoldingPicture.empty()) {  // for example the star where a bullet has hit
        KeepBehindHero(sheet);
    }
    const float scale = look.Size > 0 ? look.Size / drawn.Size().y : 1;
    const bool high = look.Size >= kMinHighSize;
    const Vec2 foot{drawn.Center().x, rises ? drawn.min.y : drawn.Center().y};
    sheet.SetLocalScale({scale, scale, 1});
    sheet.SetLocalPosition({foot.x * -scale, foot.y * -scale, sheet.LocalPosition().z});
    if (strikes) {
        const char* sound = look.Bites ? "Bite" : rises ? "Pillar" : "Melee";
        picture.Add<host::SoundEmitter>().Event = fmt::format("event:/{}/{}", name, sound);
        auto& box = object.Add<host::BoxCollider>();
        box.Size = drawn.Size() * scale * kHitBoxScale;
        box.Offset = {0, rises ? box.Size.y / 2 : 0};
        box.IsTrigger = true;
        const bool isPillar = high && rises;
        const char* mark = isPillar ? "boss/mark_pillar"
                           : rises  ? "boss/mark_up"
                           : bursts ? "boss/aim"
                                    : "boss/mark";
        AddAttackMark(object, mark, box.Size.x, isPillar ? look.Size : 0)
            .SetLocalPosition({0, rises || bursts ? 0 : -kHeightAboveFeet});
    }
    if (look.Comes == Stays) {
        return;
    }
    if (!look.HoldingPicture.empty()) {
        Object& end = host::CreateObject("End of chain", &object);
        Show(end, look.HoldingPicture, 7).SetEnabled(false);
        end.Add<EndOfChain>();
    }
    object.Add<host::Animator>().Plan = Once(name + (strikes ? " strikes" : ""), !strikes ? 0
                                                                                 : high   ? kHighWarningTime
                                                                                          : look.Sign);
}

void MakeParticles(Object& object) {
    auto& burst = object.Add<host::Particles>();
    burst.Image = host::FindPicture("fx/dust");
    burst.Rate = 0;
    burst.Burst = 8;
    burst.Duration = 0.1f;
    burst.Life = {0.2f, 0.5f};
    burst.Speed = {0.6f, 1.8f};
    burst.Direction = {0, 360};
    burst.Order = 9;
}

// Makes a flame to the right of its object. It is either the long flame of a flame thrower, or the small
// flame that always burns at the flame thrower's muzzle.
void MakeFlame(Object& object, std::string_view picture, bool isJet) {
    auto& fire = object.Add<host::Particles>();
    fire.Image = host::FindPicture(picture);
    fire.PlayOnEnable = false;
    fire.Loop = true;
    fire.Rate = isJet ? 45 : 14;
    fire.Life = isJet ? host::Spread{0.32f, 0.42f} : host::Spread{0.15f, 0.25f};
    fire.Speed = isJet ? host::Spread{3, 3.4f} : host::Spread{0.4f, 0.8f};
    fire.Direction = {-5, 5};
    fire.Size = isJet ? host::Spread{0.3f, 0.45f} : host::Spread{0.25f, 0.35f};
    fire.EndSize = isJet ? 2.4f : 0.4f;
    fire.EndTint = {1, 0.6f, 0.4f, 0.5f};
    fire.Order = 9;
}

// Adds a row of lights in front of an attacker that comes from outside of the view. So players see its path
// before they see the attacker.
void AddLane(Object& object) {
    constexpr float kLaneLength = 8;  // units to the left, because figures face left
    Object& lane = Child(object, "Lane", {-kLaneLength, 0});
    LayLights(lane, "stage/laser_aim", kLaneLength, 0);
    DrawAsSign(lane);
}

// Covers the figure of an attack with the colour of dangerous things. Otherwise players would take it for the
// monster itself, and would strike it without effect.
void TintAsHarmful(Object& object) {
    const auto& body = *object.Get<host::Sprite>();
    host::Sprite& shroud = Show(host::CreateObject("Shroud", &object), body.Image->Name(), body.Order + 1);
    shroud.White = true;
    shroud.Tint = host::Color::Hex(0xff5a7e);
    shroud.Tint.a = 0.6f;
}

// Builds one link. If `own` isn't null, the link is a piece of the monster's body, and shows the image of
// this effect. Otherwise it is a piece of a chain.
void MakeLink(Object& object, const AttackEffect* own, bool strikes) {
    if (own) {
        Show(object, own->Picture, 0).FlipX = true;
    } else {
        // The code for ropes turns `object` so that its y axis lies along the rope. There are two links, one
        // behind the other. Their image is drawn lying on its side, so it is turned by 90 degrees.
        constexpr float kHalfLink = 22 / host::kFileUnitsPerUnit;
        for (float side : {-kHalfLink, kHalfLink}) {
            Object& piece = host::CreateObject("Link", &object);
            piece.SetLocalPosition({0, side});
            piece.SetLocalAngles({0, 0, 90});
            Show(piece, strikes ? "fx/chain_end" : "fx/chain_link", 6);
        }
    }
    if (strikes) {
        auto& end = object.Add<host::CircleCollider>();
        end.Size = 0.15f;
        end.IsTrigger = true;
    }
}

// Builds a beam. Its image is stretched between the objects "Head" and "End", which the aiming code moves.
void MakeBeam(Object& object) {
    const host::Area drawn = Show(object, "fx/beam", 9).Image->WorldArea();
    for (const auto& [name, x] : {std::pair{"Head", drawn.min.x}, {"End", drawn.max.x}}) {
        host::CreateObject(name, &object).SetLocalPosition({x, drawn.Center().y});
    }
}

// Builds a bomb. It falls on the mark that warns of the explosion, and leaves a fire.
void MakeBomb(Object& object) {
    constexpr float kWarningTime = AttackEffect().Sign, kBurnTime = 1.8f;  // seconds
    constexpr float kFallHeight = 2.4f, kFlameRadius = 0.13f;              // units
    Show(host::CreateObject("Bomb", &object), "bullet/fall", 8);
    Object& fire = host::CreateObject("OnFireCollider", &object);
    fire.SetLocalPosition({0, kFlameRadius});
    Show(fire, "fx/flame_glob", 8);
    auto& heat = fire.Add<host::CircleCollider>();
    heat.Size = kFlameRadius;
    heat.IsTrigger = true;
    host::CreateObject("[Explode]", &object);
    for (const char* part : {"Bomb", "OnFireCollider", "[Explode]"}) {
        object.Find(part)->SetActive(false);
    }
    host::Clip falls("A bomb falls");
    falls.Switch("[Explode]", 0, kHurtTime)
        .Switch("Bomb", 0, kWarningTime)
        .Move("Bomb", {{0, {0, kFallHeight}}, {kWarningTime, {}}}, host::Between::Straight)
        .Switch("OnFireCollider", kWarningTime + kHurtTime, kWarningTime + kHurtTime + kBurnTime)
        .Scale("OnFireCollider", {{kWarningTime + kHurtTime, {1.2f, 1.2f}},
                                  {kWarningTime + kHurtTime + kBurnTime, {0.6f, 0.6f}}})
        .Lasts(kWarningTime + kHurtTime + kBurnTime + kFadeTime);
    host::AnimatorPlan plan("A bomb");
    plan.State("Falls", host::KeepClip(falls));
    object.Add<host::Animator>().Plan = host::KeepPlan(plan);
}

}  // namespace

void BuildMonsterEffect(Object& object, const pellorin::MonsterNeeds::Part& part, std::string_view monster) {
    const std::string& name = object.Name();
    const AttackEffect* own = AttackEffectOf(monster, name);
    switch (part.Use) {
        case BodyUse::Bullet:
            Show(object, own ? own->Picture : "bullet/soft", 10);
            if (own && own->Comes == RunsIn) {
                TintAsHarmful(object);
                AddLane(object);
            }
            if (part.Strikes) {  // a bullet with a physics body needs a solid collider to bounce
                object.Add<host::CircleCollider>().Size = 0.09f;
            }
            break;
        case BodyUse::Effect:
            MakeEffect(object, own ? *own : AttackEffect{.Picture = "fx/bolt_hit"}, part.Strikes);
            break;
        case BodyUse::Link:
            MakeLink(object, own, part.Strikes);
            break;
        case BodyUse::Beam:
            MakeBeam(object);
            break;
        case BodyUse::Bomb:
            MakeBomb(object);
            break;
        case BodyUse::Particles:
            MakeParticles(object);
            break;
        case BodyUse::Sparks:
            own ? MakeFlame(object, own->Picture, own->Comes == Pours) : MakeParticles(object);
            break;
        case BodyUse::Limb:
            if (own && own->Comes == Burns) {
                elders::AddGroundFires(object);
            }
            break;
        default:
            // nothing to build: arms and other limbs are parts of the figure, and clips only turn them
            break;
    }
}

}  // namespace content
