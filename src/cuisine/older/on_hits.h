#pragma once

#include "combat/dot_data.h"
#include "cuisine/older/hit_modules.h"

// Modules that don't change the damage of a hit, but add something to it, such as poison or an orb of
// experience.
namespace redev::quastel::dishes {

class OnHit : public HitModule {
public:
    DamageTypes Calculate(DamageTypes input) override;
    DamageTypes CalculateForUI(DamageTypes input) override { return input; }

protected:
    explicit OnHit(Mark mark = nullptr) : _mark(mark) {}
    virtual void Act(quastel::Defensive& target) = 0;

private:
    Mark _mark;
};

// Leaves damage over time on the target. The ticks of this damage don't leave new damage: otherwise it would
// never end.
class DotHit : public OnHit {
public:
    std::shared_ptr<redev::DotData> DotData;

    explicit DotHit(Mark mark = nullptr, std::string_view description = {})
        : OnHit(mark), _description(description) {}
    void Fields(FieldList& fields) override;
    std::string Text() const { return TranslateWith(_description, {What()}); }

protected:
    std::string What() const;  // returns the text about the damage over time
    void Act(quastel::Defensive& target) override;

private:
    std::string_view _description;  // untranslated text
};

struct PoisonHit : Telling<DotHit> {
    PoisonHit() : Telling(&AttackData::CanTriggerMeleeWeaponEffort, "近戰攻擊使敵人陷入中毒狀態。{0}") {}
};
struct PoisonHit_All : Telling<DotHit> {
    PoisonHit_All() : Telling(nullptr, "近戰、遠程、魔法攻擊附帶中毒效果。{0}") {}
};
struct PoisonHit_Range : DotHit {
    PoisonHit_Range() : DotHit(&AttackData::CanTriggerRangeWeaponEffort) {}
};
struct DamageModuleHeroDotExecuter : DotHit, IDescribeForUI {
    void Describe(std::string& text) const override { text += TranslateWith("擊中附加對方") + What(); }
};

// Sometimes drops an orb of experience.
class HitToGenerateExp : public OnHit, public IDescribeForUI {
public:
    float Probability = 0.5f;

    void Fields(FieldList& fields) override;
    void Describe(std::string& text) const override;

protected:
    void Act(quastel::Defensive& target) override;
};

}  // namespace redev::quastel::dishes
