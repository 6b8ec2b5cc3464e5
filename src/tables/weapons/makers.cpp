/*
 * Turns rows of the weapon tables into filled weapons. Fill() copies the plain values, splits the
 * bits of `Kinds` into separate flags and passes the blows to FillBlows(), which creates an attack
 * for each damage value with Record(). Record() also serves code that builds special attacks, such
 * as the charges of blades.
 */
#include "tables/weapons/makers.h"

#include "components/game/fx_pool.h"

namespace pellorin {
namespace {

// Returns the sound of an attack that has hit something. An attack that misses sounds different.
const char* HitSound(int kinds) {
    // The sword is tested first, so it wins if the spear bit is set as well.
    return kinds & kSword   ? "event:/Hit/SwordHitDefault"
           : kinds & kSpear ? "event:/Hit/SpearHit"
                            : "event:/Hit/Physical";
}

void FillBlows(WeaponData2Base& weapon, const Blows& blows) {
    const int count = static_cast<int>(blows.Damage.size());
    for (int i = 0; i < count; ++i) {
        auto record = Record(blows.Damage[i], blows.Kinds, blows.HitFx, blows.Cooldown);
        // An empty text keeps the sound that Record() has chosen. The pointer itself must not be
        // null.
        if (*blows.Sfx) {
            record->Sfx = blows.Sfx;
        }
        // A single blow without a clip becomes the weapon's general attack. Otherwise each damage
        // value becomes one combo step: three values make three steps, and no values make none.
        if (count == 1 && blows.Clips.empty()) {
            weapon.AttackData_Any = record;
            return;
        }
        // This appends, so filling the same weapon twice would double its combo.
        WeaponCombo& combo = weapon.Combos.emplace_back(record);
        if (!blows.Clips.empty()) {
            // If there are clips, there must be at least as many as damage values.
            combo.animation = blows.Clips[i];
        }
    }
}

}  // namespace

void Fill(const WeaponRow& row) {
    WeaponData2Base& weapon = *row.Weapon;
    weapon.SetKey(row.Key);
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
    // Unlike the flags above, this one comes from the kinds of the blows, not from those of the
    // row.
    weapon.CorpseHarvest = row.Blows.Kinds & kCorpseHarvester;
    weapon.AnimationLayer = row.Layer;
    weapon.ExpRequired = row.Exp;
    weapon.RequirdRecipe = row.Recipe;
    weapon.Ingredients3 = IngredientPairs3(row.Ingredients);
    weapon.AnimationClipName = row.Clip;
    FillBlows(weapon, row.Blows);
    for (const ClipSound& sound : row.Sounds) {
        // Without an event, the name is made from key and clip: key "A" and clip "Hack" give
        // "event:/Weapon/A/Hack".
        const std::string event = sound.Event ? sound.Event : std::string(row.Key) + "/" + sound.Clip;
        weapon.SFXs[sound.Clip] = "event:/Weapon/" + event;
    }
}

std::shared_ptr<AttackData2> Record(int damage, int kinds, const char* hitFx, float cooldown) {
    auto record = std::make_shared<AttackData2>(damage);
    record->IsMelee = kinds & kMelee;
    // Other attacks start without a sound, and the caller can set one.
    record->Sfx = record->IsMelee ? HitSound(kinds) : "";
    record->IsSword = kinds & kSword;
    record->IsAxe = kinds & kAxe;
    record->IsDagger = kinds & kDagger;
    record->IsSpear = kinds & kSpear;
    record->HitStuck = kinds & kHitStuck;
    record->CorpseHarvester = kinds & kCorpseHarvester;
    record->CanIgniteGasoline = kinds & kIgnites;
    record->CanIngiteStaffBurst = kinds & kSetsOffStaffs;
    record->IsMagic = kinds & kMagic;
    record->IsIntentionalAttack = kinds & kOnPurpose;
    record->IsShotgun = kinds & kShotgun;
    record->HitCooldown = cooldown;
    // With null, no effect is created here, as for the charge of the fishbone spear.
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

}  // namespace pellorin
