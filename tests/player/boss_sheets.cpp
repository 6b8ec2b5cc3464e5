// The sheet "bosses": those of the table as on "monsters", and their spell cards. Those of a first journey
// and the last one are no such monsters: they are shown in their rooms, at all that they do by themselves.

#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <set>

#include "combat/defensive.h"
#include "framework/game_side.h"
#include "host/scene/world.h"
#include "monster_sheets.h"
#include "monsters/monster_data2.h"
#include "prey.h"
#include "script.h"
#include "sheets.h"
#include "sounds.h"
#include "stages/final_boss/records.h"
#include "state.h"

namespace {

using host::Area;
using host::Vec2;
using pellorin::MonsterData2;
using player::Do;
using player::ScreenCell;
using player::StateAt;

// How one gets into the fight with somebody who has a room.
struct Room {
    std::string_view Boss;
    std::vector<std::string_view> Way;
};
const Room kElders[] = {
    {"VineGolem",
     {"load VineGolemBossRoom", "until 20 hero.can_move == true", "stroll VineTrigger", "press Interact",
      "hear 10", "until 9 elder.key == VineGolem"}},
    {"WanCai",
     {"load WangCaiBossRoom", "until 20 hero.can_move == true", "hold Right", "until 9 talk.shows == true",
      "release Right", "hear 9", "until 9 elder.key == WanCai"}},
    {"GrillKing",
     {"load _14_AreRiShan_GrillBossRoom_pelkoRemaster", "until 20 hero.can_move == true",
      "stroll GrillTrigger", "press Interact", "hear 30", "until 5 elder.key == GrillKing"}},
};
constexpr std::string_view kLast = "Putrid";
constexpr Vec2 kInPit{6, 1.7f};

// What a developer presses to come to a card, and past it; some fill up again before it.
bool SkipTo(bool card, const std::string& who) {
    constexpr int kTries = 60;
    const auto isThere = [&] {
        const host::Json now = StateAt(who + ".card");
        return (now.ToBool() || now.ToInt() > 0) == card;
    };
    for (int i = 0; i < kTries && !isThere(); ++i) {
        for (const char* line : {"debug", "press key:F12", "debug off", "wait 0.4"}) {
            Do(line);
        }
    }
    return isThere();
}

// Each card that he casts, until he has no more.
void ShowCards(const std::string& who, const std::function<void()>& between) {
    constexpr int kMost = 9;
    constexpr float kCast = 0.5f;  // seconds since it may have begun
    redev::IHero::Instance->Defender()->isSandBag = true;
    for (int card = 1; card <= kMost && !StateAt(who + ".key").IsNull(); ++card) {
        between();
        if (!SkipTo(true, who)) {
            return;
        }
        player::Moment(fmt::format("card {}", card), kCast);
        Do("wait 1.5");
        ScreenCell(fmt::format("card {} begins", card), player::kThirdOfRow);
        Do("wait 5");
        if (StateAt("talk.shows").ToBool()) {  // Simmer has a last word first
            Do("hear 12");
            Do("wait 5");
        }
        ScreenCell(fmt::format("card {} in full", card), player::kThirdOfRow);
        if (!SkipTo(false, who)) {
            return;
        }
        Do("wait 2");
    }
}

// Whatever an elder does for the first time: at its sign, and a moment later. The hero keeps beside him.
void Watch(std::set<std::string>& seen) {
    constexpr int kFrames = 14 * 60, kMoments[] = {20, 45};
    constexpr float kClose = 0.7f, kBeside = 1.3f;
    constexpr Vec2 kAround{5, 3.1f}, kAbove{0, 0.9f};
    static const Vec2 home = redev::IHero::Instance->WorldPosition();
    std::string last;
    int since = 0;
    for (int frame = 0; frame < kFrames; ++frame, ++since) {
        player::StepFrame();
        const std::string clip = StateAt("elder.clip").ToText();
        const auto foes = player::OlderPrey();
        const auto boss = std::ranges::find_if(foes, &player::Prey::IsBoss);
        if (boss == foes.end()) {
            continue;
        }
        const Vec2 hero = redev::IHero::Instance->WorldPosition();
        if (std::exchange(last, clip) != clip) {
            since = 0;
            const bool rests = clip == "Idle" || clip == "Walk" || clip == "Run";
            if (!rests) {
                player::Moment(clip);
            }
            if (rests && std::abs(boss->Place.x - hero.x) < kClose) {
                const float side = boss->Place.x > home.x ? -kBeside : kBeside;
                redev::IHero::Instance->SetWorldPosition({boss->Place.x + side, home.y});
            }
        }
        if (std::ranges::count(kMoments, since) > 0 &&
            seen.insert(fmt::format("{} {}", clip, since)).second) {
            player::Cell(fmt::format("{} {:.2f}", clip, static_cast<float>(since) * host::kFrameSeconds),
                         Area::Around({(boss->Place.x + hero.x) / 2, home.y + kAbove.y}, kAround));
        }
    }
}

void ShowLast() {
    Do("load _Chpt03_FinalBoss");
    for (const char* line : {"hear 12", "hear 12", "hear 12", "until 12 hero.can_move == true", "wait 1"}) {
        Do(line);
    }
    const auto& stages = pellorin::final_boss::FinalStageRecord().putridStages;
    for (size_t state = 0; state < stages.size(); ++state) {
        if (state == 2) {
            for (const char* line : {"putrid arena", "hear 20", "until 20 putrid.counter < 89.9"}) {
                Do(line);
            }
        }
        const auto show = [&](const char* kind, size_t count) {
            for (size_t i = 0; i < count; ++i) {
                Do(fmt::format("putrid {} {} {}", kind, state, i));
                player::Moment(fmt::format("{} {} {}", kind, state, i));
                for (const char* moment : {"begins", "goes on", "in full"}) {
                    Do("wait 2");
                    ScreenCell(fmt::format("{} {} {} {}", kind, state, i, moment), player::kThirdOfRow);
                }
                Do("putrid nothing");
                Do("wait 1");
            }
        };
        show("action", stages[state].actions.size());
        show("card", stages[state].spells.size());
    }
}

std::vector<std::string> Keys() {
    std::vector<std::string> keys;
    for (const MonsterData2* kind : MonsterData2::Datas()) {
        if (kind->SpellCards) {
            keys.push_back(kind->Key());
        }
    }
    for (const Room& room : kElders) {
        keys.emplace_back(room.Boss);
    }
    keys.emplace_back(kLast);
    return keys;
}

const player::Sheet kBosses("bosses", Keys, [](const std::string& key) {
    if (key == kLast) {
        ShowLast();
        return;
    }
    if (const auto* room = std::ranges::find(kElders, key, &Room::Boss); room != std::end(kElders)) {
        std::ranges::for_each(room->Way, [](std::string_view line) { Do(line); });
        std::set<std::string> seen;
        ShowCards("elder", [&seen] { Watch(seen); });
        return;
    }
    {
        player::Sitters sitters(key);
        sitters.Stand();
        sitters.Attack();
        sitters.Suffer();
    }
    Do("load Pit_1_" + key);
    Do("until 20 hero.can_move == true");
    redev::IHero::Instance->SetWorldPosition(kInPit);
    Do("until 9 boss.key == " + key);
    ShowCards("boss", [] { redev::IHero::Instance->SetWorldPosition(kInPit); });
});

}  // namespace
