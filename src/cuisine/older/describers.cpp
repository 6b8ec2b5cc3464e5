/*
 * Turns the current values of components into translated texts for dishes and weapons. The
 * collector walks the trees around an object, asks one describer of each class for its text and
 * joins the answers in `Output`. Each effect describer here hands a lambda to its base class,
 * whose `Describe` runs it on the owner at every call, so the numbers are never cached. The
 * lambdas can't capture anything, because the base stores a plain function pointer. A second way,
 * `Generate`, reads int fields by name through the class's field list instead of knowing the
 * component's type.
 */
#include "cuisine/older/describers.h"

#include <typeinfo>

#include "combat/hurt_modules.h"
#include "combat/older_bullets.h"
#include "combat/trigger_attack.h"
#include "cuisine/older/damage_gains.h"
#include "cuisine/older/survival.h"
#include "framework/text.h"
#include "wildlife/dragging_trail.h"

namespace redev::quastel::dishes {
namespace {

constexpr int kGenerations = 5;

// Returns an empty text if `a` or `b` is null.
template <class A, class B, class Words>
std::string IfBoth(A* a, B* b, Words&& words) {
    // `words` runs only after both pointers are checked, so the lambdas can take references and
    // need no null tests.
    return a && b ? words(*a, *b) : std::string();
}

}  // namespace

// --- DescribeForUICollector ---

const std::string& DescribeForUICollector::Collect(Object& object) {
    std::vector<IDescribeForUI*> all;
    for (const Object* root : GetRoots(object, kGenerations)) {
        root->CollectBelow(all, true);
    }
    // Both members are reused, so the text returned by an earlier call changes here. A caller that
    // needs the old text must copy it.
    _describers.clear();
    Output.clear();
    for (const IDescribeForUI* describer : all) {
        // `typeid` on the dereferenced pointer gives the class of the whole object. Two Berserker
        // components therefore give one line, from the first one found, while ScaleSpearDamage and
        // ScaleSwordDamage give two, although both derive from Telling<Scaler>.
        const auto isOfItsKind = [describer](const IDescribeForUI* other) {
            return typeid(*other) == typeid(*describer);
        };
        if (std::ranges::none_of(_describers, isOfItsKind)) {
            _describers.push_back(describer);
            describer->Describe(Output);
            // The line break is added even if the describer wrote nothing, so an effect with a
            // missing component leaves an empty line.
            Output += '\n';
        }
    }
    return Output;
}

// --- DescriptionGenerator ---

const std::string& DescriptionGenerator::Generate(const Object& original) {
    std::vector<std::string> values;
    for (const Component* component : original.Components()) {
        // The "::" makes the whole class name count: "Scaler" matches "dishes::Scaler" but not
        // "dishes::DamageScaler".
        if (!component->Class().Name.ends_with("::" + TypeName)) {
            continue;
        }
        for (const host::Field& field : component->Class().Fields.Fields()) {
            // A listed field of another kind is skipped and leaves no gap. If a float and then an
            // int are listed, the int fills {0}.
            if (field.Kind == host::FieldKind::Int && Contains(VariablesNames, field.Name)) {
                // `Offset` counts bytes from the start of the component, hence the step through a
                // char pointer. The read as int relies on the check of `Kind` above.
                const char* start = reinterpret_cast<const char*>(component);
                values.push_back(std::to_string(*reinterpret_cast<const int*>(start + field.Offset)));
            }
        }
        // Only the first component of the class supplies values, even if none of its fields
        // matched.
        break;
    }
    return Result = FormatText(OriginalFormat, values);
}

// --- Texts about the object of an effect ---

ElectricCounterDescriber::ElectricCounterDescriber()
    : EffectDescriber([](Object& effect) {
          return IfBoth(effect.Get<ActiveWhenHeroHurt>(), GetChildWithParentPair<TriggerAttack_2>(effect),
                        [](const ActiveWhenHeroHurt& hurt, TriggerAttack_2& attack) {
                            return TranslateWith("受到傷害時，產生{0}的立場反擊敵人。冷卻時間 {1}秒。",
                                                 {attack.DescribeWithCooldown(), Plain(hurt.Cooldown)});
                        });
      }) {}

HappyWeedDescriber::HappyWeedDescriber()
    : EffectDescriber([](Object& effect) {
          // PercentMore turns the factor into a gain: 1.2 is shown as 20, and 0.9 as -10.
          const auto* speed = effect.Get<SpeedModuleMultiply>();
          return speed ? TranslateWith("提升基礎跑速 {0}% 。一切都變得很快，呀乎！",
                                       {PercentMore(speed->Value)})
                       : std::string();
      }) {}

CrabWaterShieldDescriber::CrabWaterShieldDescriber()
    : EffectDescriber([](Object& effect) {
          return IfBoth(GetComponentInRoots<ActiveWhenHeroHitCallback>(effect),
                        GetComponentInRoots<TriggerAttack_2>(effect),
                        [](const ActiveWhenHeroHitCallback& hit, TriggerAttack_2& attack) {
                            return TranslateWith("產生{0}的環繞水盾， 自身受到傷害將會消失 {1}秒 。",
                                                 {attack.DescribeWithCooldown(), Plain(hit.Cooldown)});
                        });
      }) {}

LighteningTrailDescriber::LighteningTrailDescriber()
    : EffectDescriber([](Object& effect) {
          return IfBoth(GetComponentInRoots<DraggingTrail>(effect),
                        GetComponentInRoots<TriggerAttack_2>(effect),
                        [](const DraggingTrail& trail, TriggerAttack_2& attack) {
                            // {0} is the present length of `Segments`, so it follows the trail's
                            // setup without a separate number.
                            return TranslateWith(
                                "沿途留下最多 {0}條 具電流傷害的黏滑足跡。{1}",
                                {std::to_string(trail.Segments.size()), attack.DescribeWithCooldown()});
                        });
      }) {}

ExploeHandDescriber::ExploeHandDescriber()
    : EffectDescriber([](Object& effect) {
          auto* attack = GetComponentInRoots<TriggerAttack_2>(effect);
          // The placeholder in this text has a space, "{ 0}", so it is replaced by hand below. A
          // translation must keep exactly these four characters, or the whole description is
          // empty.
          std::string text =
              TranslateWith("近戰、遠程、魔法、召喚物擊中敵人時，產生一個 { 0} 傷害的小爆炸。");
          if (const size_t gap = text.find("{ 0}"); attack && gap != std::string::npos) {
              return text.replace(gap, 4, attack->Describe());
          }
          return std::string();
      }) {}

SniperModeDescriber::SniperModeDescriber()
    : EffectDescriber([](Object& effect) {
          return IfBoth(
              effect.Get<ActiveWhenHeroHitCallback>(), GetComponentInRoots<ScaleArrowDamage>(effect),
              [](const ActiveWhenHeroHitCallback& hit, const ScaleArrowDamage& arrows) {
                  // ScaleArrowDamage has a text but isn't wrapped in Telling, so its text is
                  // fetched here and inserted as {1}. Its factor of 1.1 appears there as 10.
                  return TranslateWith("維持不受傷 {0}秒 後，{1}", {Plain(hit.Cooldown), arrows.Text()});
              });
      }) {}

ChargeToMeleeDescriber::ChargeToMeleeDescriber()
    : EffectDescriber([](Object& effect) {
          auto* attack = GetComponentInRoots<TriggerAttack_2>(effect);
          return attack ? attack->Describe() : std::string();
      }) {}

MagicMasterDescriber::MagicMasterDescriber()
    : EffectDescriber([](Object& effect) {
          // The search must ask for ScaleDamages itself. `Text` isn't virtual, so through a Scaler
          // reference the version that knows only `Scale.Mass` would run.
          return IfBoth(effect.Get<ActiveWhenHeroHitCallback>(), GetChildWithParentPair<ScaleDamages>(effect),
                        [](const ActiveWhenHeroHitCallback& hit, const ScaleDamages& damage) {
                            return TranslateWith("{0} ：但受到傷害後失去效果 {1}秒 。",
                                                 {damage.Text(), Plain(hit.Cooldown)});
                        });
      }) {}

MushroomHeadDescriber::MushroomHeadDescriber()
    : EffectDescriber([](Object& effect) {
          return IfBoth(
              GetComponentInRoots<PoolBullets>(effect), GetComponentInRoots<TriggerAttack_2>(effect),
              [](const PoolBullets& clouds, TriggerAttack_2& attack) {
                  return TranslateWith(
                      "產生最多 {0}個 蘑菇毒雲，{1}",
                      {std::to_string(clouds.Instances.Instances.size()), attack.DescribeWithCooldown()});
              });
      }) {}

PoppyPoisonDescriber::PoppyPoisonDescriber()
    : EffectDescriber([](Object& effect) {
          auto* attack = GetChildWithParentPair<TriggerAttack_2>(effect);
          // The sentence is joined from separately translated pieces, so the closing "。" is looked
          // up as a text of its own.
          return attack
                     ? TranslateWith("遭到傷害時，噴出花粉反擊，") + attack->Describe() + TranslateWith("。")
                     : std::string();
      }) {}

WaterSpearDescriber::WaterSpearDescriber()
    : EffectDescriber([](Object& effect) {
          auto* attack = GetChildWithParentPair<TriggerAttack_2>(effect);
          return attack ? TranslateWith("使用長槍攻擊時，劇烈的從體內噴射出水柱攻擊敵人，{0}",
                                        {attack->Describe()})
                        : std::string();
      }) {}

GuavaJuiceDescriber::GuavaJuiceDescriber()
    : EffectDescriber([](Object& effect) {
          const auto* heals = GetComponentInRoots<HealthRegeneration>(effect);
          return heals ? heals->Describe() : std::string();
      }) {}

SlimeJellyDescriber::SlimeJellyDescriber()
    : EffectDescriber([](Object& effect) {
          return IfBoth(GetComponentInRoots<ActiveWhenHeroHurt>(effect),
                        GetComponentInRoots<HealthRegeneration>(effect),
                        [](const ActiveWhenHeroHurt& hurt, const HealthRegeneration& heals) {
                            // The healing shown is the rate times the duration: 2 per second for
                            // 1.5 seconds gives "3". Plain doesn't round, so fractions stay
                            // visible.
                            return TranslateWith(
                                "受到傷害後， {0}秒 內恢復 {1}生命 。",
                                {Plain(hurt.Cooldown), Plain(heals.RegenerationPerSecond * hurt.Cooldown)});
                        });
      }) {}

}  // namespace redev::quastel::dishes
