/*
 * Plays attacks that dishes add to the hero's weapons, and counts hits that lead to bonuses. A
 * SwordArt checks in each frame whether its moment has come and the dish's conditions are met, and
 * then `Play` starts the clip and updates the hero's state. DevilMayCry and SwordMastHitCallback
 * react to hits instead: the first counts attacks marked as sword arts, and the second counts
 * different sword attacks. PerformWhirlwind runs on the dish's stacks and lasts a little longer
 * than they do. `RisesLeft` and the whirlwind's `Playable` are static, so they are shared beyond a
 * single object.
 */
#include "cuisine/sword_arts.h"

#include "cuisine/cuisine_data.h"
#include "cuisine/event_conditions.h"
#include "cuisine/poisons.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"

namespace pellorin {
namespace {

// seconds for which the hero still counts as dashing after a dash slash
constexpr float kDashingSeconds = 0.5f;

// Priority of a sword art's clip among the hero's clips, on the ground and in the air.
struct Ranks {
    AnimationPriority Ground, Air;
};
// `Play` uses the number of the `Kind` as the index, so the order here must be the same as in the
// enum. A new kind needs a row in the same place.
constexpr Ranks kRanks[] = {
    {AnimationPriority::GroundJumperSlash, AnimationPriority::JumperSlash},
    {AnimationPriority::FallingSlash, AnimationPriority::FallingSlash},
    {AnimationPriority::EnSuiZan, AnimationPriority::EnSuiZan},
    {AnimationPriority::GroundDashSkill, AnimationPriority::AirDashSkill},
    {AnimationPriority::GroundDashSkill, AnimationPriority::AirDashSkill},
    {AnimationPriority::GroundDashSkill, AnimationPriority::AirDashSkill},
    {AnimationPriority::GroundDashSkill, AnimationPriority::AirDashSkill},
    {AnimationPriority::GroundDashSkill, AnimationPriority::AirDashSkill},
    {AnimationPriority::AxeThrow, AnimationPriority::AxeThrow},
};
// while the hero hangs in the air, his velocity is multiplied by this in each frame
constexpr float kHangSpeedFactor = 0.9f;
// The sound of a swing, for sword arts that have no sound of their own.
constexpr std::string_view kSwing = "event:/HeroSwordArt/Combo_2";

std::shared_ptr<pellorin::AttackData2> Slash(float damage, float share, float hitCooldown) {
    auto slash = std::make_shared<pellorin::AttackData2>();
    slash->Damage = RangeScalar::OfMainWeapon(damage, share);
    slash->HitCooldown = hitCooldown;
    slash->IsSword = slash->IsMelee = true;
    slash->CanAttackBullet = false;
    return slash;
}

}  // namespace

// The debuff isn't complete yet after this, because it needs the dish and its asset. `Equip`
// passes them on.
SwordArt::SwordArt(Kind kind, float damage, float share, float hitCooldown, std::string sfx)
    : TriggerAttack(Slash(damage, share, hitCooldown)), _kind(kind), _sfx(std::move(sfx)) {
    // In the sword art `Turning` the enemies are hit by water, not by the sword.
    AttackData2->IsSword = kind != Kind::Turning;
    AttackData2->HitStuck = kind == Kind::Rising || kind == Kind::Falling;
    if (kind == Kind::Rising) {
        auto fire = std::make_shared<Burn>();
        fire->FxActivePath = "FxHitFire";
        fire->AttackData().Sfx = "event:/Hit/Burn";
        AttackData2->DeBuff = fire;
    }
}

// The base class goes first, so that the loop also sees the attacks that it puts into the dish's
// list. DevilMayCry counts only attacks with the `IsSwordArt` mark that is set here.
void SwordArt::Equip(CuisineData& dish) {
    TriggerAttack::Equip(dish);
    for (const Ref<quastel::Offensive>& attack : dish.Offensives) {
        if (attack) {
            attack->IsSwordArt = !_sfx.empty();  // `_sfx` is empty for other weapons than swords
        }
    }
    // A Poison prepares itself with the dish. Other debuffs are given the dish and the asset
    // directly.
    if (auto* fire = dynamic_cast<Poison*>(AttackData2->DeBuff.get())) {
        fire->Equip(dish);
    } else if (AttackData2->DeBuff) {
        AttackData2->DeBuff->Cuisine = &dish;
        AttackData2->DeBuff->SetPrefabRoot(*dish.GetAsset());
    }
    const auto clips = dish.GetClips();
    // A dish without clips is allowed: `Update` then never calls `Play`.
    _clip = clips.empty() ? nullptr : clips.front();
}

void SwordArt::Update(float dt, CuisineData& dish) {
    TriggerAttack::Update(dt, dish);
    quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    if (!hero || !hero->HeroAnimationGraph || !quastel::HeroManager::CanControlled()) {
        return;
    }
    const float rise = hero->Velocity().y;
    // `_falling` still has the value from the last frame here, because it is only renewed further
    // down. A hero who has just jumped off can still count as grounded, and the check of his speed
    // and of the clip keeps him from getting his rise back too early.
    const bool lands = hero->IsGrounded() && rise >= 0 && _falling && !_play.IsPlaying();
    if (lands || hero->IsWallClimbing || hero->InWater()) {
        RisesLeft = 1;
    }
    if (_clip && !hero->IsDead() && !_play.IsPlaying() && IsMoment(*hero) && dish.IsConditionOkay()) {
        Play(*hero);
    }
    _falling = rise <= 0;
    if (_kind == Kind::Hanging && _play.IsPlaying()) {
        // Slows the hero down gradually instead of stopping him at once. After ten frames about 35
        // percent of his speed is left.
        hero->SetVelocity(hero->Velocity() * kHangSpeedFactor);
    }
}

// Tells only whether the hero's movement and input suit the sword art. `Update` checks the dish's
// own conditions separately.
bool SwordArt::IsMoment(quastel::HeroManager& hero) const {
    switch (_kind) {
        case Kind::Rising:
            // `RisesLeft` limits the hero to one rise until he lands, climbs a wall or is in
            // water. DevilMayCry can also give it back.
            return RisesLeft >= 1 && !hero.HeroAnimationGraph->SwordArt.IsPlaying();
        case Kind::Falling:
            return !hero.IsGrounded();
        case Kind::Turning:
            return !hero.IsGrounded() && quastel::keys::Up(quastel::InputName::MainAttack) &&
                   !hero.HeroAnimationGraph->QuickFall.IsPlaying() &&
                   !hero.HeroAnimationGraph->SwordArt.IsPlaying();
        case Kind::Dashing:
        case Kind::Flashing:
            // The bonus time counts like a dash. `Play` sets it to 0, so it is good for one slash.
            return hero.IsDashing() || hero.SwordDashBonusCounter > 0;
        case Kind::Kicking:
        case Kind::Lunging:
            return hero.IsDashing();
        case Kind::Standing:
        // These kinds have no moment of their own, so the dish's conditions alone decide.
        case Kind::Hanging:
            return true;
    }
    return false;
}

void SwordArt::Play(quastel::HeroManager& hero) {
    HeroAnimationGraph& graph = *hero.HeroAnimationGraph;
    const Ranks& ranks = kRanks[static_cast<int>(_kind)];
    // Flashing plays on a layer of its own and has no clip to follow it, so it doesn't replace the
    // clip on layer 0. The others go on to the falling clip.
    const bool isBeside = _kind == Kind::Flashing;
    const int layer = isBeside ? static_cast<int>(quastel::AnimationLayer::SubStrong) : 0;
    // The graph can refuse the clip. Then nothing else may happen: no sound, no lost rise and no
    // change to the dash.
    if (!graph.TryPlayOnce(_clip, isBeside ? nullptr : graph.HeroAnimations.Fall, layer,
                           hero.IsGrounded() ? ranks.Ground : ranks.Air, _play)) {
        return;
    }
    const WeaponData2Base* weapon = UserStatus::Current().MainWeapon();
    if (_usesWeaponHitSound && weapon && !weapon->SfxHitForSwordArt.empty()) {
        AttackData2->Sfx = weapon->SfxHitForSwordArt;
    }
    SoundInstance sound = CreateSound(_sfx.empty() ? kSwing : _sfx);
    sound.Attach(hero.Owner());
    sound.Start();
    sound.Release();
    graph.BindSfx(sound, _clip, layer);
    if (_kind == Kind::Rising) {
        // While this plays, `IsMoment` refuses Rising and Turning.
        graph.SwordArt = _play;
        --RisesLeft;
    } else if (_kind == Kind::Lunging || _kind == Kind::Kicking) {
        SpearThrustData::Instance->Played();
    }
    if (_kind == Kind::Kicking) {
        hero.AfterImagePlay();
    }
    if (_kind == Kind::Dashing || isBeside) {
        DashSlash = _play;
        hero.SwordDashingCounter = kDashingSeconds;
        hero.SwordDashBonusCounter = 0;
    } else if (_kind == Kind::Rising || _kind == Kind::Falling) {
        hero.StopDash();
    }
}

void DashDuringEnabled::OnEnable() {
    constexpr float kMaxDashTime = 10;  // seconds; a limit in case the clip never ends the dash
    quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    if (!hero) {
        return;
    }
    // The left key wins over the right one, and without a key the hero dashes the way he faces. If
    // he faces left and only the right key is pressed, he dashes to the right.
    const bool left = quastel::keys::Press(quastel::InputName::Left);
    const bool right = quastel::keys::Press(quastel::InputName::Right) || hero->FacesRight();
    hero->Dash({left || !right ? -Speed : Speed, 0}, kMaxDashTime);
}

// This is the usual end of the dash, long before the time limit in `OnEnable`.
void DashDuringEnabled::OnDisable() {
    if (quastel::HeroManager* hero = quastel::HeroManager::Instance.Get()) {
        hero->StopDash();
    }
}

// --- DevilMayCry ---

void DevilMayCry::Equip(CuisineData& dish) {
    _dish = &dish;
    // If the parts from an earlier meal still exist, they are used again. The first collider
    // stands for all of them.
    if (!_colliders.empty() && _colliders.front()) {
        return;
    }
    std::vector<Collider*> colliders;
    std::vector<Sprite*> sprites;
    for (const EquippingAsset& part : dish.EquippingAssets) {
        part.Copy->CollectBelow(colliders, true);
        part.Copy->CollectBelow(sprites, true);
    }
    _colliders.assign(colliders.begin(), colliders.end());
    _sprites.assign(sprites.begin(), sprites.end());
    _fxActive = Fx::TryCreate(dish.GetAsset()->Find("Active"), 5);
}

void DevilMayCry::Update(float dt, CuisineData&) {
    _addingDamageCounter -= dt;
    const auto enable = [this](const auto& parts) {
        for (const auto& part : parts) {
            if (part) {
                // The extra parts can hit and be seen only while the bonus time runs. Each part is
                // checked, because it may be gone by now.
                part->SetEnabled(_addingDamageCounter > 0);
            }
        }
    };
    enable(_colliders);
    enable(_sprites);
}

void DevilMayCry::Callback(const quastel::AttackFormulaBelt& belt) {
    constexpr int kBonusHit = 4, kHitsPerCycle = 8;
    constexpr float kSeconds = 2.5f;
    quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    // The dish's own attack doesn't count, or the bonus would feed itself. One attack that hits
    // several enemies in a row counts once, because `_last` remembers it.
    if (!hero || !_dish || !_dish->IsEquipt() || !belt.offensive || !belt.offensive->IsSwordArt ||
        belt.offensive->Cuisine == _dish || belt.offensive == _last) {
        return;
    }
    _last = belt.offensive;
    _count = (_count + 1) % kHitsPerCycle;
    // The bonus comes in the middle of the cycle. `_count` runs from 0 to 7 and then starts again,
    // so there are always eight counted attacks between two bonuses.
    if (_count == kBonusHit) {
        _addingDamageCounter = kSeconds;
        SwordArt::RisesLeft = 1;
        hero->RefillDashingCount();
        if (_fxActive) {
            _fxActive->Launch(hero->WorldPosition());
        }
    }
}

// --- The whirlwind ---

PerformWhirlwind::PerformWhirlwind() : TriggerAttack(std::make_shared<pellorin::AttackData2>()) {
    AttackData2->Damage = RangeScalar::OfMainWeapon(0, 0);
    ShareIndex = 1;
    AttackData2->HitCooldown = 0.1f;
    AttackData2->HitStuck = AttackData2->IsAxe = AttackData2->IsMelee = true;
    AttackData2->Fx = std::make_shared<Fx>();
    // The path is relative to the dish's asset, so the effect can only be installed in `Equip`.
    AttackData2->Fx->Path = std::make_shared<RelativeToPrefab>("HitFx_Slash");
}

void PerformWhirlwind::Equip(CuisineData& dish) {
    TriggerAttack::Equip(dish);
    // Attacks in the dish's own list don't add stacks. So this attack is moved out of the list.
    if (_last) {
        std::erase(dish.Offensives, _last);
        // Outside of the dish's list the attack must be told by hand to which dish it belongs.
        _last->Cuisine = &dish;
        UserStatus::Current().AppendEffect(*_last);
    }
    AttackData2->Fx->Install(*dish.GetAsset(), true);
    // Lets the static method `Stop` reach this object.
    Instance = this;
    _dish = &dish;
    const auto clips = dish.GetClips();
    _clip = clips.empty() ? nullptr : clips.front();
}

void PerformWhirlwind::Update(float dt, CuisineData& dish) {
    // seconds for which the hero still whirls after `Stacks` has fallen below `MaxStacks`
    constexpr float kSeconds = 1;
    TriggerAttack::Update(dt, dish);
    quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    if (!hero || !hero->HeroAnimationGraph || !_clip || hero->IsDead()) {
        return;
    }
    HeroAnimationGraph& graph = *hero->HeroAnimationGraph;
    // With enough stacks and two axes, the time is set back to a full second in each frame. It
    // only runs down once one of the two is missing.
    if (static_cast<float>(dish.Stacks) >= dish.MaxStacks && UserStatus::Current().IsDoubleAxes()) {
        // Starts the clip only if it isn't active yet, so it doesn't begin anew in each frame. If
        // a more important clip prevents it, the next frame tries again.
        if (!graph.IsActive(_clip, 0) && graph.TryReplace(0, _clip, AnimationPriority::Whirlwind, Playable)) {
            // Clears what was waiting on layer 0, so that no queued clip follows the whirlwind.
            graph.Queue.Clear(0);
            graph.Replace(static_cast<int>(quastel::AnimationLayer::SubMelee), nullptr);
            HeroAnimationGraph::AbortAttack = HeroAnimationGraph::Attack = Playable;
        }
        _durationCounter = kSeconds;
        if (CuisineData2List_c2::AxeThrow.IsEquipt() && quastel::keys::Press(quastel::InputName::Down)) {
            // Takes away the vertical speed in each frame, so the hero keeps his height while he
            // whirls and can still move sideways.
            hero->SetVelocity({hero->Velocity().x, 0});
        }
    }
    _durationCounter -= dt;
    if (_durationCounter <= 0 && Playable.IsPlaying()) {
        StandStill(*hero);
        // Without this, the stacks that are left would shorten the way to the next whirlwind.
        dish.Stacks = 0;
    }
}

// If the hero spits the dish out while he whirls, this stops him. Otherwise he would never stop.
void PerformWhirlwind::Unequip(CuisineData& dish) {
    quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    // `Unequip` can also run while the dish stays in the stomach, for example when a new dish is
    // eaten. Then the whirlwind goes on.
    if (hero && hero->HeroAnimationGraph && !dish.IsEquipt() && Playable.IsPlaying()) {
        StandStill(*hero);
    }
}

void PerformWhirlwind::StandStill(quastel::HeroManager& hero) {
    HeroAnimationGraph& graph = *hero.HeroAnimationGraph;
    Playable.Pause();
    // Idle gets the lowest priority, so that the hero's next clip can replace it.
    graph.AnimationGraphBase::Replace(0, graph.HeroAnimations.Idle, AnimationPriority::Base);
}

// Does nothing before the dish was eaten for the first time. Unlike `StandStill`, this starts no
// idle clip, so the caller decides what the hero does next.
void PerformWhirlwind::Stop() {
    if (Instance) {
        Instance->_dish->Stacks = 0;
        Instance->_durationCounter = 0;
        Playable.Pause();
    }
}

// --- The extra slash ---

SwordMastHitCallback::SwordMastHitCallback() : _attackData(std::make_shared<AttackData2>()) {
    _attackData->IsSword = _attackData->IsMelee = true;
}

void SwordMastHitCallback::Equip(CuisineData& dish) {
    Object* part = dish.FindEquippingAsset("FxSlash");
    auto* shape = part ? part->GetBelow<Collider>(true) : nullptr;
    // Creates the slash once. A later call finds `_slash` and leaves it alone.
    if (shape && !_slash) {
        _slash = quastel::Offensive::Create(*shape, true, _attackData->Damage.AsInt());
        _slash->Apply(_attackData);
        _slash->IsSwordArt = true;
        dish.Add(*_slash);
    }
}

void SwordMastHitCallback::Hit(const quastel::AttackFormulaBelt& belt, CuisineData& dish) {
    // number of different attacks that must come before the one that starts the additional slash
    constexpr int kMinDifferentAttacks = 3;
    const quastel::Offensive* attacker = belt.offensive.Get();
    const AttackData2* attack = attacker ? attacker->AttackData2.get() : nullptr;
    // An attack that is already in the list doesn't count again, so a swing through five enemies
    // counts as one.
    if (!attack || !attack->IsSword || !attack->IsMelee || Contains(_offensives, belt.offensive)) {
        return;
    }
    // The attacks A, B and C fill the list, and D starts the slash. D is then the first entry of
    // the new list, so E and F follow, and G starts the next slash.
    if (CountOf(_offensives) >= kMinDifferentAttacks) {
        _offensives.clear();
        // Read at each slash, so a change of the dish's level takes effect at once.
        _attackData->Damage = dish.GetValueByLevel(0);
        quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
        if (const Clip* clip = RandomChooseNonAlloc(dish.GetClips()); clip && hero) {
            hero->HeroAnimationGraph->PlayOnce(static_cast<int>(quastel::AnimationLayer::ExtraArm), clip,
                                               nullptr);
        }
    }
    _offensives.push_back(belt.offensive);
}

}  // namespace pellorin
