#pragma once

#include <array>
#include <vector>

#include "combat/damage_modules.h"
#include "ui/legacy/buff_book.h"

namespace redev::quastel::arms {
class HandheldComponent;
}

// Shows how a dish of the older generation would change the damage of the hero's attacks, in numbers.
namespace redev::quastel::BuffBook {

// Whether the hero would eat the dish, has already eaten it, or would spit it out.
enum class CamparingState { Equiping, Equiped, Disarm };

// Shows the damage of an attack after several damage modules have changed it.
class BeltGroup : public Component {
public:
    Ref<host::Text> Text;
    DamageTypes Result;

    void Fields(FieldList& fields) override { fields.Add("Text", Text); }
    quastel::DamageModules& DamageModules() { return Owner().GetOrAdd<quastel::DamageModules>(); }
    void Calculate(Offensive& offensive, Defensive* defensive);
};

// Shows the damage of the weapon in one of the hero's hands, without and with the dish that the book shows.
class DamagePipelineComparisonOffensive : public Component {
public:
    Ref<BeltGroup> Before, After;
    std::vector<Ref<DamageModule>> ThisModules;  // the damage modules of the dish
    Ref<Text> AttackName;
    int Index = 0;  // which hand; 0 is the main hand
    Color Bigger, Smaller;
    CamparingState EatOrVomit = CamparingState::Equiping;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
};

// Compares the damage of the weapons in both hands with and without the dish that the book shows.
class DamagePipelineComparisonOffensivesDisplayer : public Component {
public:
    std::shared_ptr<BuffRecipe> currentRecipe;
    std::vector<Ref<DamagePipelineComparisonOffensive>> DamagePipelineComparisonOffensives;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    // `state` says what the hero would do with the dish.
    void Compare(std::shared_ptr<BuffRecipe> recipe, CamparingState state);
    void Refresh();
};

// --- A dish whose own attack grows with all weapons that the hero has ---

struct DetailingDamageInfoCell {
    Ref<Object> Root;
    Ref<Text> Type, BasicValue, ScalerInPercent, WeaponValue, Total;
};

// Some dishes have their own attack. Shows a row for each type of damage that this attack causes.
class AddingHeroWeaponDamageWithScalerDisplayer : public Component {
public:
    AddingHeroWeaponDamageWithScaler Data;
    Ref<Text> Sum;
    std::vector<DetailingDamageInfoCell> DetailingDamageInfoCells;
    std::array<Color, DamageTypes::kKinds> Colors;

    void Fields(FieldList& fields) override { fields.Add("Sum", Sum); }
    void OnEnable() override { Refresh(); }
    void Refresh();
};

// Shows the damage of a dish's own attack in the details of the book. Only shown after the player has cooked
// the dish.
class AddingHeroWeaponDamageWithScalerDisplayerOpener : public Component {
public:
    Ref<BuffDetail> _BuffDetail;
    Ref<BuffBook::AddingHeroWeaponDamageWithScalerDisplayer> AddingHeroWeaponDamageWithScalerDisplayer;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

}  // namespace redev::quastel::BuffBook
