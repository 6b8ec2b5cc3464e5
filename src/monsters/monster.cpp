/*
 * Turns the data of a monster's kind into live objects in the stage, and later moves them,
 * switches their side or takes them away. The constructor runs a chain of steps in which later
 * ones read the fields that earlier ones filled: body, figure, receiver of hits, event components,
 * then actions. A step that can't go on throws; the constructor catches this and removes what has
 * been built. Only a finished monster enters `monsters` and `MonsterList`, though its actions
 * already join a council while they are made. A null `Root` marks a monster without a body.
 */
#include "monsters/monster.h"

#include <fmt/format.h>

#include "bullets/boss_effects.h"
#include "bullets/boss_phases.h"
#include "bullets/bullet_hits.h"
#include "bullets/spell_card.h"
#include "combat/boss_position.h"
#include "combat/defensive.h"
#include "combat/defensive_fx.h"
#include "combat/trigger_attack.h"
#include "components/redev_fx.h"
#include "components/stands_back.h"
#include "framework/collections.h"
#include "framework/layers.h"
#include "hero/animation_graph.h"
#include "host/base/log.h"
#include "host/sound/source.h"
#include "monsters/action_council.h"
#include "monsters/behind_hero.h"
#include "monsters/creature_marks.h"
#include "monsters/defensive_modules.h"
#include "monsters/event_delegate.h"
#include "monsters/figure_events.h"
#include "monsters/health_bar.h"
#include "monsters/melee_callbacks.h"
#include "monsters/monster_actions.h"
#include "monsters/monster_data2.h"
#include "monsters/monster_list.h"
#include "monsters/moving_methods.h"
#include "monsters/transform_state.h"
#include "scene/battle_area.h"
#include "scene/scene_event.h"
#include "weapons/attack_data2.h"
#include "world/ground_checks.h"

