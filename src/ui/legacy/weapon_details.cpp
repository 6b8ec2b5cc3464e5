/*
 * Fills the texts and pictures that describe one weapon, and keeps a small cell up to date with
 * the weapon in a hand. The page sets Data and calls Refresh, which shows either placeholders for
 * a locked weapon or its costs, description and attacks. Showing an unlocked weapon also changes
 * its recipe record, because the view is counted there. UICurrentWeapon works on its own and reads
 * the hand's list in each frame.
 */
#include "ui/legacy/weapon_details.h"

#include "framework/collections.h"
#include "framework/text.h"
#include "localization/translated_words.h"
#include "ui/legacy/page_grid.h"
#include "weapons/older/handheld.h"

namespace redev::quastel::UI {
namespace {

// Returns the object that the hero holds when he uses this weapon. Null if the scene of the older weapons
// isn't loaded.
Object* HeldObjectOf(const WeaponData& weapon) {
    if (const auto* manager = arms::HandheldComponentManager::Instance()) {
        for (const Ref<arms::HandheldComponent>& held : manager->HandheldComponents) {
            // Compares addresses, so a copy of the same weapon's data isn't found.
            if (held && held->WeaponData.get() == &weapon) {
                return &held->Owner();
            }
        }
    }
    return nullptr;
}

}  // namespace

void AttackDataUIDetail::Refresh() {
    ShowTranslated(*Name, AttackData->Name.Text());
    size_t next = 0;
    for (int kind = 0; kind < DamageTypes::kKinds; ++kind) {
        // Only kinds that do damage take a cell, so the rows have no gaps. If kind 0 deals 0 and
        // kind 1 deals 12.7, the first cell shows kind 1 with 12. Kinds for which no cell is left
        // are dropped.
        if (const float damage = AttackData->Damage[kind]; damage > 0 && next < KeyValuePairCells.size()) {
            const KeyValuePairCell& cell = KeyValuePairCells[next++];
            cell.Key->Owner().SetActive(true);
            cell.Value->Owner().SetActive(true);
            ShowTranslated(*cell.Key, TranslationRow(DamageTypesNames::All[kind]).Text());
            cell.Value->Words = ToStringCache(TruncateToInt(damage));
        }
    }
    // The remaining cells may still show the attack of an earlier weapon.
    for (; next < KeyValuePairCells.size(); ++next) {
        KeyValuePairCells[next].Key->Owner().SetActive(false);
        KeyValuePairCells[next].Value->Owner().SetActive(false);
    }
}

void WeaopnDataDetail::Fields(FieldList& fields) {
    fields.Add("PractiecToHide", PractiecToHide).Add("AttackDatas", AttackDatas).Add("Icon", Icon);
    fields.Add("Name", Name).Add("Description", Description).Add("DamageSum", DamageSum);
    fields.Add("ExpRequired", ExpRequired).Add("Main", Main).Add("Sub", Sub).Add("LockedIcon", LockedIcon);
    fields.Add("ColorExp", ColorExp).Add("ColorExpNotEnough", ColorExpNotEnough);
}

void WeaopnDataDetail::Refresh() {
    // These two are reset before the check because ShowLocked doesn't touch them, and because
    // ShowAttacks leaves the sum alone if the weapon has no attacks.
    ExpRequired->Words = "--";
    DamageSum->Words.clear();
    if (!InfoUnlocked()) {
        return ShowLocked();
    }
    const RecipeRecord record = Game().WeaponCrafting().Find(Data->AssetName);
    for (const Ref<Object>& object : PractiecToHide) {
        object->SetActive(!Data->IsForged());
    }
    ExpRequired->Words = ToStringCache(Data->ExpRequired);
    ExpRequired->Tint = Game().Exp < Data->ExpRequired ? ColorExpNotEnough : ColorExp;
    Icon->Look = Data->Icon();
    Main->SetActive(Data->MainHand);
    Sub->SetActive(!Data->MainHand);
    ShowTranslated(*Name, Data->ItemData->Name().Text());
    ShowTranslated(*Description, Describe());
    ShowAttacks();
    // Refresh can run many times for the same weapon, but this counts as one view. Showing A, B
    // and A again counts two views for A. A locked weapon returns earlier, so it is neither
    // counted nor stored in `_last`.
    if (_last != Data) {
        CountView(record);
    }
    _last = Data;
}

void WeaopnDataDetail::ShowLocked() {
    Icon->Look = LockedIcon;
    Main->SetActive(false);
    Sub->SetActive(false);
    ShowTranslated(*Name, kLockedName);
    // Data may be null here, since InfoUnlocked is also false without a weapon.
    ShowTranslated(*Description, Data ? Data->UnlockHint() : "");
    for (const Ref<AttackDataUIDetail>& attack : AttackDatas) {
        attack->Owner().SetActive(false);
    }
}

// Returns the description of the weapon, followed by those of its components.
std::string WeaopnDataDetail::Describe() {
    std::string text = Data->ItemData->DescriptionText() + "\n";
    if (Object* held = HeldObjectOf(*Data)) {
        // This is shared state and not an argument of Collect, so it is set just before the call.
        // It stays false afterwards.
        DamageTypesColor::UsingDark = false;
        text += _collector.Collect(*held);
    }
    return text;
}

void WeaopnDataDetail::ShowAttacks() {
    const auto& attacks = Data->AttackDatas;
    if (!attacks.empty()) {
        // The sum covers all kinds of damage of the first attack, not all attacks: with totals of
        // 20.9 and 30, the text is 20.
        DamageSum->Words = ToStringCache(TruncateToInt(attacks.front()->Damage.Sum()));
    }
    for (size_t i = 0; i < AttackDatas.size(); ++i) {
        AttackDatas[i]->AttackData = i < attacks.size() ? attacks[i] : nullptr;
        AttackDatas[i]->Owner().SetActive(i < attacks.size());
        if (i < attacks.size()) {
            AttackDatas[i]->Refresh();
        }
    }
}

void WeaopnDataDetail::CountView(RecipeRecord record) {
    ++record.ViewCount;
    Game().WeaponCrafting().Update(record);
}

void UICurrentWeapon::Fields(FieldList& fields) {
    fields.Add("Cell", Cell).Add("IsMainWeapon", IsMainWeapon).Add("DefaultIcon", DefaultIcon);
}

void UICurrentWeapon::Update(float) {
    if (!_shown) {
        _shown = std::make_shared<DataForUI>();
        _shown->Images.resize(1);
        // The cell shares this object, so later frames only change the image in it and needn't
        // make a new one.
        Cell->Data = _shown;
    }
    const RuntimeWeapon* held = Game().GetWeaponList(IsMainWeapon).Current();
    const auto weapon = held ? held->Data() : nullptr;
    _shown->Images[0].Value = weapon && weapon->Icon() ? weapon->Icon() : DefaultIcon;
    Cell->Refresh();
}

}  // namespace redev::quastel::UI
