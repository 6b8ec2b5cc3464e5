/*
 * Runs the special moves of bosses: a chain thrown at the hero, a row of bombs, dishes that give
 * new powers, and an aura that strengthens allies. The objects for these moves come from the
 * monster's prefab; the chain and the bombs wait at BattleArea::OuterSpace between uses, so that a
 * move can repeat without new copies. The dishes need two callbacks in order: ChangeCusine writes
 * its choice to Monster->ToEat, then Eat reads it and changes the monster. The flags that Eat sets
 * steer later choices, and also conditions such as FireBallAvailible.
 */
#include "monsters/boss_callbacks.h"

#include <algorithm>

#include "combat/defensive.h"
#include "combat/trigger_attack.h"
#include "cuisine/debuff.h"
#include "engine/asset_manager.h"
#include "framework/collections.h"
#include "host/scene/scene.h"
#include "monsters/defensive_modules.h"
#include "monsters/monster_list.h"
#include "monsters/targets.h"
#include "scene/battle_area.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

// For parts that a move can't do without: a missing one throws with its path, instead of giving a
// null pointer that fails later.
Object& PartOf(const Object& template_, std::string_view path) {
    if (Object* part = template_.Find(path)) {
        return *part;
    }
    throw std::invalid_argument(std::string(path));
}

}  // namespace

// --- The chain ---

struct LaunchPullingChain::Chain : quastel::IHitCallback2 {
    RopeSimple Rope;
    Ref<Object> Head;  // the end of the chain, which has the hit box
    Ref<Particles> Break;
    // Empty while the chain flies. Callback fills it at a hit, and this switches Update from
    // flying to following the victim.
    Ref<quastel::Defensive> HitTarget;
    Vec2 Velocity;
    // True from the throw until Break. While it is false, Update and Break do nothing, although
    // the objects still exist.
    bool Active = false;

    Chain(const LaunchPullingChain& data, Object& prefab, bool isHero)
        : Rope(PartOf(prefab, data.ChaineNode)) {
        Head = host::Copy(PartOf(prefab, data.Chainhead));
        Head->SetActive(true);
        if (const Object* particles = prefab.Find(data.ChainBreakFx)) {
            Break = *host::Copy(*particles).Get<Particles>();
            Break->Owner().SetActive(true);
        }
        auto attack = std::make_shared<AttackData2>(10);
        attack->ControlDuration = 1;
        Collider* shape = Head->Get<Collider>();
        // A head without a collider gets a circle, so that the attack has a shape in either case.
        auto& attacker = quastel::Offensive::Create(shape ? *shape : Head->Add<CircleCollider>(), isHero, 10);
        attacker.Apply(attack);
    }
    // The head and the particles are copies made by the constructor, so they must be destroyed
    // here. The particles are optional.
    ~Chain() override {
        Rope.Destroy();
        host::Destroy(Head.Get());
        if (Break) {
            host::Destroy(&Break->Owner());
        }
    }
    void Callback(const quastel::AttackFormulaBelt& belt) override { HitTarget = belt.defensive; }
};

void LaunchPullingChain::OnEnable() {
    // The chain is built at the first throw and then reused. It is built again only if its head no
    // longer exists.
    if (!_chain || !_chain->Head) {
        _chain = std::make_shared<Chain>(*this, *Monster->Asset.Prefab, Monster->isHeroFaction());
        auto& attacker = *_chain->Head->Get<quastel::Offensive>();
        attacker.Monster = Monster;
        attacker.AddHitCallbackDistincly(_chain);
    }
    const Vec2 hand = Transform->Position().XY();
    // The direction is fixed at the throw, so the hero can step aside. Normalizing makes the speed
    // independent of the distance: with the hero at (3, 4) from the hand and a Speed of 10, the
    // velocity is (6, 8).
    _chain->Velocity = (HeroPlace() - hand).Normalized() * static_cast<float>(Speed);
    _chain->Rope.Head = hand;
    // Forgets the victim of the previous throw. Otherwise Update would jump to that victim at once
    // instead of flying.
    _chain->HitTarget = nullptr;
    _chain->Active = true;
}