// Builds a monster from its template. The code that creates the template must use the same names for its
// parts as this file.
namespace pellorin {
namespace {

// Numbers run from 0 to 9, so a clip named "Melee_10" is not looked for.
constexpr int kMaxNumberedClips = 10;  // how many clips such as "Melee_0" a monster can have of each type
// A monster with 200 health gets a mass of 20.
constexpr float kMassPerHealth = 0.1f;
constexpr float kStunHeightAboveHead = 0.3f;  // how far the stun effect is above the monster's head, in units
constexpr Vec2 kUsualBodySize{0.2f, 0.5f};
constexpr float kUsualJumpSpeed = 3;  // units per second; used if a clip makes the monster jump
// The probe that replaces a missing "GroundChecker" is a tiny circle this far below the lower edge
// of the body.
constexpr float kProbeRadius = 0.01f, kProbeDepth = 0.2f;

// Changes the look of a monster to that of its side. The hero's friends wear a scarf like his and stand
// behind him. Their attacks show no warning, because they can't hurt the hero.
void UpdateLooksOfSide(Monster& monster) {
    // This also works for a monster that has no body: without an animator `FindPart` returns null,
    // and the health bar is checked as well.
    const bool isFriend = monster.isHeroFaction();
    monster.DrawBehindOthers(isFriend);
    if (Object* scarf = monster.FindPart(Monster::kScarf)) {
        scarf->SetActive(isFriend);
    }
    if (monster.HealthBarUpdater) {
        monster.HealthBarUpdater->SetSide(isFriend);
    }
    // Only the sound of a sign is switched here; the part itself stays as it was. A part with one
    // of these names must have a `SoundEmitter`, because the result of `Get` is used at once.
    for (const char* sign : {"Warn_Melee", "Warn_Dash", "Warn_Shoot"}) {
        if (const Object* part = monster.FindPart(sign)) {
            part->Get<host::SoundEmitter>()->SetEnabled(!isFriend);
        }
    }
}

}  // namespace

// A monster whose asset has no ID or no prefab keeps a null `Root` and joins no list, so callers
// have to ask `IsValid`. No exception derived from `std::exception` leaves the building steps, so
// the destructor still runs later even for a monster that failed.
Monster::Monster(std::string instanceName, MonsterData2& data, bool isHero)
    : InstanceName(std::move(instanceName)), MonsterData(data), _isHeroFaction(isHero) {
    Asset = data.FindAsset();
    if (Asset.ID.empty() || !Asset.Prefab) {
        if (!data.Key().empty()) {  // if it is empty, the key was unknown, which is already logged
            LogError("ID:" + data.Key() + " Name:" + data.Name);
        }
        return;
    }
    // The drop is drawn when the monster is created, not when it dies. `SetDrop` can replace it
    // afterwards.
    _toDrop3 = data.ToDrops3.RandomChooseOne();
    try {
        // The order matters. `MakeFigure` hangs the figure under the `RotatingRoot` of `MakeBody`,
        // `MakeReceiver` needs the collider, body and animator of both, and the steps after it
        // look up parts through the animator.
        MakeBody();
        MakeFigure();
        MakeReceiver();
        MakeHitBoxes();
        MakeMind();
        MakeHealthSections();
        MakeSpikes();
        MakeDodgeSensor();
        UpdateLooksOfSide(*this);
        // The hook of the monster's kind runs when all parts and actions exist, but before the
        // monster is in any list of monsters.
        MonsterData.Inited(*this);
        for (const auto& plugIn : MonsterData.Delegates) {
            // The data is shared by all monsters of this kind, so each monster gets its own copy
            // of a delegate.
            _delegates.push_back(plugIn->Copy());
            _delegates.back()->Initialize(*this);
        }
        // Updaters have to be in the list by now to get this call. Their `Init` must not add
        // further ones, since that would invalidate the loop.
        for (const auto& updater : ExtraUpdaters) {
            updater->Init(*this);
        }
    } catch (const std::exception& fault) {
        LogError("monster " + data.Key() + " can't be made: " + fault.what());
        // Some objects and actions may exist already. They are removed here, and `Root` becomes
        // null, so the monster counts as invalid.
        TakeAway();
        return;
    }
    monsters.emplace_back(*this);
    Enable(AllActions);
    MonsterList::Instance().AddMonsterDistinctly(*this);
}

Monster::~Monster() {
    TakeAway();
}

// --- Parts of the monster's template ---

const Clip* Monster::FindClip(std::string_view name) const {
    // The list of clips may contain null entries, which are skipped. If two clips have the same
    // name, the first one wins.
    auto found = std::ranges::find_if(Asset.AllClips,
                                      [name](const Clip* clip) { return clip && clip->Name() == name; });
    return found == Asset.AllClips.end() ? nullptr : *found;
}

// Works only after `MakeFigure` has set the animator; before that, each path gives null.
Object* Monster::FindPart(std::string_view path) const {
    return Animator ? Animator->Owner().Find(path) : nullptr;
}

Object* Monster::FindInPrefab(std::string_view path) const {
    return Asset.Prefab ? Asset.Prefab->Find(path) : nullptr;
}

Object* Monster::CopyPart(std::string_view path) {
    const Object* original = FindInPrefab(path);
    if (!original) {
        return nullptr;
    }
    Object& copy = Copy(*original, RotatingRoot.Get());
    // The copy is switched on even if the original is inactive in the template.
    copy.SetActive(true);
    return &copy;
}

// Returns null both if the part is missing and if it has no collider. In the second case the
// copied part stays in the stage.
Collider* Monster::CopyRange(std::string_view path) {
    Object* part = CopyPart(path);
    Collider* range = part ? part->Get<Collider>() : nullptr;
    if (range) {
        Melee::SetupRange(*range);
    }
    return range;
}

// --- The monster's objects in the stage ---

void Monster::MakeBody() {
    Root = CreateObject(InstanceName);
    RotatingRoot = CreateObject("RotatingRoot", Root.Get());
    // There is one such position for the whole game, so the boss that was created last sets it.
    if (MonsterData.IsBoss) {
        quastel::BossPosition::Transform = Root;
    }

    rigid2D = Root->Add<Body>();
    rigid2D->Mass = static_cast<float>(MonsterData.Health()) * kMassPerHealth;
    // Without this, collisions could tip the monster over.
    rigid2D->FreezeRotation = true;
    rigid2D->GravityScale = MonsterData.GravityScaler;
    quastel::DisableRigidbodyOutOfSight::Add(*rigid2D);

    // This collider hangs on `Root`, not on `RotatingRoot`, so it doesn't turn round with the
    // monster. The ground probe below does turn.
    if (const Object* original = FindInPrefab("MovingCollider"); original && original->Get<Collider>()) {
        MovingCollider = *Copy(*original, Root.Get()).Get<Collider>();
    } else {
        auto& box = CreateObject("MovingeCollider", Root.Get()).Add<BoxCollider>();
        box.Size = kUsualBodySize;
        MovingCollider = box;
    }
    ResetMovingColliderLayer();
    SetCollideWithSolid(MonsterData.ColliderWithSolid);

    if (Object* probe = CopyPart("GroundChecker"); probe && probe->Get<Collider>()) {
        GroundChecker = *probe->Get<Collider>();
    } else {
        auto& point = CreateObject("GroundChecker", RotatingRoot.Get()).Add<CircleCollider>();
        point.Size = kProbeRadius;
        // The usual box reaches 0.25 below its center, so the probe lies 0.45 below it. The
        // template's scale is applied to `Root` only afterwards and stretches this distance too:
        // with a scale of 2 it becomes 0.9.
        const Area body = MovingCollider->Bounds();
        point.Owner().SetPosition({body.Center().x, body.min.y - kProbeDepth, 0});
        GroundChecker = point;
    }
    // As a trigger, the probe notices contacts without pushing the monster off the ground.
    GroundChecker->IsTrigger = true;
    Root->SetLocalRotation(Asset.Prefab->LocalRotation());
    Root->SetLocalScale(Asset.Prefab->LocalScale());
}

void Monster::MakeFigure() {
    // The shaker sits between `RotatingRoot` and the figure, so that shaking moves the looks but
    // not the body or its colliders.
    Object& shaking = CreateObject("Shaker", RotatingRoot.Get());
    shaker = shaking.Add<RedevFxShake>();
    shaker->curve = Curve::EaseInOut(0, 0, 1, 1);

    const auto* original = Asset.Prefab->GetBelow<host::Animator>(true);
    if (!original) {
        // The constructor catches this, logs the text and takes the monster away.
        throw std::invalid_argument("no animated object");
    }
    Object& figure = Copy(original->Owner(), &shaking);
    figure.SetActive(true);
    Animator = *figure.Get<host::Animator>();
    // The graph needs the animator, the queue needs the graph, and `Play` comes after all three.
    Graph = std::make_unique<AnimationGraphBase>(*Animator, 1);
    PlayerQueue = std::make_unique<pellorin::PlayerQueue>(*Graph);
    Play(Asset.Idle);

    // platforms on the monster's back, on which the hero and other monsters can stand
    std::vector<OneWayPlatform*> planks;
    figure.CollectBelow(planks, true);
    for (OneWayPlatform* plank : planks) {
        // Planks that aren't one-way are left alone, and so are all of them if the stage keeps no
        // list of one-way colliders. A one-way plank must have a collider on its own object.
        if (auto* all = quastel::OneWayColliders::Instance(); all && plank->OneWay) {
            all->Add(*plank->Owner().Get<Collider>());
        }
    }
}

namespace {

// Returns the collider at which the monster can be hit: one from the template, or one in the figure, or else
// one around the whole figure.
Collider& FindReceiver(Monster& monster) {
    Object& figure = monster.Animator->Owner();
    // A part with this name in the template takes precedence. If it has no collider, the search
    // doesn't go on in the figure, and the exception below follows. The spelling of the name must
    // stay as it is in the templates.
    Object* part = monster.CopyPart("DamageReciever");
    if (!part) {
        std::vector<Collider*> shapes;
        figure.CollectBelow(shapes);
        auto named = std::ranges::find_if(shapes, [](const Collider* shape) {
            // A part of the name is enough, so "DamageReciever_1" matches too.
            return shape->Owner().Name().find("DamageReciever") != std::string::npos;
        });
        part = named == shapes.end() ? nullptr : &(*named)->Owner();
    }
    // The last resort: the first sprite's own object gets a box as large as the sprite's bounds.
    if (auto* look = figure.GetBelow<Sprite>(true); !part && look) {
        part = &look->Owner();
        part->GetOrAdd<BoxCollider>().Size = look->Bounds().Size();
    }
    if (!part || !part->Get<Collider>()) {
        throw std::invalid_argument("找不到 [Prefab]/DamageReciever");  // untranslated
    }
    return *part->Get<Collider>();
}

// Needs `DamageReciever`, because the defender sits on the same object as that collider. The owner
// and the side are set before `Setup` runs.
quastel::Defensive& MakeDefender(Monster& monster) {
    auto& defender = monster.DamageReciever->Owner().GetOrAdd<quastel::Defensive>();
    defender.Monster = monster;
    defender.IsHero = monster.isHeroFaction();
    defender.UsingKindnessHealthComsumer = false;
    defender.Setup();
    return defender;
}

// Makes the monster flash and shake after a hit.
quastel::DefensiveFx& MakeHurtLooks(Monster& monster) {
    auto& looks = monster.Root->Add<quastel::DefensiveFx>();
    looks.Rigidbody = monster.rigid2D;
    looks.Shaker = monster.shaker;
    looks.Animator = monster.Animator;
    looks.Figure = monster.Animator->Owner().GetBelow<Sprite>(true);
    return looks;
}

void AddDefensiveModules(Monster& monster) {
    quastel::Defensive& defender = *monster.Defensive;
    // The modules in the data belong to the whole kind, so the monster gets copies. `Initialize`
    // runs after the last module has been added.
    for (const auto& module : monster.MonsterData.DefensiveModules) {
        defender.AddModuleDistinctly(module->Copy());
    }
    defender.AddModuleDistinctly(std::make_shared<Flinch>());
    defender.Initialize();
    if (defender.BulletHellTrigger) {
        defender.BulletHellTrigger->WillAttackBullet = false;
    }
}

// With the top of the sprite at a height of 1.2, the effect is placed at 1.5. If there is no
// effect or no sprite, nothing happens.
void PutStunAboveHead(const Monster& monster) {
    Object* stun = monster.Defensive->StunFxObject();
    if (const Sprite* figure = monster.DefensiveFx->Figure.Get(); stun && figure) {
        const Area bounds = figure->Bounds();
        stun->SetPosition({bounds.Center().x, bounds.max.y + kStunHeightAboveHead, 0});
    }
}

}  // namespace

// Each helper reads what the one before has stored: the defender needs the collider, and the stun
// effect needs both the defender and the sprite in `DefensiveFx`.
void Monster::MakeReceiver() {
    DamageReciever = FindReceiver(*this);
    Defensive = MakeDefender(*this);
    DefensiveFx = MakeHurtLooks(*this);
    auto& flash = CreateObject("DefensiveFxModule").Add<quastel::DefensiveFxModule>();
    flash.DefensiveFx = DefensiveFx;
    auto& stop = CreateObject(Asset.ID + " HitFx").Add<HitFx>();
    stop.monster = *this;
    Defensive->PostModules->AppendDistincly(flash);
    Defensive->PostModules->AppendDistincly(stop);
    _hitFx = stop;
    // Both objects were created without a parent, so destroying `Root` wouldn't remove them.
    // `TakeAway` destroys them through this list.
    _loose = {flash.Owner(), stop.Owner()};
    MakeHealthBar();
    if (auto* figure = Animator->Owner().Get<KeepPartsOutOfWalls>()) {
        figure->Feet = MovingCollider;
        figure->Others = {DamageReciever->Owner()};
    }
    AddDefensiveModules(*this);
    PutStunAboveHead(*this);
    auto& side = Root->Add<quastel::FactionAssigner>();
    side.BelongToHeroFaction = _isHeroFaction;
    side.Refresh();
}

void Monster::MakeHealthBar() {
    const Object* given = CopyPart("HealthBar");
    Sprite* bar = given ? given->Get<Sprite>() : nullptr;
    // A part "HealthBar" without a sprite counts as missing, and a new bar is made directly under
    // `Root`.
    HealthBarUpdater = bar ? std::make_shared<pellorin::HealthBarUpdater>(*bar)
                           : pellorin::HealthBarUpdater::CreateHealthBar(*Root);
    if (bar) {
        // A bar from the template is copied under `RotatingRoot` and would turn round with the
        // monster. This component follows the receiver instead, so `DamageReciever` must be set
        // first.
        bar->Owner().Add<StaysLevelAboveBody>().Body = DamageReciever;
    }
}

// Adds the components whose methods are called by clips, and those that clips activate.
void Monster::MakeHitBoxes() {
    Object& figure = Animator->Owner();
    figure.GetOrAdd<DashAnimationEvent>().Shawama = *this;
    figure.GetOrAdd<TurnAroundAnimationEvent>().Shawama = *this;
    ShootAnimationEvent = figure.GetOrAdd<pellorin::ShootAnimationEvent>();
    UniversalAnimationEvent = figure.GetOrAdd<pellorin::UniversalAnimationEvent>();

    // With a jump part, the clip starts the jump by switching that part on. Otherwise an event in
    // the clip calls the function below, which keeps the horizontal speed and does nothing in the
    // air.
    if (Object* jump = FindPart(MonsterData.Jump.path)) {
        jump->Add<OnEnableToJump>().monster = *this;
    } else {
        UniversalAnimationEvent->JumpCallback = [this] {
            if (IsGrounded) {
                SetVelocity({Velocity().x, kUsualJumpSpeed});
            }
        };
    }
    if (Object* turn = FindPart("TurnAround_callback")) {
        turn->Add<TurnAroundCallback>().monster = *this;
    }
    if (Object* breath = FindPart(OutOfBreath::kName)) {
        breath->Add<OutOfBreath>().monster = *this;
    }
}

// --- Actions, health and touch ---

// Each clip with a name such as "Melee_0" or "Melee_1" is an attack. If a hit box is inactive at first, it
// belongs to the attack whose clip activates it.
void Monster::MakeNumberedActions() {
    // For "Dash_0" this copies the part "Dash_0_Range". If it is missing, there is only a warning,
    // and the action is created with a null range.
    auto rangeOf = [this](const Clip& clip) {
        const std::string name = clip.Name() + "_Range";
        Collider* range = CopyRange(name);
        if (!range) {
            constexpr auto kText = "{} 有 {} Animation Clip ，但沒有 {} 近戰攻擊範圍";  // untranslated
            LogWarning(fmt::format(kText, Asset.ID, clip.Name(), name));
        }
        return range;
    };
    // Remembers the number of actions so far, so that the hit boxes are prepared only if this
    // function adds a dash or a blow. Shots come later and don't count.
    const size_t others = AllActions.size();
    // Gaps are allowed: "Dash_2" is found even if there is no "Dash_1".
    for (int i = 0; i < kMaxNumberedClips; ++i) {
        if (const Clip* clip = FindClip(fmt::format("Dash_{}", i))) {
            AddAttackAction(std::make_shared<pellorin::DashAction>(*this, i, *clip, rangeOf(*clip)));
        }
    }
    for (int i = 0; i < kMaxNumberedClips; ++i) {
        if (const Clip* clip = FindClip(fmt::format("Melee_{}", i))) {
            AddAttackAction(std::make_shared<Melee>(*this, i, *clip, rangeOf(*clip)));
        }
    }
    if (AllActions.size() > others) {
        std::vector<Collider*> hitBoxes;
        Animator->Owner().CollectBelow(hitBoxes, true);
        for (Collider* hitBox : hitBoxes) {
            // A hit box that is active from the start is skipped, since no clip has to switch it
            // on.
            if (!hitBox->Owner().ActiveSelf()) {
                hitBox->Owner().Add<OnEnableToCallbackCollider>().monster = *this;
                hitBox->Owner().Add<OnEnableToDashAttack>().monster = *this;
            }
        }
    }
    for (int i = 0; i < kMaxNumberedClips; ++i) {
        if (const Clip* clip = FindClip(fmt::format("Shoot_{}", i))) {
            AddAttackAction(std::make_shared<Shoot2>(*this, i, *clip));
        }
    }
}

std::vector<std::shared_ptr<CustomeAction2>> Monster::InitializeActions(
    const std::vector<std::shared_ptr<ActionData2>>& records) {
    std::vector<std::shared_ptr<CustomeAction2>> actions;
    // If one record is marked `Solo`, the others in the same list are dropped: of three records
    // with one mark, one action remains. Each list is judged by itself, so a mark in the usual
    // actions doesn't affect those of a transformation.
    const bool solo = std::ranges::any_of(records, [](const auto& record) { return record->Solo; });
    for (const auto& record : records) {
        if (record->Solo == solo) {
            actions.push_back(record->GetRuntimeActions(*this));
            AddAttackAction(actions.back());
        }
    }
    _customActions2 = actions;
    return actions;
}

void Monster::AddAttackAction(std::shared_ptr<Action> action) {
    // The action gets its owner and is initialized before the council can see it.
    action->Owner = *this;
    action->Init(*this);
    // An action with a weight of 3 is entered three times. With a weight of 0 it never enters the
    // council here, but it still belongs to `AllActions`.
    for (int i = 0; i < action->Weight; ++i) {
        ActionCouncil3::GetCouncil(_isHeroFaction).Add(action);
    }
    AllActions.push_back(std::move(action));
}

void Monster::MakeMind() {
    TurnAround.monster = *this;
    TurnAround.AnimationClip = Asset.TurnAround;
    MonsterFormationUnit.Monster = *this;
    // A part "[Backward]" in the template overrides the position given in the data.
    MonsterFormationUnit.FormationPosition =
        FindInPrefab("[Backward]") ? FormationPositon::Backward : MonsterData.FormationPositon;
    MovingMethod_Dep older = MonsterData.MoviingMethodDep;
    // A part "[Fly]" switches gravity off, replacing the value from `MakeBody`. It also selects
    // the flying method, but only if the data has no `MovingMethodData`, which takes precedence
    // below.
    if (FindInPrefab("[Fly]")) {
        older = MovingMethod_Dep::Fly;
        SetGravityScale(0);
    }
    if (MonsterData.MovingMethodData) {
        MovingMethod2 = MonsterData.MovingMethodData->CreateMovingMethod();
        MovingMethod2->Begin(*this);
    } else if (older == MovingMethod_Dep::GroundMover) {
        MovingMethod2 = GroundMoverData(MonsterData.MovingSpeed).CreateMovingMethod();
    } else if (older == MovingMethod_Dep::Fly) {
        MovingMethod2 = OlderFly().CreateMovingMethod();
    }

    // The usual actions come first in `AllActions`, then those of the transformations, the
    // numbered clips, the spawns and the custom actions.
    InitializeActions(MonsterData.Actions);
    for (const auto& state : MonsterData.Transformer) {
        auto actions = InitializeActions(state->Actions);
        _transformStates.push_back(
            std::make_shared<MonsterTransformState>(*this, *state, std::move(actions)));
    }
    MakeNumberedActions();
    for (const SpawnerAction& spawn : MonsterData.Spawns) {
        _spawns.push_back(std::make_shared<Spawn>(*this, *spawn.Minion, spawn.Max));
        AddAttackAction(_spawns.back());
    }
    int index = 0;
    for (const auto& action : MonsterData.CustomActions) {
        std::shared_ptr<CustomeAction> own = action->Copy();
        // The index is the action's place in the data's list, beginning with 0, and not its place
        // in `AllActions`.
        own->Index = index++;
        AddAttackAction(own);
    }
}

// Makes the sections of the fight. In the first section, hits cause full damage. The second one is a spell
// card, in which they cause a tenth of it. Then this repeats. `sections` is in reverse order: it begins with
// the last section of the fight.
void Monster::MakeHealthSections() {
    std::vector<HealthSection> sections;
    for (const HealthSectionData& part : MonsterData.Sections) {
        sections.push_back(
            {.HealthOriginal = static_cast<float>(part.Health), .MinDuration = part.MinDuration});
    }
    // A monster without sections in its data gets a single one, which takes full damage.
    if (sections.empty()) {
        sections.push_back({.HealthOriginal = MonsterData2::kUsualHealth});
    }
    float scale = 1;
    // Walks from the back, where the first section of the fight is. If the list holds third,
    // second and first, the first gets 1, the second 0.1 and the third 1. The exact comparison
    // works because the scale is only ever set to these two constants.
    for (auto section = sections.rbegin(); section != sections.rend(); ++section) {
        section->DamageScaler = scale;
        scale = scale == 1 ? 0.1f : 1;
    }
    SpellSteps3 = std::make_shared<pellorin::SpellSteps3>(*this, std::move(sections));
    if (MonsterData.SpellCards) {
        SpellCards = MonsterData.SpellCards();
        SpellCardFx::Load(MonsterData.SpellCardBackgroundFx);
    }
}

void Monster::MakeSpikes() {
    for (const Spike& spike : MonsterData.Spikes) {
        Object* part = FindPart(spike.Path);
        // A missing spike costs the monster only that spike. A missing dodge sensor, in contrast,
        // makes the whole construction fail.
        if (!part) {
            LogError(Asset.ID + ": there is no spike " + spike.Path);
            continue;
        }
        Collider* shape = part->Get<Collider>();
        Collider& touches = shape ? *shape : part->Add<CircleCollider>();
        auto& attacker =
            quastel::Offensive::Create(touches, _isHeroFaction, static_cast<float>(spike.AttackData->Damage));
        attacker.Monster = *this;
        attacker.Apply(spike.AttackData);
        spike.AttackData->Initialize(*Asset.Prefab, _isHeroFaction);
        attacker.AddHitCallbackDistincly(std::make_shared<ExplodeHandForMonster>(*this));
        // The spike is kept in two lists: `Offensives` lets `SetIsHeroFaction` redirect its hits,
        // and `_spikes` holds its collider for the time when the monster is stunned.
        Offensives.emplace_back(attacker);
        _spikes.emplace_back(touches);
    }
}

void Monster::MakeDodgeSensor() {
    if (!MonsterData.DodgeSencor) {
        return;
    }
    Object* part = FindPart(MonsterData.DodgeSencor->Path);
    Collider* shape = part ? part->Get<Collider>() : nullptr;
    if (!shape) {
        // The path is the whole message, and the constructor logs it together with the monster's
        // key.
        throw std::invalid_argument(MonsterData.DodgeSencor->Path);
    }
    DodgeSensor = quastel::Defensive::Append(*shape, _isHeroFaction, *shape);
    DodgeSensor->AddModuleDistinctly(std::make_shared<MonsterDodge>(*this));
    // A hit on the sensor is only a hint to dodge, so it shows no number.
    DodgeSensor->ShowingNumber = false;
    DodgeSensor->Monster = *this;
}

// --- Removal ---

void Monster::TakeAway() {
    // The actions refer to this monster through `Owner`, so they have to leave the councils before
    // it is gone.
    ActionCouncil3::Remove(AllActions);
    MonsterList::Instance().Remove_(*this);
    std::erase(monsters, Ref<Monster>(*this));
    for (const Ref<Object>& object : _loose) {
        host::Destroy(object.Get());
    }
    _loose.clear();
    SpellSteps3 = nullptr;
    host::Destroy(Root.Get());
    // From now on `IsValid` returns false, and the position functions that check `Root` do nothing
    // or return zero.
    Root = nullptr;
}

// --- Position and motion ---

Vec2 Monster::WorldPosition() const {
    return Root ? Root->Position().XY() : Vec2{};
}

void Monster::SetWorldPosition(Vec2 position) {
    if (Root) {
        Root->SetPosition({position.x, position.y, 0});
    }
}

Vec2 Monster::Velocity() const {
    // With a body, the physics decides: gravity and collisions may have changed the speed since
    // `SetVelocity`. Without one, the last value that was set is returned.
    return rigid2D ? rigid2D->Velocity() : _velocity;
}

void Monster::SetVelocity(Vec2 velocity) {
    _velocity = velocity;
    if (rigid2D) {
        rigid2D->SetVelocity(velocity);
    }
}

void Monster::SetGravityScale(float scale) {
    if (rigid2D) {
        rigid2D->GravityScale = scale;
    }
}

void Monster::SetCollideWithSolid(bool collide) {
    if (MovingCollider) {
        // This switches the whole collider off, so the monster then falls through the ground
        // unless its gravity is 0 or something else holds it.
        MovingCollider->SetEnabled(collide);
    }
}

void Monster::SetStatic(bool isStatic) {
    // Needs a body: unlike the functions above, this one and `SetSizeScalar` don't check for null.
    rigid2D->Kind = isStatic ? BodyKind::Kinematic : BodyKind::Dynamic;
}

void Monster::SetSizeScalar(float scale) {
    Root->SetLocalScale({scale, scale, scale});
}

void Monster::ResetMovingColliderLayer() {
    if (MovingCollider) {
        MovingCollider->Owner().Layer = FallingLayer;
    }
}

// --- Values of the monster's kind ---

float Monster::MovingSpeed() const {
    return MonsterData.MovingSpeed;
}
bool Monster::CanBeStick() const {
    return MonsterData.CanBeStick;
}
int Monster::StunImmunityDuration() const {
    return MonsterData.StunImmunityDuration;
}
bool Monster::IsMeat() const {
    return MonsterData.IsMeat;
}
bool Monster::WillConsumeBullets() const {
    return MonsterData.WillConsumeBullets;
}

// --- Sides ---

void Monster::WatchPart(Object& part, std::shared_ptr<MonsterAnimationOnEnableCallback> callback,
                        const Clip* clip) {
    // Each call adds a relay of its own, so several clips can watch the same part without
    // replacing each other's callback.
    auto& relay = part.Add<MonsterPlayCallbackMono>();
    relay.Callback = std::move(callback);
    relay.Shows = clip;
}

void Monster::DrawBehindOthers(bool others) {
    const Object* figure = FindPart(kFigure);
    if (auto* row = figure ? figure->Get<BehindHero>() : nullptr) {
        row->SetEnabled(others);
    }
}

void Monster::SetIsHeroFaction(bool isHero) {
    // The actions change councils only if the side really changes. The looks, the defender and the
    // attacks are set again in any case.
    if (std::exchange(_isHeroFaction, isHero) != isHero) {  // true if the side changes
        ActionCouncil3::Remove(AllActions);
        ActionCouncil3::GetCouncil(isHero).Add(AllActions);
    }
    UpdateLooksOfSide(*this);
    if (Defensive) {
        Defensive->SetFaction(isHero);
    }
    for (const Ref<quastel::Offensive>& attacker : Offensives) {
        // An attacker's object may be gone already, and not each attacker has a trigger; both
        // cases are skipped. For a friend of the hero, `ToHero` becomes false and `ToMonster`
        // true.
        if (quastel::TriggerAttack_2* trigger = attacker ? attacker->TriggerAttack() : nullptr) {
            trigger->ToHero = !isHero;
            trigger->ToMonster = isHero;
        }
    }
}

}  // namespace pellorin
