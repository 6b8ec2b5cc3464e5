/*
 * Answers what menus ask about a dish, such as its level, price and colors, and runs the usual
 * kind of dish, which is put together from conditions, effects and callbacks. The player's
 * progress is in UserStatus, where a dish looks itself up by its own address. InitializeDataOnly
 * registers the dishes under their keys, and Initalize sorts a dish's parts into the lists for
 * hits. During a hit, Calculate may then change the damage, and Callback reacts to the result.
 */
#include "cuisine/cuisine_data.h"

#include <fmt/format.h>

#include "bullets/bullet_emitter.h"
#include "cuisine/own_attacks.h"
#include "cuisine/poisons.h"
#include "engine/extension.h"
#include "engine/key_labels.h"
#include "host/base/log.h"
#include "localization/localization_manager.h"
#include "progress/game_manager.h"
#include "progress/recipe_states.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "ui/legacy/cuisine_page.h"
#include "ui/status_book/older/smart_cuisine_page.h"

namespace pellorin {
namespace {

using host::Color;

constexpr Color kRed{1, 0, 0, 1};
constexpr Color kExpOkay{0.98396027f, 1, 0.5518868f, 1};

RecordTable<CuisineDataBase> dishes;

// Without a manager the player counts as having no experience.
int PlayersExp() {
    return QSManager::Instance ? QSManager::Instance->UserData.Exp : 0;
}

}  // namespace

int CuisineDataBase::GetLevel() {
    return UserStatus::Current().CuisineLevel.GetOrDefault(this);
}

float CuisineDataBase::GetValueByLevel(int i) {
    int level = GetLevel();
    // Level 0 means the plain dish, so level 2 reads `Upgrades[1]`. A level beyond the upgrades
    // falls back to the plain values.
    bool upgraded = level > 0 && level <= CountOf(Upgrades);
    return (upgraded ? Upgrades[level - 1].Values : Values).at(i);
}

std::string CuisineDataBase::GetDescription(int level) const {
    if (level < 0 || level > CountOf(Upgrades) || !LocalizationManager::Instance) {
        return "";
    }
    std::vector<DescribedValue> numbers;
    for (float value : level > 0 ? Upgrades[level - 1].Values : Values) {
        // `DontColor` holds positions. The size of the list before the insertion is the position
        // of the current number.
        const bool isColored = !Contains(DontColor, CountOf(numbers));
        numbers.emplace_back(value).IsNumber = isColored;
    }
    return WithKeys(
        FormatDescription(LocalizationManager::Instance->Translate(GetDescriptionTemplate(level)), numbers));
}

bool CuisineDataBase::IsEquipt() {
    return UserStatus::Current().Stomach().Contains(this);
}

bool CuisineDataBase::IsRevealed() const {
    // A dish that needs no recipe is known from the start.
    return !RequirdRecipe || RequirdRecipe->IsObtained();
}

bool CuisineDataBase::IsCrafted() const {
    return UserStatus::Current().Cooked.Contains(this);
}

bool CuisineDataBase::CanCraft() const {
    return IsRevealed() && UserStatus::Current().Ingredients.IsAvailable(Ingredients3) &&
           PlayersExp() >= ExpRequired;
}

void CuisineDataBase::Read() {
    // Stays true once set, even if the ingredients are used up later. A dish that can't be cooked
    // yet stays unread.
    IsRead = IsRead || CanCraft();
}

bool CuisineDataBase::CanUpgrade() {
    // Only dishes of the first chapter need the book, and a new game plus lifts even that.
    const bool hasBook = UserStatus::Current().NewGamePlus || CookBooks::Chpt01UpdateMenu.IsObtained() ||
                         !Contains(CuisineData::Chapters[0], this);
    return hasBook && GetLevel() < CountOf(Upgrades);
}

bool CuisineDataBase::IsExpEnoughForUpgrade() {
    const int level = GetLevel();
    // Here the level itself is the index, because the price is that of the next upgrade: at level
    // 0 it is `Upgrades[0]`. At the highest level there is none, and the result is false.
    return level >= 0 && level < CountOf(Upgrades) && PlayersExp() >= Upgrades[level].Price;
}

std::string CuisineDataBase::UpgradePriceInString() {
    const int level = GetLevel();
    return level >= 0 && level < CountOf(Upgrades) ? ToStringCache(Upgrades[level].Price) : "";
}

Color CuisineDataBase::FrameColor() {
    return CanCraft() || IsEquipt() ? RecipeStates::Known : RecipeStates::UnavailableFrame;
}

Color CuisineDataBase::IconColor() {
    if (!IsRevealed()) {
        return RecipeStates::Hidden;
    }
    // Having cooked the dish comes first, so it keeps that color when the ingredients run out.
    return IsCrafted()  ? RecipeStates::Known
           : CanCraft() ? RecipeStates::NotPracticed
                        : RecipeStates::Unavailable;
}

Color CuisineDataBase::UpgradePriceColor() {
    return IsExpEnoughForUpgrade() ? SmartCuisineUi2::UpgradeOkayColor : kRed;
}

Color CuisineDataBase::GetExpColor(int expRequired) {
    return PlayersExp() < expRequired ? kRed : kExpOkay;
}

const Picture* CuisineDataBase::Icon() const {
    return GetCuisineIcon(Key());
}

// --- The usual kind of dish ---

namespace {

// Calls the dish's `CuisineDefensiveHitCallbacks` when something has hit the hero.
class HurtRelay : public quastel::DefensiveModule {
public:
    explicit HurtRelay(CuisineData& dish) { Cuisine = &dish; }
    void HitCallback(const quastel::AttackFormulaBelt& belt) override {
        for (const auto& callback : Cuisine->CuisineDefensiveHitCallbacks) {
            callback->Callback(belt, *Cuisine);
        }
    }
};

}  // namespace

// The relay only stores the address, so it can be made before the dish is complete. The dish must
// stay at this address for as long as the relay is used.
CuisineData::CuisineData() : _hurtRelay(std::make_shared<HurtRelay>(*this)) {}
CuisineData::~CuisineData() = default;

void CuisineData::Initalize() {
    // This shared_ptr doesn't own the dish. The tables own it, and exist longer than these lists.
    const std::shared_ptr<CuisineData> self(std::shared_ptr<void>(), this);
    // These calls must come before the conditions for hits are removed from `Conditions` below, or
    // the callbacks, modules and nodes of those conditions would be missing from the lists.
    JoinParts(Hitcallbacks, Effects);
    JoinParts(Hitcallbacks, std::array{self});
    JoinParts(Hitcallbacks, Conditions);
    JoinParts(DefensiveModules, Effects);
    JoinParts(DefensiveModules, std::array{_hurtRelay});
    JoinParts(DefensiveModules, Conditions);
    JoinParts(OffensivePipelines, Effects);
    JoinParts(OffensivePipelines, std::array{self});
    JoinParts(OffensivePipelines, Conditions);

    CollectScores();
    JoinParts(OffensiveConditions, Conditions);
    // Afterwards `Conditions` holds only what can be judged without a hit, which is what
    // IsConditionOkay asks. ConditionOkay asks both lists.
    std::erase_if(Conditions, [](const auto& condition) {
        return dynamic_cast<IOffensiveCondition*>(condition.get()) != nullptr;
    });
    for (const auto& updater : Updaters2) {
        updater->Initialize(*this);
    }
}

void CuisineData::Craft() {
    if (auto* page = quastel::UI::CuisineUI::Instance()) {
        page->Craft(*this);
    }
}

// Collects the parts with which menus rate the dish. This runs only once, before `Initalize` moves the
// conditions for hits to `OffensiveConditions`.
void CuisineData::CollectScores() {
    // The list holds plain pointers to parts that the dish's other lists own, so those parts must
    // stay alive.
    if (!_scores.empty()) {
        return;
    }
    auto collect = [this](const auto& parts) {
        ForEach<IRecommendingScore>(parts, [this](IRecommendingScore& part) { _scores.push_back(&part); });
    };
    collect(Conditions);
    collect(Effects);
    collect(OffensiveConditions);
    collect(OffensiveHitCallbacksWhenConditionOkay);
    collect(ConditonOkeyOffensivePipelines);
    collect(Conditions);  // a second time, so that conditions count double in the score
}

int CuisineData::RecommendedingScore() {
    CollectScores();
    int score = 0;
    for (const IRecommendingScore* part : _scores) {
        score += part->RecommendingScore(*this);
    }
    return score;
}

bool CuisineData::IsConditionOkay() {
    if (!IsEquipt()) {
        return false;
    }
    // Looks for the first failing condition instead of only testing them all, so that the log can
    // give its position.
    const auto failing =
        std::ranges::find_if(Conditions, [this](const auto& condition) { return !condition->Okay(*this); });
    if (Log && failing != Conditions.end()) {
        const ICuisineCondition& condition = **failing;
        LogMessage(fmt::format("conditions[{}]:{} not okay", failing - Conditions.begin(),
                               NameOfType(typeid(condition))),
                   Key());
    }
    return failing == Conditions.end();
}

bool CuisineData::ConditionOkay(const DishHit& hit) {
    auto holds = [&](const auto& condition) { return condition->HitOkay(hit, *this); };
    // The dish's own attacks never meet its conditions. Otherwise an attack that the dish sets off
    // on a hit could set off the next one without end.
    return IsEquipt() && !Contains(Offensives, hit.Offensive) && std::ranges::all_of(Conditions, holds) &&
           std::ranges::all_of(OffensiveConditions, holds);
}

bool CuisineData::ConditionOkay(const quastel::AttackFormulaBelt& belt) {
    return belt.offensive && belt.defensive &&
           ConditionOkay(DishHit{belt.Result, *belt.offensive, *belt.defensive});
}

void CuisineData::Consumes(int number) {
    ForEach<IConsumable>(Conditions, [&](IConsumable& condition) { condition.Consume(number, *this); });
}

quastel::DamageTypes CuisineData::Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                            quastel::Defensive& defensive) {
    if (ConditionOkay(DishHit{damage, offensive, defensive})) {
        for (const auto& node : ConditonOkeyOffensivePipelines) {
            // The conditions are tested once, with the damage as it came in, and each node then
            // gets the result of the one before. Order matters: 10 plus 5, then doubled, is 30,
            // but doubled first it is 25.
            damage = node->Calculate(damage, offensive, defensive, *this);
        }
    }
    return damage;
}