void LaunchPullingChain::Update(float dt) {
    if (!_chain || !_chain->Active) {
        return;
    }
    RopeSimple& rope = _chain->Rope;
    if (_chain->HitTarget) {
        // After a hit, the end of the chain stays on the victim, wherever it moves, and the chain
        // breaks when the stun is over.
        rope.Head = _chain->HitTarget->WolrdPosition();
        if (_chain->HitTarget->StunDuration <= 0) {
            Break();
            return;
        }
    } else {
        const Vec2 next = rope.Head + _chain->Velocity * dt;
        // A head that would enter the ground stays at its last free point, and the chain remains
        // there until the move ends or something is hit.
        rope.Head = IsInGround(next) ? rope.Head : next;
    }
    rope.Tail = Transform->Position().XY();
    // One link per radius of length, minus one: a length of 3 with a radius of 0.25 gives 11
    // links. A very short chain would give -1, which the clamp raises to 0.
    const int links = static_cast<int>((rope.Head - rope.Tail).Length() / rope.Radius()) - 1;
    rope.NodesCount = std::clamp(links, 0, RopeSimple::kMostNodes);
    rope.Update();
    // The hit box is a separate object, so it has to be moved along with the rope's head.
    _chain->Head->SetPosition({rope.Head.x, rope.Head.y, 0});
}

// Pulls the victim to the monster until the victim's stun ends. If the victim isn't stunned, the chain only
// breaks, because otherwise the victim would never become free.
void LaunchPullingChain::OnDisable() {
    if (_chain && _chain->Active && _chain->HitTarget && _chain->HitTarget->StunDuration > 0) {
        _chain->HitTarget->PullingTo = Monster->Root;
        _chain->HitTarget->PullingForce = 5;
    }
    // Must follow the pull, because Break clears HitTarget.
    Break();
}

void LaunchPullingChain::Break() {
    // The exchange makes a second call harmless: if the stun ends during the move, Update breaks
    // the chain, and the later call from OnDisable emits no more particles.
    if (!_chain || !std::exchange(_chain->Active, false)) {
        return;
    }
    for (int i = 0; _chain->Break && i < _chain->Rope.Nodes(); ++i) {
        const Vec2 link = _chain->Rope.GetNodePosition(i);
        _chain->Break->EmitAt({link.x, link.y, 0}, 1);
    }
    _chain->Rope.Hide();
    _chain->HitTarget = nullptr;
    if (_chain->Head) {
        // The head stays active, so it is moved out of the arena, where its hit box reaches
        // nobody.
        _chain->Head->SetPosition(BattleArea::OuterSpace());
    }
}

void LaunchPullingChain::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Callback, Path);
    needs.Add(BodyUse::Link, ChaineNode);
    needs.Add(BodyUse::Link, Chainhead, true);
    needs.Add(BodyUse::Particles, ChainBreakFx);
}

// --- The bombs ---

namespace {

// With the interval and spacing below, the last bomb comes about 0.6 seconds after the first and
// 2.4 units further on.
constexpr int kBombCount = 7;
// Time between two bombs in seconds, and distance between them in units.
constexpr float kBombInterval = 0.1f, kBombSpacing = 0.4f;
// Offset from a bomb's place, in units. If the point there is inside a wall, this bomb is left out.
constexpr Vec2 kFreeSpaceOffset{0, 0.1f};

// Plays the explosion of a bomb when the bomb's clip activates this object.
class _SummonFx : public Component {
public:
    std::shared_ptr<pellorin::Fx> Fx;

    void OnEnable() override {
        // Empty if the object is enabled while the component is being added, because the effect is
        // only assigned afterwards.
        if (Fx) {
            Fx->Launch(Owner().Position().XY());
        }
    }
};

}  // namespace

class RamboR::Bombs : public IMonsterUpdater {
public:
    explicit Bombs(const pellorin::Monster& monster) : _locator(host::Find("Locator")) {
        const Object& prefab = *monster.Asset.Prefab;
        const bool isHero = monster.isHeroFaction();
        // All bombs share this one explosion and one fire attack; only the figures are copied for
        // each bomb.
        auto explosion = std::make_shared<pellorin::Fx>(PartOf(prefab, "Explode"), pellorin::Fx::kUsualCount,
                                                        isHero, false, true);
        explosion->AttackData = std::make_shared<AttackData2>(8);
        auto fire = std::make_shared<AttackData2>(4);
        for (Bomb& bomb : _bombs) {
            bomb.Root = host::Copy(PartOf(prefab, "RamboR"));
            // Moved away before it is activated, so that the copy doesn't appear at the template's
            // place.
            bomb.Root->SetPosition(BattleArea::OuterSpace());
            bomb.Root->SetActive(true);
            bomb.Fire = PartOf(*bomb.Root, "OnFireCollider");
            auto& attacker = quastel::Offensive::Create(*bomb.Fire->Get<Collider>(), isHero, 11);
            attacker.Apply(fire);
            PartOf(*bomb.Root, "[Explode]").Add<_SummonFx>().Fx = explosion;
            bomb.Clip = GetFx(*bomb.Root);
        }
    }
    ~Bombs() override {
        for (const Bomb& bomb : _bombs) {
            host::Destroy(bomb.Root.Get());
        }
    }

