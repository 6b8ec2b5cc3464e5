// The sheet "bosses": those of the table as on the sheet "monsters", and their spell cards. The older bosses
// of a first journey and the last boss aren't in that table: they are shown in their rooms, in all that they
// do by themselves.

#include <fmt/format.h>

#include <functional>
#include <map>
#include <set>

#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "framework/game_side.h"
#include "host/scene/world.h"
#include "monster_sheets.h"
#include "monsters/monster_data2.h"
#include "script.h"
#include "sheets.h"
#include "sounds.h"
#include "stages/final_boss/records.h"
#include "state.h"

namespace {

using pellorin::MonsterData2;
using player::Do;
using player::DoAll;
using player::StateAt;

// How to get into the fight with an older boss, who has a room of his own.
const std::map<std::string, std::vector<std::string>> kElders = {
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
constexpr std::string_view kLastBoss = "Putrid", kAction = "action";

void ScreenCell(const std::string& name) {
    player::ScreenCell(name, player::kThirdOfRow);
}

// Presses the developers' key that takes health from the boss, until he begins a spell card, or has ended it.
// Some bosses regain their health before a spell card.
bool SkipTo(bool card, const std::string& who) {
    constexpr int kMaxTries = 60;
    for (int i = 0; i < kMaxTries; ++i) {
        const host::Json now = StateAt(who + ".card");
        if ((now.ToBool() || now.ToInt() > 0) == card) {
            return true;
        }
        DoAll({"debug", "press key:F12", "debug off", "wait 0.4"});
    }
    return false;
}

// Shows each spell card that the boss casts, until he has no more.
void ShowCards(const std::string& who, const std::function<void()>& between) {
    constexpr float kCastTime = 0.5f;  // seconds before this, in which the spell card may have begun
    redev::IHero::Instance->Defender()->isSandBag = true;
    for (int card = 1; !StateAt(who + ".key").IsNull(); ++card) {
        between();
        if (!SkipTo(true, who)) {
            return;
        }
        player::Moment(fmt::format("card {}", card), kCastTime);
        Do("wait 1.5");
        ScreenCell(fmt::format("card {} begins", card));
        Do("wait 5");
        if (StateAt("talk.shows").ToBool()) {  // Simmer has a last word first
            DoAll({"hear 12", "wait 5"});
        }
        ScreenCell(fmt::format("card {} in full", card));
        if (!SkipTo(false, who)) {
            return;
        }
        Do("wait 2");
    }
}

// Shows each clip that an older boss plays for the first time: at its warning, and a moment later.
void Watch(std::set<std::string>& seen) {
    constexpr int kFrames = 14 * 60, kSignFrame = 20, kBlowFrame = 45;
    const std::set<std::string> gaits = {"Idle", "Walk", "Run", "Turn", "TurnAround", "Dead"};
    std::string last;
    int since = 0;
    for (int frame = 0; frame < kFrames; ++frame) {
        player::StepFrame();
        const std::string clip = StateAt("elder.clip").ToText();
        since = clip == last ? since + 1 : 0;
        if (std::exchange(last, clip) != clip && frame > 0 && !gaits.contains(clip)) {
            player::Moment(clip);
        }
        const std::string name =
            fmt::format("{} {:.2f}", clip, static_cast<float>(since) * host::kFrameSeconds);
        if ((since == kSignFrame || since == kBlowFrame) && seen.insert(name).second) {
            ScreenCell(name);
        }
    }
}

// A friend's tin is bent by the blow that begins a spell card, and bursts once the card is over.
void BreakTin() {
    constexpr int kMaxFrames = 20 * 60;
    host::Object& tin = *host::Find("FinalBossStage01_SimmerTurret_0000");
    auto& body = *tin.GetBelow<redev::quastel::Defensive>(true);
    body.CurrentHealth.value = 0;
    body.HitCallback({});
    for (const char* name : {"a tin bends", "a tin bursts"}) {
        for (int i = 0; i < kMaxFrames && !tin.Find("Blast")->IsActive(); ++i) {
            player::StepFrame();
        }
        player::Moment(name);
        Do("wait 0.2");
        ScreenCell(name);
        DoAll({"wait 3", "debug", "press key:F12", "debug off"});
    }
    Do("hear 20");
}

void ShowLast() {
    DoAll({"load _Chpt03_FinalBoss", "hear 12", "hear 12", "hear 12", "until 12 hero.can_move == true",
           "wait 1"});
    BreakTin();
    DoAll({"load _Chpt03_FinalBoss", "until 12 hero.can_move == true", "wait 1"});
    const auto& stages = pellorin::final_boss::FinalStageRecord().putridStages;
    for (size_t state = 0; state < stages.size(); ++state) {
        if (state == 2) {
            DoAll({"putrid arena", "hear 20", "until 20 putrid.counter < 89.9"});
        }
        for (const auto& [kind, count] :
             {std::pair{kAction, stages[state].actions.size()}, {"card", stages[state].spells.size()}}) {
            for (size_t i = 0; i < count; ++i) {
                const std::string name = fmt::format("{} {} {}", kind, state, i);
                Do("putrid " + name);
                for (const char* moment : {" begins", " goes on", " in full"}) {
                    Do("wait 2");
                    ScreenCell(name + moment);
                }
                if (kind != kAction || stages[state].actions[i].cooldown > 0) {  // otherwise the boss rests
                    player::Moment(name, 6);
                }
                DoAll({"putrid nothing", "wait 1"});
            }
        }
    }
}

std::vector<std::string> Keys() {
    std::vector<std::string> keys;
    for (const MonsterData2* kind : MonsterData2::Datas()) {
        if (kind->SpellCards) {
            keys.push_back(kind->Key());
        }
    }
    for (const auto& [elder, way] : kElders) {
        keys.push_back(elder);
    }
    keys.emplace_back(kLastBoss);
    return keys;
}

const player::Sheet kBosses("bosses", Keys, [](const std::string& key) {
    if (key == kLastBoss) {
        ShowLast();
    } else if (const auto elder = kElders.find(key); elder != kElders.end()) {
        DoAll(elder->second);
        std::set<std::string> seen;
        ShowCards("elder", [&seen] { Watch(seen); });
    } else {
        player::ShowBesideHero(key);
        const auto stand = [] { redev::IHero::Instance->SetWorldPosition({6, 1.7f}); };
        DoAll({"load Pit_1_" + key, "until 20 hero.can_move == true"});
        stand();
        Do("until 9 boss.key == " + key);
        ShowCards("boss", stand);
    }
});

}  // namespace