void CuisineData::Callback(const quastel::AttackFormulaBelt& belt) {
    // These run at each hit, whether or not the conditions are met. They come before the test, so
    // what they change in the dish already counts for it.
    for (const auto& callback : CuisineOffensiveHitCallbacks) {
        callback->Hit(belt, *this);
    }
    if (ConditionOkay(belt)) {
        for (const auto& callback : OffensiveHitCallbacksWhenConditionOkay) {
            callback->OkayCallback(belt, *this);
        }
    }
}

// Returns whether the dish's own blows and bullets poison their targets. Poison that comes from a hit
// callback doesn't count.
bool CuisineData::HasDot() const {
    const auto poisons = [](const auto& part) {
        if (const auto* appender = dynamic_cast<const DebuffAppender*>(part.get())) {
            return Has<Poison>(appender->Debuffes);
        }
        if (const auto* shots = dynamic_cast<const BulletEmitter2*>(part.get())) {
            return Has<Poison>(shots->BulletHellManager->Debuffes);
        }
        const auto* blow = dynamic_cast<const TriggerAttack*>(part.get());
        return blow && dynamic_cast<const Poison*>(blow->AttackData2->DeBuff.get());
    };
    return std::ranges::any_of(Effects, poisons) || std::ranges::any_of(Updaters, poisons);
}