    // Begins a new row at the hero's x, leading away from the monster. With the monster at x = 2
    // and the hero at x = 5, the bombs are placed from 5 to 7.4. The height is that of the
    // locator, else of the ground below the hero, else of the hero himself.
    void Start(const pellorin::Monster& monster) {
        const Vec2 hero = HeroPlace();
        _next = {hero.x, _locator ? _locator->Position().y : GroundBelow(hero).value_or(hero).y};
        _toRight = hero.x > monster.WorldPosition().x ? 1.0f : -1.0f;
        _left = kBombCount;
        _counter = 0;
    }

    void Update(float dt) override {
        if (_counter > 0) {
            _counter -= dt;
        }
        if (_counter > 0 || _left < 1) {
            return;
        }
        const Bomb& bomb = _bombs[static_cast<size_t>(--_left)];
        // A bomb inside a wall still uses up its turn: time and place advance below, so the row
        // has a gap there and the other bombs keep their places.
        if (!IsInGround(_next + kFreeSpaceOffset)) {
            bomb.Root->SetPosition({_next.x, _next.y, 0});
            FxExtenstion::Play(bomb.Clip);
            bomb.Fire->SetActive(false);
        }
        // Adding instead of assigning carries over the time by which the frame was late: at -0.02
        // the next bomb comes after 0.08 seconds, so the average interval stays 0.1 while frames
        // are shorter than that.
        _counter += kBombInterval;
        _next.x += _toRight * kBombSpacing;
    }

private:
    struct Bomb {
        Ref<Object> Root, Fire;
        FxTriggers Clip;
    };
    std::array<Bomb, kBombCount> _bombs;
    Ref<Object> _locator;  // marks the height from which the bombs fall
    Vec2 _next;
    float _toRight = 1, _counter = 0;
    int _left = 0;
};

void RamboR::Initialize() {
    _bombs = std::make_shared<Bombs>(*Monster);
    // Both pointers must share one object: OnEnable starts the row through _bombs, while its
    // updates come through the monster.
    Monster->FirstUpdater = _bombs;
}

void RamboR::OnEnable() {
    _bombs->Start(*Monster);
}

void RamboR::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Callback, Path);
    needs.Add(BodyUse::Bomb, "RamboR", true);
    needs.Add(BodyUse::Effect, "Explode", true);
}

// --- Richter's dishes ---

