/*
 * Keeps the table of weapons, and answers questions about a weapon's progress, texts and attack.
 * InitializeDataOnly fills the table from AllPairs and gives each weapon the key that Icon uses
 * later, so it has to run before lookups by key. Whether a weapon is crafted or equipped is looked
 * up in the player's status at each call, while the marks for read and new are stored in the
 * weapon itself. The two fists are separate objects for empty hands.
 */
#include "weapons/weapon_data2.h"

#include <fmt/format.h>

#include "cuisine/cuisine_data.h"
#include "engine/extension.h"
#include "host/base/log.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/bows.h"
#include "weapons/raising_shield.h"

namespace pellorin {
namespace {

RecordTable<WeaponData2Base> weapons;

// A fist, for a hand without a weapon.
class WeaponDataBareHand : public WeaponData2 {
public:
    WeaponDataBareHand(std::string_view key, pellorin::WeaponSlot slot, std::string_view clip, int damage,
                       std::string_view sound) {
        SetKey(key);
        Name = "名稱";
        DescriptionTemplate = "描述：挖洞{0}，挖洞{1}";
        DescribingValues = ValueGiver({0.0f, 1.0f});
        WeaponSlot = slot;
        AnimationClipName = clip;
        SFX = sound;
        AttackData_Any = std::make_shared<AttackData2>(damage);
        AttackData_Any->IsMelee = AttackData_Any->IsBareHand = true;
        AttackData_Any->Sfx = "event:/Hit/Physical";
        AttackData_Any->Fx = std::make_shared<Fx>();
        AttackData_Any->Fx->Path = std::make_shared<RelativeToPrefab>("FxHitMass");
    }

protected:
    const host::Clip* UsualClip() const override {
        auto& dish = CuisineData2List_c3::OraOraPunchMain;
        // The dish's clip replaces the usual one only if it has been set and the dish is equipped.
        return dish.Clip && dish.IsEquipt() ? dish.Clip : WeaponData2::UsualClip();
    }
};

}  // namespace

WeaponData2Base& WeaponData2Base::BareHand_main() {
    // The fist is created at the first call, and the same object is returned from then on.
    static WeaponDataBareHand hand("BareHand_main", WeaponSlot::Main, "Combo_0", 3,
                                   "event:/Weapon/Barehand/Swing");
    return hand;
}

WeaponData2Base& WeaponData2Base::BareHandSub() {
    static WeaponDataBareHand hand("BareHandSub", WeaponSlot::Sub, "Hack", 1,
                                   "event:/Weapon/Barehand/SwingSub");
    return hand;
}

std::string_view GetSlotName(WeaponSlot slot) {
    return slot == WeaponSlot::Main ? "主手" : "副手";
}

WeaponData2Base::WeaponData2Base() = default;
WeaponData2Base::WeaponData2Base(WeaponRecord record) : WeaponRecord(std::move(record)) {}
WeaponData2Base::~WeaponData2Base() = default;

// --- Known, crafted or equipped ---

bool WeaponData2Base::IsRevealed() const {
    return !RequirdRecipe || RequirdRecipe->IsObtained();
}

bool WeaponData2Base::IsCrafted() const {
    // Either record is enough: the current status, or a practice count above zero in the user
    // data.
    if (UserStatus::Current().Crafted.Contains(this)) {
        return true;
    }
    return QSManager::Instance &&
           QSManager::Instance->UserData.WeaponCrafting().FindWeaponInCache(*this).PracticeCount > 0;
}

bool WeaponData2Base::IsEquiped() const {
    const UserStatus& status = UserStatus::Current();
    return status.MainWeapon() == this || status.SubWeapon() == this;
}

bool WeaponData2Base::CanCraft() const {
    // Without a QSManager there is no experience to compare, so the answer is false.
    return IsRevealed() && UserStatus::Current().Ingredients.IsAvailable(Ingredients3) &&
           QSManager::Instance && QSManager::Instance->UserData.Exp >= ExpRequired;
}

void WeaponData2Base::Read() {
    if (_isNewArrival) {
        _isNewArrival = false;
        // A weapon that can't be crafted yet stops being new but stays unread. Later calls don't
        // change that unless it is marked as new again.
        IsRead = IsRead || CanCraft();
    }
}

bool WeaponData2Base::IsRecommended(const CuisineData& dish) const {
    return (IsSword && dish.IsForSword) || (IsAxe && dish.IsForAxe) || (IsChain && dish.IsForChain);
}

// --- Its texts ---

namespace {

// Values that are inserted into a text have a colour. This gives the same colour to numbers that are already
// in the text.
std::string ColorNumbers(std::string_view text) {
    std::string colored;
    while (!text.empty()) {
        const auto [words, number] = TakeNumber(text);
        // A number right after an opening brace is the index of a placeholder and must stay plain
        // for the formatter. In "5 hits, {0}" the 5 gets a colour and the 0 doesn't.
        const bool isWritten = !number.empty() && !words.ends_with('{');
        colored += words;
        colored +=
            isWritten ? fmt::format("<color=#{}>{}</color>", NumberColor, number) : std::string(number);
    }
    return colored;
}

}  // namespace

std::string WeaponData2Base::DescriptionFormated() {
    // The colours go in before the values; otherwise numbers inside the inserted values would be
    // coloured again.
    return FormatDescription(ColorNumbers(Translate(DescriptionTemplate)),
                             DescribingValues ? DescribingValues(*this) : std::vector<DescribedValue>());
}

std::string WeaponData2Base::LockingDescription() const {
    const std::string name = RequirdRecipe ? Translate(RequirdRecipe->Name) : "";
    return FormatText(Translate("需要「{0}」"), {&name, 1});
}

const Picture* WeaponData2Base::Icon() const {
    return GetWeaponIcon(_key);
}

RaisingShield* WeaponData2Base::RaisingShield() const {
    for (const auto& action : OnKeyPress) {
        if (auto* shield = dynamic_cast<pellorin::RaisingShield*>(action.get())) {
            return shield;
        }
    }
    return nullptr;
}

const AttackData2* WeaponData2Base::FirstAttackData() const {
    // The order matters: the first combo wins, then the shot of a bow, then the weapon's own
    // attack. The result can be null.
    if (!Combos.empty()) {
        return Combos.front().AttackData_Any.get();
    }
    const auto* bow = OnKeyUp.empty() ? nullptr : dynamic_cast<const BowReleasing*>(OnKeyUp.front().get());
    return bow ? bow->bulletEmitter->AttackData().get() : AttackData_Any.get();
}

// --- All weapons ---

void WeaponData2Base::InitializeDataOnly() {
    // Emptying the table first lets this run again without reporting each key as a duplicate.
    weapons.Clear();
    for (const auto& [name, weapon] : AllPairs) {
        // The key is set before Add can refuse the weapon, so a duplicate is logged but still
        // carries its name.
        weapon->_key = name;
        if (!weapons.Add(name, *weapon)) {
            LogError("two weapons have this key", name);
        }
    }
}

std::span<WeaponData2Base* const> WeaponData2Base::AllData() {
    return weapons.All();
}

WeaponData2Base* WeaponData2Base::FindByKey(std::string_view key) {
    return weapons.Find(key);
}

void WeaponData2Base::Clear() {
    for (WeaponData2Base* weapon : weapons.All()) {
        // The weapons stay in the table; just their marks for read and new are reset.
        weapon->IsRead = false;
        weapon->SetIsNewArrival(false);
    }
}

}  // namespace pellorin
