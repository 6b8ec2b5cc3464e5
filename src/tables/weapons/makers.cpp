#include "tables/weapons/makers.h"

#include "cuisine/poisons.h"
#include "weapons/summoned_fx.h"

namespace pellorin {
namespace {

void FillBlows(WeaponData2Base& weapon, const Blows& blows) {
    const int count = static_cast<int>(blows.Damage.size());
    for (int i = 0; i < count; ++i) {
        auto record = Record(blows.Damage[i], blows.Kinds, blows.HitFx, blows.Cooldown);
        record->Sfx = blows.Sfx;
        if (count == 1 && blows.Clips.empty()) {
            weapon.AttackData_Any = record;
            return;
        }
        WeaponCombo& combo = weapon.Combos.emplace_back(record);
        if (!blows.Clips.empty()) {
            combo.animation = blows.Clips[i];
        }
    }
}

}  // namespace

void Fill(const WeaponRow& row) {
    WeaponData2Base& weapon = *row.Weapon;
    weapon.Name = row.Name;
    weapon.DescriptionTemplate = row.Description;
    weapon.DescribingValues = row.Values;
    weapon.WeaponSlot = row.Slot;
    weapon.IsSword = row.Kinds & kSword;
    weapon.IsAxe = row.Kinds & kAxe;
    weapon.IsDagger = row.Kinds & kDagger;
    weapon.IsSpear = row.Kinds & kSpear;
    weapon.IsStaff = row.Kinds & kStaff;
    weapon.IsScythe = row.Kinds & kScythe;
    weapon.IsChain = row.Kinds & kChain;
    weapon.AnimationLayer = row.Layer;
    weapon.ExpRequired = row.Exp;
    weapon.RequirdRecipe = row.Recipe;
    weapon.Ingredients3 = IngredientPairs3(row.Ingredients);
    weapon.AnimationClipName = row.Clip;
    FillBlows(weapon, row.Blows);
    for (const ClipSound& sound : row.Sounds) {
        const std::string event = sound.Event ? sound.Event : std::string(row.Key) + "/" + sound.Clip;
        weapon.SFXs[sound.Clip] = "event:/Weapon/" + event;
    }
}

std::shared_ptr<AttackData2> Record(int damage, int kinds, const char* hitFx, float cooldown) {
    auto record = std::make_shared<AttackData2>(damage);
    record->IsMelee = kinds & kMelee;
    record->IsSword = kinds & kSword;
    record->IsAxe = kinds & kAxe;
    record->IsDagger = kinds & kDagger;
    record->IsSpear = kinds & kSpear;
    record->HitStuck = kinds & kHitStuck;
    record->CorpseHarvester = kinds & kCorpseHarvester;
    record->CanIgniteGasoline = kinds & kIgnites;
    record->HitCooldown = cooldown;
    if (hitFx) {
        record->Fx = std::make_shared<Fx>();
        record->Fx->Path = std::make_shared<RelativeToPrefab>(hitFx);
    }
    return record;
}

std::shared_ptr<BulletEmitPattern_Aim> Aimed(float speed) {
    auto pattern = std::make_shared<BulletEmitPattern_Aim>();
    pattern->Speed = speed;
    return pattern;
}

std::shared_ptr<BulletEmitter2RigidBody> Bursting(const char* bullet, float speed, float distance,
                                                  std::shared_ptr<AttackData2> burst) {
    auto emitter = std::make_shared<BulletEmitter2RigidBody>();
    emitter->EmitPattern = Aimed(speed);
    emitter->PrefabPath_relateToRoot = bullet;
    emitter->Distance = distance;
    emitter->AttackData()->Damage = 1;
    emitter->CollidingFx->Path = std::make_shared<RelativeToPrefab>("EndFx");
    emitter->CollidingFx->AttackData = std::move(burst);
    return emitter;
}

void FillSpell(const Spell& row) {
    auto attack = std::make_shared<AttackData2>(row.Damage);
    attack->IsMagic = attack->IsIntentionalAttack = true;
    attack->CanIgniteGasoline = row.Ignites;
    attack->HitCooldown = row.Cooldown;
    if (row.Burns) {
        attack->DeBuff = std::make_shared<Burn>();
    }
    auto spell = std::make_shared<SummonFxAtHeroTarget>();
    spell->HeroSummonFx.Consume = row.Mana;
    spell->HeroSummonFx.AnimationClipName = "MainHack";
    spell->HeroSummonFx.Path = std::make_shared<RelativeToPrefab>(row.Effect);
    spell->HeroSummonFx.AttackData = attack;
    auto chant = std::make_shared<GainMana>();
    chant->PerSecondBasic = row.ManaPerSecond;
    row.Staff->Energy = std::make_shared<Mana>();
    row.Staff->OnKeyPress = {chant};
    row.Staff->OnKeyUp = {spell};
}

void FillBow(const Bow& row) {
    auto arrows = std::make_shared<BulletEmitter2RigidBody>();
    arrows->Distance = 6;
    arrows->Rotating = Rotating::Fletching;
    arrows->PrefabPath_relateToRoot = "Arrow";
    arrows->CollidingFx->Path = std::make_shared<RelativeToPrefab>("ArrowEndFx");
    arrows->Take = 0;
    arrows->AttackData()->Damage = static_cast<float>(row.Damage);
    arrows->AttackData()->IsArrow = arrows->AttackData()->IsRanged = true;
    auto release = std::make_shared<BowReleasing>();
    release->bulletEmitter = arrows;
    release->AnimationClipName = "Relase";
    release->GunpointPath = "Hand/Gunpoint";
    release->MinSpeed = row.MinSpeed;
    release->MaxSpeed = row.MaxSpeed;
    release->Damage = {1, static_cast<float>(row.Damage)};
    auto draw = std::make_shared<BowDrawing>();
    draw->FxPullingPath = "FXPulling";
    row.Weapon->MaxDuration = row.Seconds;
    row.Weapon->OnKeyPress = {draw};
    row.Weapon->OnKeyUp = {release};
}

}  // namespace pellorin