namespace {

struct RichterDish {
    // A function rather than a picture, because the table is static, while the pictures are looked
    // up through AssetManager at the time of use.
    const Picture* (*Icon)();
    bool (*Has)(const Monster& monster);
    void (*Gain)(Monster& monster);
};

const RichterCuisine& Dishes() {
    return AssetManager::Instance->autoAsset.richterCusines;
}

// Ignores a missing part, so a power also works on a figure that has no picture for it.
void Show(Monster& monster, std::string_view path) {
    if (Object* part = monster.FindPart(path)) {
        part->SetActive(true);
    }
}

constexpr std::string_view kFlame = "Hand/Weapon/FireStaff/WeaponFX/FxCharge2",
                           kSharp = "Hand/Weapon/FireStaff/WeaponFX/SharpBuff", kShield = "Shield",
                           kShieldRound = "Shield/Sprite/DamagerReciever";
// The parts of Richter's figure that show his powers. All are hidden until he has eaten a dish.
constexpr std::string_view kPowers[] = {kSharp,          kShield,          kFlame,       "Mask/SniperBuff",
                                        "Mask/ToadBuff", "Mask/HappyBuff", "Mask/OXBuff"};

void GainDashingAttack(Monster& monster) {
    Show(monster, "Mask/OXBuff");
    Show(monster, "DashingAttack");
    // Without a collider there is no hit box, but the flag below is set all the same, so the dish
    // counts as eaten.
    if (Object* part = monster.FindPart("DashingAttack"); part && part->Get<Collider>()) {
        quastel::Offensive::Create(*part->Get<Collider>(), monster.isHeroFaction(), 10).Monster = monster;
    }
    monster.DashingAttack = true;
}

void GainFireBall(Monster& monster) {
    Show(monster, kFlame);
    Object* flame = monster.FindPart(kFlame);
    if (auto* particles = flame ? flame->Get<Particles>() : nullptr) {
        particles->Play();
    }
    monster.CanFireFireBall = true;
}

void GainShield(Monster& monster) {
    constexpr float kRadius = 0.35f;  // radius of the shield in units
    Show(monster, kShield);
    if (Object* shield = monster.FindPart(kShieldRound)) {
        auto& round = shield->GetOrAdd<CircleCollider>();
        round.Size = kRadius;
        round.IsTrigger = true;
        // This reference is also the sign that the dish has been eaten; there is no separate flag.
        monster.WaterShield = round;
    }
}

void GainToad(Monster& monster) {
    Show(monster, "Mask/ToadBuff");
    auto poison = std::make_shared<RichterToadBuff>();
    poison->Fx = std::make_shared<Fx>();
    poison->Fx->Path = std::make_shared<RelativeToPrefab>("ToadPoisonFx");
    poison->Fx->AttackData = std::make_shared<AttackData2>(5);
    // Installed before the module is added, so that the poison effect is ready when the module is
    // first used.
    poison->Fx->Install(*monster.Asset.Prefab, monster.isHeroFaction());
    monster.Defensive->AddModuleDistinctly(poison);
    monster.ToadBuff = true;
}

// The dishes that Richter can eat during the fight. Each has an icon, a test whether he has already eaten it,
// and its effect on him.
const RichterDish kDishes[] = {
    {[] { return Dishes().sharpnessBlade; }, [](const Monster& m) { return m.SharpnessBlade; },
     [](Monster& m) {
         Show(m, kSharp);
         m.SharpnessBlade = true;
     }},
    {[] { return Dishes().happyLeaf; }, [](const Monster& m) { return m.HappyLeaf; },
     [](Monster& m) {
         Show(m, "Mask/HappyBuff");
         m.HappyLeaf = true;
     }},
    {[] { return Dishes().toadBuff; }, [](const Monster& m) { return m.ToadBuff; }, GainToad},
    {[] { return CuisineData2List_c1::WaterShieldRecipe.Icon(); },
     [](const Monster& m) { return static_cast<bool>(m.WaterShield); }, GainShield},
    {[] { return CuisineData2List_c1::ExplodeHandRecipe.Icon(); },
     [](const Monster& m) { return m.CanFireFireBall; }, GainFireBall},
    {[] { return CuisineData2List_c1::DashingAttackRecipe.Icon(); },
     [](const Monster& m) { return m.DashingAttack; }, GainDashingAttack},
    // Richter only eats this dish if he can throw fireballs, because it makes him aim them.
    {[] { return CuisineData2List_c1::SniperModeRecipe.Icon(); },
     [](const Monster& m) { return m.SnipperBuff; },
     [](Monster& m) {
         Show(m, "Mask/SniperBuff");
         m.SnipperBuff = true;
     }},
};
// The sniper dish is found by its position, so it must remain the last entry of the table.
const RichterDish& kSniper = *std::prev(std::end(kDishes));

}  // namespace

// If this is true, Update has at least one candidate: when only the sniper dish is held back, it
// is because fireballs are missing, and then the fireball dish itself can be chosen.
bool ChangeCusine::CanExecute() {
    return std::ranges::any_of(kDishes, [this](const RichterDish& dish) { return !dish.Has(*Monster); });
}

void ChangeCusine::OnEnable() {
    Monster->DodgeCounter = 0;
    Monster->ToEat = nullptr;
    if (auto* shown = Transform->Get<Sprite>()) {
        shown->Image = nullptr;
    }
    // Chooses in the same frame if the icons are already loaded; otherwise the later updates try
    // again.
    Update(0);
}

void ChangeCusine::Update(float) {
    _icons.Update();
    // Once a dish is chosen, it stays until the next OnEnable, so that the picture shown is the
    // dish that Eat will use.
    if (Monster->ToEat || !_icons.IsLoaded()) {
        return;
    }
    std::vector<const Picture*> candidates;
    for (const RichterDish& dish : kDishes) {
        if (!dish.Has(*Monster) && (&dish != &kSniper || Monster->CanFireFireBall)) {
            candidates.push_back(dish.Icon());
        }
    }
    Monster->ToEat = RandomChooseNonAlloc(candidates);
    if (auto* shown = Transform->Get<Sprite>()) {
        shown->Image = Monster->ToEat;
    }
}