void CuisineData::Add(quastel::Offensive& offensive) {
    // Attacks that no longer exist leave null references, which would pile up here.
    std::erase_if(Offensives, [](const Ref<quastel::Offensive>& attack) { return !attack; });
    if (!Contains(Offensives, offensive)) {
        Offensives.emplace_back(offensive);
    }
    // If the data of the dish's attack has no sound, gives it one.
    if (AttackData2* attack = offensive.AttackData2.get();
        attack && attack->Sfx.empty() && !offensive.IsDot) {
        // A dish with the key `soup` gets `event:/FoodEffects/soup/Strike`. The name is written
        // into the attack's data, so it isn't set again later.
        attack->Sfx = "event:/FoodEffects/" + Key() + "/Strike";
    }
}

// Each step gets the result of the one before: first the dish's fixed growth, then its effects,
// then its nodes. The parameter's type is written with its namespace because the member
// `GrowingStatus` hides the name inside the class.
GrowingStatus CuisineData::Grow(pellorin::GrowingStatus growth) {
    growth = growth + GrowingStatus;
    auto grow = [&](IGrowingStatusNode& node) { growth = node.Calcuate(growth, *this); };
    ForEach<IGrowingStatusNode>(Effects, grow);
    ForEach<IGrowingStatusNode>(GrowingStatusNodes, grow);
    return growth;
}

// --- All dishes ---

void CuisineData::InitializeDataOnly() {
    // Emptied first, so that a second call doesn't report each dish as a duplicate.
    dishes.Clear();
    for (const auto& [name, dish] : AllPairs) {
        dish->IdInString = name;
        if (!dishes.Add(name, *dish)) {
            LogError("two dishes have this key", name);
        }
    }
}

std::span<CuisineDataBase* const> CuisineData::AllData() {
    return dishes.All();
}

CuisineDataBase* CuisineData::FindById(std::string_view key) {
    return dishes.Find(key);
}

// Resets only the marks for read and new dishes. Levels and cooked dishes are in UserStatus and
// stay untouched.
void CuisineData::Clear() {
    for (CuisineDataBase* dish : dishes.All()) {
        dish->IsRead = false;
        dish->SetIsNewArrival(false);
    }
}

}  // namespace pellorin
