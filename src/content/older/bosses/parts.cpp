/*
 * Assembles the pieces that boss builders share: a paper figure with colliders and sounds, timed
 * clips, hit boxes, effect groups and the fight area. BuildBody must come first, because AddBlow
 * hangs its boxes on the returned Body, and AddDefender reads the hurt collider from it. Clips and
 * objects meet only through names: WithSounds switches the sound objects that BuildBody created,
 * and ArcOf spells the path of the arc that AddBlow creates. If a name changes on one side, it
 * must change on the other too.
 */
#include "content/older/bosses/parts.h"

#include "components/footing.h"
#include "components/fx_items.h"
#include "components/game/game_fx_items.h"
#include "content/hero/fight_looks.h"
#include "content/monsters/attack_details.h"
#include "content/monsters/figures.h"
#include "content/monsters/moves.h"
#include "content/stages/stage_base.h"
#include "content/stages/stage_parts.h"
#include "framework/layers.h"
#include "older_bosses/fight_room.h"

namespace content::elders {

using host::Clip;
using host::Object;
using host::Vec2;
using namespace redev::quastel;

namespace {

constexpr int kFigureOrder = 3, kArcOrder = 11;
// These go on either side of the attack's name, so "Dash" gives "Warn_Dash" and "Dash_0_Swing".
constexpr const char *kSign = "Warn_", *kBlow = "_0_Swing";

// Builds the chain Look/Stage/Pose. BuildBody looks up "Look/Stage" for the shaker and AddBlow
// looks up "Look", so these names must stay.
void BuildPaper(Object& turns, std::string_view figure) {
    Object& look = Child(turns, "Look");
    look.SetLocalScale({-1, 1, 1});  // figures are drawn facing left, but objects face right at first
    Object& pose = Child(Child(look, "Stage"), "Pose");
    std::vector<FigurePart> parts;
    for (const FigurePart& part : MonsterFigure(figure)) {
        if (part.Picture.find("embers") == part.Picture.npos) {
            parts.push_back(part);
        }
    }
    BuildFigure(pose, parts, kFigureOrder);
    MarkFace(pose, figure);
}

// Lets an attack hit the same target again each time that the attack is switched on. Usually the attack's
// cooldown prevents this, because the cooldown only passes while the attack is on, and most attacks are on
// only for a short time.
class ClearHitsOnEnable : public host::Component {
public:
    void OnEnable() override { Owner().Get<TriggerAttack>()->Clear(); }
};

}  // namespace

Body BuildBody(const Build& build, Vec2 place) {
    Object& root = host::CreateObject(build.Name);
    root.SetPosition(place);
    auto& body = root.Add<host::Body>();
    body.FreezeRotation = true;
    Object& turns = Child(root, "MainSprite");
    BuildPaper(turns, build.Figure);

    Object& feet = Child(root, "Feet");
    feet.Layer = redev::OlderMonsterLayer;  // so that the hero can walk past the boss
    auto& stands = feet.Add<host::BoxCollider>();
    stands.Size = {build.Size.x * 0.7f, build.Size.y * 0.9f};
    // Puts the lower edge of this box level with the lower edge of the hurt box. With Size {1, 2}
    // and Middle {0, 1}, the box is 1.8 high and its offset is 0 + 0.9, so it spans 0 to 1.8.
    stands.Offset = {0, build.Middle.y - build.Size.y / 2 + stands.Size.y / 2};
    feet.Add<redev::Footing>().Needs = 1;
    auto& hurt = wild::Sensor(root, "DamageReciever", BattleManager::RecieverLayer, build.Size, build.Middle);

    for (const std::string attack : {"Melee", "Dash", "Shoot"}) {
        for (const std::string& sound : {kSign + attack, attack + kBlow}) {
            AddSwitchedSound(root, sound, "event:/" + std::string(build.Name) + "/" + sound);
        }
    }

    auto& shaker = root.Add<redev::RedevFxShake>();
    // Shakes only the picture: the colliders are outside "Stage" and stay where they are.
    shaker.target = *turns.Find("Look/Stage");
    shaker.value = 0.05f;
    shaker.SetEnabled(false);
    auto& animator = root.Add<host::Animator>();
    auto& fx = root.Add<DefensiveFx>();
    fx.Rigidbody = body;
    fx.Shaker = shaker;
    fx.Animator = animator;
    fx.Figure = turns.GetBelow<host::Sprite>(true);
    // The order must match the fields of Body. These are references to parts of the boss, so a
    // Body must not be used after he is destroyed.
    return {root, turns, animator, body, stands, hurt, fx};
}

Defensive& AddDefender(const Body& body) {
    auto& defender = body.Root.Add<Defensive>();
    defender.Collider = body.Hurt;
    defender.Position = body.Hurt.Owner();
    defender.Setup();
    return defender;
}

// With a Beat of {0.5, 0.3, 0.7}, the rest begins at 0.8 and the clip ends at 1.5. The second time
// passed is 0.5, or 0.75 if `holds` is true. With `holds`, Blow should be at least kMoment, or
// that time falls before the end of the warning.
Clip Pose(std::string_view name, std::string_view figure, std::string_view boss, std::string_view like,
          const Beat& beat, bool holds) {
    constexpr float kMoment = 0.05f;
    Clip clip(name);
    const float rest = beat.Sign + beat.Blow;
    PoseParts(clip, PosesOf(figure, boss, like), 0, holds ? rest - kMoment : beat.Sign, rest, beat.End());
    return clip.Lasts(beat.End());
}

// The blow's sound object stays on through the rest as well, not just for the blow.
Clip WithSounds(Clip clip, const std::string& attack, const Beat& beat) {
    return clip.Switch(kSign + attack, 0, beat.Sign).Switch(attack + kBlow, beat.Sign, beat.End());
}

std::shared_ptr<AttackData> MassAttack(float damage) {
    auto data = std::make_shared<AttackData>();
    data->Damage = DamageTypes::OfMass(damage);
    return data;
}

// ClearHitsOnEnable looks for the TriggerAttack on its own object, so both are added to `touch`.
TriggerAttack& AddTouch(Object& parent, std::string_view name, Vec2 size, Vec2 middle, float damage) {
    Object& touch = wild::Sensor(parent, name, BattleManager::AttackerLayer, size, middle).Owner();
    auto& attack = touch.Add<TriggerAttack>();
    attack.Data = MassAttack(damage);
    attack.Faction = &WildSide();
    attack.Cooldown = 2;
    touch.Add<ClearHitsOnEnable>();
    return attack;
}

std::string ArcOf(std::string_view name) {
    return "MainSprite/Before/" + std::string(name) + "/Arc";
}

// The first blow creates "Before" and later ones share it. It copies the rotation of "Look" but
// not its mirrored scale, so a positive x in `middle` stays in front of the boss.
host::BoxCollider& AddBlow(const Body& body, std::string_view name, Vec2 size, Vec2 middle) {
    Object* before = body.Turns.Find("Before");
    if (!before) {
        before = &Child(body.Turns, "Before");
        before->SetLocalRotation(body.Turns.Find("Look")->LocalRotation());
    }
    auto& box = wild::Sensor(*before, name, BattleManager::AttackerLayer, size, middle);
    Object& arc = PlaceProp("fx/blow", {}, kArcOrder, 0, &box.Owner());
    arc.SetName("Arc");
    const host::Area drawn = arc.Get<host::Sprite>()->Image->WorldArea();
    // Stretches the picture to the size of the box: a 2 by 1 picture for a 3 by 2 box is scaled by
    // 1.5 and 2. The picture's centre may be off its origin, and the scale enlarges that distance,
    // so the shift below uses the scaled centre.
    const Vec2 scale{size.x / drawn.Size().x, size.y / drawn.Size().y};
    arc.SetLocalScale({scale.x, scale.y, 1});
    arc.SetLocalPosition(drawn.Center() * scale * -1);
    arc.SetActive(false);
    return box;
}

// --- Effects ---

redev::FxManager& Group(Object& parent, std::string_view name) {
    return Child(parent, name).Add<redev::FxManager>();
}

// The effect sits on the manager's own object. Callers can add more effects to the group through
// Owner().
redev::FxManager& TriggerFx(Object& parent, host::Animator& animator, std::string_view trigger) {
    redev::FxManager& group = Group(parent, "Fx " + std::string(trigger));
    auto& item = group.Owner().Add<redev::FxAnimatorTrigger>();
    item.animator = animator;
    item.TriggerName = trigger;
    return group;
}

redev::FxManager& ObjectFx(Object& parent, std::string_view name, Object& shown) {
    redev::FxManager& group = Group(parent, name);
    group.Owner().Add<redev::FxGameObject>().TheGameObject = shown;
    return group;
}

Object& AddFightRoom(Object& parent, Vec2 middle, Object* boss) {
    // The area is twice kView in width and height. `middle` is centred sideways but lies only 0.95
    // above the lower edge, so it should be a point on the floor.
    constexpr Vec2 kViewBelow{kView.x, 0.95f}, kViewAbove = kView * 2 - kViewBelow;
    Object& object = Child(parent, "FightRoom");
    object.SetActive(false);
    auto& view = object.Add<FightRoom>();
    view.BottomLeft = middle - kViewBelow;
    view.TopRight = middle + kViewAbove;
    view.Boss = boss;
    return object;
}

// RoomOfPit sits on the parent, which stays active while the room below it starts switched off.
void PlaceFightRoom(const host::Area& pit) {
    Object& object = host::CreateObject("Pit");
    auto& view = object.Add<RoomOfPit>();
    view.Left = pit.min.x;
    view.Right = pit.max.x;
    view.Room = AddFightRoom(object, {pit.Center().x, pit.min.y});
}

Object& AddGate(Object& parent, std::string_view picture, Vec2 place) {
    constexpr Vec2 kSize{0.5f, 2.5f};
    // The gate is drawn behind the rock, which hides the gate's upper end.
    Object& gate = PlaceProp(picture, {}, kBehindGround, 0, &parent);
    // `place` is relative to the parent, so it is set here and not passed to PlaceProp.
    gate.SetLocalPosition(place);
    AddWall(gate, kSize);
    return gate;
}

// Copies the shared bar and clears the copy's offset, so the position of `parent` decides where
// the bar appears.
HealthBar& AddBossBar(Object& parent) {
    Object& bar = host::Copy(BossBar(), &parent);
    bar.SetLocalPosition({});
    return *bar.Get<HealthBar>();
}

}  // namespace content::elders
