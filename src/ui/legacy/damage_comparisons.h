#pragma once

#include <array>
#include <vector>

#include "combat/damage_modules.h"
#include "ui/legacy/buff_book.h"

namespace redev::quastel::arms {
class HandheldComponent;
}

// What a dish of the older generation would do to the hero's blows, in numbers.
namespace redev::quastel::BuffBook {

enum class CamparingState { Equiping, Equiped, Disarm };  // he would eat it, has eaten it, would bring it up

// The damage of an attack after a chain of modules.
class BeltGroup : public Component {
public:
    Ref<host::Text> Text;
    DamageTypes Result;

    void Fields(FieldList& fields) override { fields.Add("Text", Text); }
    quastel::DamageModules& DamageModules() { return Owner().GetOrAdd<quastel::DamageModules>(); }
    void Calculate(Offensive& offensive, Defensive* defensive);
};

// A weapon in his hand, without the dish and with it.
class DamagePipelineComparisonOffensive : public Component {
public:
    Ref<BeltGroup> Before, After;
    std::vector<Ref<DamageModule>> ThisModules;  // of the dish
    Ref<Text> AttackName;
    int Index = 0;  // of the hand
    Color Bigger, Smaller;
    CamparingState EatOrVomit = CamparingState::Equiping;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
};

// Both hands, for the dish that the book shows.
class DamagePipelineComparisonOffensivesDisplayer : public Component {
public:
    std::shared_ptr<BuffRecipe> currentRecipe;
    std::vector<Ref<DamagePipelineComparisonOffensive>> DamagePipelineComparisonOffensives;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    // The book's grids say what he would do with the dish.
    void Compare(std::shared_ptr<BuffRecipe> recipe, CamparingState state);
    void Refresh();
};

// --- A dish whose own attack grows with all weapons that he has ---

struct DetailingDamageInfoCell {
    Ref<Object> Root;
    Ref<Text> Type, BasicValue, ScalerInPercent, WeaponValue, Total;
};

// A row for each kind of damage that it deals.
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

// Shows that for the dish that the book's details are about, once he has cooked it.
class AddingHeroWeaponDamageWithScalerDisplayerOpener : public Component {
public:
    Ref<BuffDetail> _BuffDetail;
    Ref<BuffBook::AddingHeroWeaponDamageWithScalerDisplayer> AddingHeroWeaponDamageWithScalerDisplayer;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

}  // namespace redev::quastel::BuffBook