void Eat::Initialize() {
    for (std::string_view power : kPowers) {
        if (Object* part = Monster->FindPart(power)) {
            part->SetActive(false);
        }
    }
}

void Eat::OnEnable() {
    for (const RichterDish& dish : kDishes) {
        // The dish is recognized by its picture's address, so each dish needs a picture of its
        // own. The first test matters because an empty ToEat would match any dish whose icon is
        // null.
        if (Monster->ToEat && Monster->ToEat == dish.Icon()) {
            dish.Gain(*Monster);
        }
    }
}

void Eat::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Callback, Path);
    for (std::string_view power : kPowers) {
        needs.Add(BodyUse::Limb, power);
    }
    needs.Add(BodyUse::Sparks, kFlame);
    // Not among the powers that are hidden at the start, because its path lies below the shield,
    // which hides it too.
    needs.Add(BodyUse::Limb, kShieldRound);
    needs.Add(BodyUse::Spike, "DashingAttack", true);
    needs.Add(BodyUse::Effect, "ToadPoisonFx", true);
}

// --- The aura ---

void MonsterAura::Initialize() {
    // Seconds until the effect on an ally ends. `Refresh` renews the effect once per second while the ally is
    // near.
    constexpr float kBuffTime = 1;
    BeneficiaryFx->Install(*Monster->Asset.Prefab, Monster->isHeroFaction());
    for (const auto& module : DefensiveModule) {
        // One buff per module, shared by all allies. Refresh and OnDisable pass these same objects
        // to remove the effect again.
        auto buff = std::make_shared<DeBuff>();
        buff->DefensiveModule = module;
        buff->SetDuration(kBuffTime);
        buff->FxDuring = BeneficiaryFx;
        _buffs.push_back(buff);
    }
}

void MonsterAura::Update(float dt) {
    _counter -= dt;
    if (_counter < 0) {
        _counter = 1;
        Refresh();
    }
    // The beams follow both ends in each frame, although the allies in reach are only determined
    // once per second. One who walks away therefore keeps the beam until the next Refresh.
    for (const Link& link : _links) {
        if (link.Buffed && link.Ally) {
            link.Beam->Update(Monster->WorldPosition(), link.Ally->WorldPosition());
        }
    }
}

void MonsterAura::Refresh() {
    // Unmarks all links first, so that only allies who pass the tests below are marked again.
    HideBeams();
    const auto reach = static_cast<float>(Distance);
    for (const Ref<pellorin::Monster>& ally : MonsterList::Instance()) {
        if (!ally || ally == Monster || ally->IsDead() || ally->isHeroFaction() != Monster->isHeroFaction() ||
            (ally->WorldPosition() - Monster->WorldPosition()).LengthSquared() >= reach * reach) {
            continue;
        }
        for (const auto& buff : _buffs) {
            // Removed first, so that the buff begins anew with its full duration.
            ally->Defensive->RemoveDeBuff(*buff);
            ally->Defensive->AddDeBuff(buff);
        }
        // Links of allies out of reach stay in the list, so an ally who returns gets the old beam
        // back instead of another one.
        auto link = std::ranges::find(_links, ally, &Link::Ally);
        if (link == _links.end()) {
            _links.push_back({ally, std::make_shared<redev::Laser>(PartOf(*Monster->Asset.Prefab, LinkFx))});
        } else {
            link->Buffed = true;
        }
    }
}

void MonsterAura::HideBeams() {
    for (Link& link : _links) {
        link.Beam->Hide();
        link.Buffed = false;
    }
    // Comes after the loop, so that the beam of an ally who no longer exists is hidden before its
    // link is dropped.
    std::erase_if(_links, [](const Link& link) { return !link.Ally; });
}

void MonsterAura::OnDisable() {
    for (const Link& link : _links) {
        for (const auto& buff : _buffs) {
            if (link.Buffed && link.Ally) {
                link.Ally->Defensive->RemoveDeBuff(*buff);
            }
        }
    }
    // Must come last, because it clears the Buffed marks that the loop above needs to find the
    // allies.
    HideBeams();
}

void MonsterAura::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Callback, Path);
    needs.Add(BodyUse::Beam, LinkFx);
    // BeneficiaryFx must be set before this call, as it is dereferenced without a test, here and
    // in Initialize.
    needs.Add(*BeneficiaryFx);
}

}  // namespace pellorin
