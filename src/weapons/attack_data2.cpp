/*
 * Turns the values of an attack into damage, effects on the target and a description. The
 * Initialize functions connect the effects to objects in the attacker's template, so they have to
 * run before the first hit. At a hit, Calculate passes the damage through the nodes, and Callback
 * uses the final result to apply the debuff, the stun, the sound and the other effects.
 */
#include "weapons/attack_data2.h"

#include "combat/attack_data.h"
#include "combat/attack_formula.h"
#include "combat/dull_hits.h"
#include "components/game/fx_pool.h"
#include "components/game/sfx.h"
#include "cuisine/debuff.h"
#include "engine/extension.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

// Gives each stunned target its own copy of the effect, such as a block of ice, because an attack can stun
// several targets at the same time.
void ShowStun(quastel::Defensive& target, const ControlFx* shown) {
    const std::shared_ptr<ControlFx> last = target.ControlFx;
    // The copies made below keep the attack's Break pointer, so an equal pointer identifies the
    // same effect. If the object of the last copy is gone, a new one is made.
    if (shown && last && last->Break == shown->Break && last->Controlling->IsValid()) {
        return;  // this attack's effect is already visible on the target
    }
    if (FxToggleGameObject* before = target.StunFx()) {
        before->SetPlaying(false);  // no other code ends the old effect
    }
    if (last) {
        Destroy(last->Controlling->Transform());
    }
    // If the attack stuns without an effect, this is null and the target's ControlFx is cleared,
    // so the ice of an earlier attack doesn't remain.
    const Object* ice = shown ? shown->Controlling->Transform() : nullptr;
    target.ControlFx = ice ? std::make_shared<ControlFx>(*shown) : nullptr;
    if (ice) {
        target.ControlFx->Controlling = std::make_shared<FxToggleGameObject>(
            CopyAt(*ice, target.Place(), {}, target.Owner().Parent()));  // destroyed together with the target
    }
}

}  // namespace

AttackData2::AttackData2(const quastel::AttackData& oldData) : Damage(oldData.Damage.Sum()) {
    ColliderName.clear();
    IsSword = oldData.IsSword;
    IsAxe = oldData.IsAxe;
    IsArrow = oldData.IsArrow;
    IsSpear = oldData.IsSpear;
    IsStaff = oldData.IsStaff;
    IsDagger = oldData.isDagger;
    IsShield = oldData.IsShield;
    HitStuck = oldData.HitStuck;
    IsMagic = oldData.CanTriggerMagicWeaponEffort;
    IsMelee = oldData.CanTriggerMeleeWeaponEffort;
    IsRanged = oldData.CanTriggerRangeWeaponEffort;
}

void AttackData2::Initialize(Object& prefab, bool isHero) {
    if (ControlFx && ControlFx->Break) {
        ControlFx->Break->Install(prefab, isHero);
    }
    if (ControlFx && ControlFx->Controlling) {
        ControlFx->Controlling->Install(prefab);
    }
    if (DeBuff) {
        DeBuff->SetPrefabRoot(prefab);
    }
    if (Fx) {
        Fx->Install(prefab, isHero);
    }
    if (CustomHit) {
        CustomHit->Monster = Monster;
        CustomHit->Initialize(prefab, isHero);
    }
}

void AttackData2::Initialize(WeaponData2Base& weapon) {
    if (const WeaponAsset* asset = weapon.Asset(); asset && asset->Prefab) {
        Initialize(*asset->Prefab, true);
    }
    // Done even if the weapon has no asset or template, in which case the effects above stay
    // unconnected.
    if (DeBuff) {
        DeBuff->Weapon = &weapon;
    }
}

void AttackData2::OnDisable(quastel::TriggerAttack_2& trigger) {
    if (CustomHit) {
        CustomHit->Disable(*this, trigger);
    }
}

std::vector<std::string_view> AttackData2::Tags() const {
    const std::pair<bool, std::string_view> kinds[] = {
        {IsSword, "刀劍"}, {IsDagger, "匕首"}, {IsSpear, "槍矛"}, {IsAxe, "斧頭"},
        {IsArrow, "弓箭"}, {IsMagic, "魔法"},  {IsMelee, "近戰"}, {IsRanged, "遠程"},
    };
    std::vector<std::string_view> tags;
    for (const auto& [isSet, tag] : kinds) {
        if (isSet) {
            tags.push_back(tag);
        }
    }
    return tags;
}

std::string AttackData2::DescriptionTemplate() const {
    std::string kinds;
    for (std::string_view tag : Tags()) {
        // Only an ASCII letter gets a space after it, so English tags become "sword melee", while
        // Chinese ones are joined directly. The cast is needed because isalpha is undefined for
        // negative values, which bytes of UTF-8 text can have.
        bool isWord = !kinds.empty() && std::isalpha(static_cast<unsigned char>(kinds.back()));
        kinds.append(isWord ? " " : "").append(Translate(tag));
    }
    // "{0}" stays in the text. The caller replaces it by the damage.
    const std::string values[] = {"{0}", kinds};
    std::string text = FormatText(Translate("造成{0}點{1}傷害"), values);
    const std::string debuff = DeBuff ? DeBuff->GetDescriptionsInline() : "";
    return debuff.empty() ? text : text + Translate("，附加") + debuff;
}

std::vector<DescribedValue> AttackData2::ColoredValues() const {
    return {Damage.AsInt()};
}

// Each node gets the result of the one before, so their order matters: 10 doubled and then raised
// by 5 is 25, but raised first and then doubled it is 30.
quastel::DamageTypes AttackData2::Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                            quastel::Defensive& defensive) {
    for (const auto& node : PipelineNodes) {
        damage = node->Calculate(damage, offensive, defensive);
    }
    // Comes after the nodes, so that it also overrides an abort that one of them has set.
    if (defensive.IsCorpse && CorpseHarvester) {
        defensive.ApplyingAborted = false;
    }
    return damage;
}

void AttackData2::Callback(const quastel::AttackFormulaBelt& belt) {
    quastel::Defensive* defender = belt.defensive.Get();
    // Without damage or a target, nothing below happens, not even the custom hit.
    if (belt.Result.Sum() <= 0 || !defender) {
        return;
    }
    if (DeBuff && belt.offensive) {
        DeBuff::TryAppendTo(*belt.offensive, *defender, DeBuff);
    }
    if (ControlDuration != 0) {
        defender->TryStun(ControlDuration);
        ShowStun(*defender, ControlFx.get());
    }
    Vec2 place = defender->WolrdPosition();
    // A dull hit loses only the effect and the sound. The debuff, the stun and the custom hit
    // ignore this.
    const bool isFelt = !quastel::IsDull(belt);
    if (Fx && isFelt) {
        Fx->Launch(place);
    }
    bool isHero = IHero::Instance && IHero::Instance->Defender() == defender;
    if (const std::string& sound = isHero && !SfxToHero.empty() ? SfxToHero : Sfx; isFelt && !sound.empty()) {
        pellorin::Sfx::PlayOneShot(sound, place);
    }
    if (CustomHit) {
        CustomHit->Hit(*this, belt);
    }
}

}  // namespace pellorin
