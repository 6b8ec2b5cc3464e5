/*
 * Fills the first page of the status book. HomeRows reads the saved game and the current player
 * and builds the translated rows in the order in which they are shown. Refresh then writes them
 * into the cells that the constructor has found, one row for each cell, and hides the cells that
 * are left over.
 */
#include "ui/status_book/older/home_page.h"

#include <fmt/format.h>

#include "engine/extension.h"
#include "framework/text.h"
#include "hero/hero_manager.h"
#include "localization/translated_words.h"
#include "progress/extra_cuisine.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "weapons/energy.h"

namespace pellorin {
namespace {

// Returns the sum of all bonuses of type `Bonus` that the hero has bought. They are valid until the next boss
// is beaten.
template <class Bonus>
int SumOf(const UserStatus& player) {
    // Bonuses of other types are in the same list, so the cast picks out the right ones. Health
    // bonuses of 10 and 20 with a damage bonus of 5 between them give 30 for ExtraHealth.
    int sum = 0;
    for (const auto& bought : player.ExtraCuisine) {
        sum += dynamic_cast<const Bonus*>(bought.get()) ? bought->Value : 0;
    }
    return sum;
}

}  // namespace

std::vector<HomeRow> HomeRows() {
    const UserData& record = QSManager::Instance->UserData;
    const UserStatus& player = UserStatus::Current();
    std::vector<HomeRow> rows;
    const auto add = [&rows](std::string_view key, int value, std::string_view format = "{0}") {
        // Values below 1 get no row. The deaths and the cooking level don't go through `add`, so
        // their rows are there even for a new player.
        if (value >= 1) {
            rows.push_back({Translate(key), fmt::format(fmt::runtime(format), value)});
        }
    };
    rows.push_back({Translate("死亡次數"), std::to_string(record.DeathCount)});
    add("最大瞬間輸出", TruncateToInt(record.MaxDamageRecord));
    add("最大每秒輸出", TruncateToInt(record.DPSRecord));
    add("總受到傷害", TruncateToInt(record.TotoalHurt));
    rows.push_back({Translate("廚藝等級"), record.GetDifficultyName()});
    add("增加最大生命", player.AddHealthMaxPermanent, "+{0}");
    add("增加刀劍傷害", player.AddSwordDamagePercentPermanent, "+{0}%");
    // The empty format leaves the value blank, so this row shows only its name.
    add("New Game +", player.NewGamePlus, "");
    add("暫時增加最大生命", SumOf<ExtraHealth>(player), "+{0}");
    add("暫時增加傷害", SumOf<ExtraDamage>(player), "+{0}%");
    return rows;
}

StatusHomePage::StatusHomePage(const Object& page)
    : _maxHealthValue(page.Find("Center/Status/LI/Value")->Get<Text>()),
      _maxManaValue(page.Find("Center/Status/LI (1)/Value")->Get<Text>()) {
    for (Object* row : page.Find("Center/ParameterList")->Children()) {
        _paraCells.push_back({row, row->Find("Key")->Get<Text>(), row->Find("Value")->Get<Text>()});
    }
}

void StatusHomePage::Refresh() {
    // Without a hero in the scene, the health keeps the text that it had before.
    if (auto* hero = redev::quastel::HeroManager::Instance.Get()) {
        _maxHealthValue->Words = ToStringCache(static_cast<int>(hero->Health().max));
    }
    _maxManaValue->Words = ToStringCache(Mana::Instance().Max());
    const std::vector<HomeRow> rows = HomeRows();
    for (size_t i = 0; i < _paraCells.size(); ++i) {
        const ParaCell& cell = _paraCells[i];
        // With 6 rows and 10 cells, the last 4 cells are switched off. They come back when a later
        // refresh has more rows.
        cell.Root->SetActive(i < rows.size());
        if (i < rows.size()) {
            ShowTranslated(*cell.Key, rows[i].Key);
            ShowTranslated(*cell.Value, rows[i].Value);
        }
    }
}

}  // namespace pellorin
