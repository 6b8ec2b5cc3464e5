/*
 * Works out the numbers that show what a dish does to the hero's damage. The displayer collects
 * the dish's damage modules, empties two BeltGroups per comparison and passes the modules on; the
 * comparison puts them into one group or both, depending on the state, and runs the same attack
 * through each. The rest fills a table for a dish with an attack of its own. Its opener sets the
 * data before it activates the table, because OnEnable reads them.
 */
#include "ui/legacy/damage_comparisons.h"

#include <cmath>

#include "combat/defensive.h"
#include "combat/offensive.h"
#include "cuisine/older/hero_modules.h"
#include "framework/collections.h"
#include "framework/text.h"
#include "localization/translated_words.h"
#include "progress/game_manager.h"
#include "ui/legacy/page_grid.h"
#include "weapons/older/handheld.h"

namespace redev::quastel::BuffBook {
namespace {

void ShowRoundedUp(Text& text, float number) {
    // Each number is rounded up by itself: 0.2 shows as 1, and two rows of 1.2 show 2 and 2 while
    // their sum of 2.4 shows 3.
    text.Words = ToStringCache(static_cast<int>(std::ceil(number)));
}

// Returns all modules of this dish that change the damage of the hero's attacks.
std::vector<Ref<DamageModule>> ModulesOf(const BuffRecipe& recipe) {
    std::vector<Ref<DamageModule>> modules;
    const dishes::BuffRefresher* effects = EffectsOfDishes();
    if (const Object* effect = effects ? effects->GetComponentInstance(*recipe.Buff) : nullptr) {
        std::vector<dishes::EnableToAddDamageModulesToHero*> adders;
        std::vector<ParentPair*> pairs;
        effect->CollectBelow(adders, true);
        effect->CollectBelow(pairs, true);
        // Adders may also sit below the targets of the pairs. A module that is reached both ways
        // must not count twice, so the loop below adds distinct ones.
        for (const ParentPair* pair : pairs) {
            if (pair->Target) {
                pair->Target->CollectBelow(adders, true);
            }
        }
        for (auto* adder : adders) {
            for (const Ref<DamageModule>& module : adder->DamageModules2()) {
                AddDistinclty(modules, module);
            }
        }
    }
    return modules;
}

}  // namespace

void BeltGroup::Calculate(Offensive& offensive, Defensive* defensive) {
    quastel::DamageModules& modules = DamageModules();
    // The attack and the defender must be in place before CalculateForUI runs on this component.
    // An attack without AttackData starts from a default DamageTypes.
    modules.offensive = offensive;
    modules.def = defensive;
    Result = modules.CalculateForUI(offensive.AttackData ? offensive.AttackData->Damage : DamageTypes());
    Text->Words = ToStringCache(TruncateToInt(Result.Sum()));
}

void DamagePipelineComparisonOffensive::Fields(FieldList& fields) {
    fields.Add("Before", Before).Add("After", After).Add("AttackName", AttackName).Add("Index", Index);
    fields.Add("Bigger", Bigger).Add("Smaller", Smaller);
}

void DamagePipelineComparisonOffensive::Refresh() {
    const auto* hands = arms::HandheldComponentManager::Instance();
    arms::HandheldComponent* held = hands ? hands->Currents.at(Index).Get() : nullptr;
    Offensive* attack = held && !held->Offensives().empty() ? held->Offensives().front().Get() : nullptr;
    // An empty hand, or a weapon without an Offensive, hides the comparison. The displayer can
    // activate it again at its next Refresh.
    if (!attack) {
        return Owner().SetActive(false);
    }
    ShowTranslated(*AttackName, attack->AttackData ? attack->AttackData->Name.Text() : "");
    // Equiping gives the modules to After alone, Equiped to both groups, and Disarm to Before
    // alone. Refresh can run repeatedly for the same dish, also from OnEnable, so modules are
    // appended distinctly.
    for (const Ref<DamageModule>& module : ThisModules) {
        auto put = [&module](BeltGroup& group, bool in) {
            in ? group.DamageModules().AppendDistincly(*module) : group.DamageModules().Remove(*module);
        };
        put(*Before, EatOrVomit != CamparingState::Equiping);
        put(*After, EatOrVomit != CamparingState::Disarm);
    }
    Before->Calculate(*attack, nullptr);
    After->Calculate(*attack, nullptr);
    const float before = Before->Result.Sum(), after = After->Result.Sum();
    // Compares the full sums, not the truncated texts: 10.2 against 10.8 shows 10 twice but still
    // takes Bigger. Equal sums take the tint of Before, which also replaces a colour left by the
    // previous dish.
    After->Text->Tint = before < after ? Bigger : before > after ? Smaller : Before->Text->Tint;
}

void DamagePipelineComparisonOffensivesDisplayer::Fields(FieldList& fields) {
    fields.Add("DamagePipelineComparisonOffensives", DamagePipelineComparisonOffensives);
}

void DamagePipelineComparisonOffensivesDisplayer::Compare(std::shared_ptr<BuffRecipe> recipe,
                                                          CamparingState state) {
    currentRecipe = std::move(recipe);
    for (const auto& comparison : DamagePipelineComparisonOffensives) {
        comparison->EatOrVomit = state;
    }
    Refresh();
}

void DamagePipelineComparisonOffensivesDisplayer::Refresh() {
    const auto modules = currentRecipe ? ModulesOf(*currentRecipe) : std::vector<Ref<DamageModule>>{};
    for (const auto& comparison : DamagePipelineComparisonOffensives) {
        // A comparison touches just the modules in its ThisModules, so those of the previous dish
        // would stay in the groups without this. ThisModules must be set before SetActive, since
        // OnEnable already uses it.
        comparison->Before->DamageModules().Clear();
        comparison->After->DamageModules().Clear();
        comparison->ThisModules = modules;
        comparison->Owner().SetActive(QSManager::Instance->Beta && !modules.empty());
        if (!modules.empty()) {
            comparison->Refresh();
        }
    }
}

void AddingHeroWeaponDamageWithScalerDisplayer::Refresh() {
    const DamageTypes weapons = RuntimWeaponExtension::WeaponDamageSum(Game().AllWeapons());
    const DamageTypes total = Data.Sum();
    ShowRoundedUp(*Sum, total.Sum());
    // Advances only for kinds with damage: if these are kinds 0 and 2, they fill rows 0 and 1, and
    // the remaining rows are hidden. With fewer cells than such kinds, at() throws. Colours go by
    // kind, not by row.
    size_t row = 0;
    for (int kind = 0; kind < DamageTypes::kKinds; ++kind) {
        if (total[kind] == 0) {
            continue;
        }
        const DetailingDamageInfoCell& cell = DetailingDamageInfoCells.at(row++);
        cell.Root->SetActive(true);
        ShowTranslated(*cell.Type, TranslationRow(DamageTypesNames::All[kind]).Text());
        ShowRoundedUp(*cell.BasicValue, Data.BasicAttack ? Data.BasicAttack->Damage[kind] : 0);
        ShowRoundedUp(*cell.ScalerInPercent, Data.Scaler[kind] * 100);
        ShowRoundedUp(*cell.WeaponValue, weapons[kind]);
        ShowRoundedUp(*cell.Total, total[kind]);
        cell.Total->Tint = Colors[kind];
    }
    for (; row < DetailingDamageInfoCells.size(); ++row) {
        DetailingDamageInfoCells[row].Root->SetActive(false);
    }
}

void AddingHeroWeaponDamageWithScalerDisplayerOpener::Fields(FieldList& fields) {
    fields.Add("_BuffDetail", _BuffDetail);
    fields.Add("AddingHeroWeaponDamageWithScalerDisplayer", AddingHeroWeaponDamageWithScalerDisplayer);
}

void AddingHeroWeaponDamageWithScalerDisplayerOpener::Update(float) {
    const BuffRecipe* recipe = _BuffDetail->Data.get();
    const bool shows = recipe && recipe->Buff->AddingHeroWeaponDamageWithScaler.BasicAttack &&
                       recipe->Needs.InfoUnlocked() &&
                       Game().ImportantItems().Contains(recipe->ItemData->Key());
    if (shows) {
        AddingHeroWeaponDamageWithScalerDisplayer->Data = recipe->Buff->AddingHeroWeaponDamageWithScaler;
    }
    AddingHeroWeaponDamageWithScalerDisplayer->Owner().SetActive(shows);
}

}  // namespace redev::quastel::BuffBook
