#include "content/stages/siege_turns.h"

#include <algorithm>
#include <string_view>
#include <utility>

#include "content/stages/stage_parts.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "stages/tower_defence.h"
#include "ui/chapter/boss_advice.h"

namespace content {
namespace {

using host::Color;
using host::Object;
using host::Vec2;
using pellorin::SceneDataTowerDefence;

// Numbers of delivered dishes at which the siege changes.
constexpr int kLampsOut = 7, kSkyGlows = 14;
static_assert(kSkyGlows < SceneDataTowerDefence::MyPotProgressMax);

struct Word {
    int Dishes;  // number of delivered dishes at which the friend says the words
    std::string_view Text;
};
// There is no row for ten dishes, because a conversation begins then.
constexpr Word kWords[] = {
    {1, "西米：「一道了！還有二十道！」"},
    {3, "奈珂：「湯有味道了。好不好喝，還在計算。」"},
    {5, "橘兒：「好燙！……好香！……好燙！」"},
    {kLampsOut, "奈珂：「它們關了路燈。現在兩邊都來。」"},
    {8, "橘兒：「沒關係，鍋子下面有火！」"},
    {12, "西米：「不准偷喝！……好啦，一口！」"},
    {kSkyGlows, "西米：「你看天上！整個首都都聞到了！」"},
    {17, "奈珂：「左側三十，右側三十。殭屍先生：一百。」"},
    {20, "西米：「只剩一道！跑！」"},
};

// Lets every third monster of a wave appear on the other side of its pot.
void AttackFromBothSides(const SceneDataTowerDefence& stage) {
    constexpr size_t kInterval = 3;
    for (const pellorin::PotToDefence& pot : stage.Pots()) {
        for (size_t i = 0; i < pot.Points.size(); i += kInterval) {
            const Vec2 place = pot.Points[i]->LocalPosition().XY();
            pot.Points[i]->SetLocalPosition(Vec2{-place.x, place.y});
        }
    }
}

class Turns : public host::Component {
public:
    host::Ref<host::Sprite> Sky;  // covers the scenery with a colour
    host::Ref<Object> Steam;      // over the hero's pot

    void Update(float) override {
        constexpr Color kDay{0, 0, 0, 0}, kNight = Color::Hex(0x0c1030).WithAlpha(0.6f),
                                          kGlow = Color::Hex(0xff8a3c).WithAlpha(0.3f);
        // in each frame the colour changes by this fraction of the remaining difference
        constexpr float kFadeFraction = 0.02f;
        const auto* stage = dynamic_cast<SceneDataTowerDefence*>(pellorin::SceneEvent::Current);
        // The stage's description is used again in each visit. Until the pots of this visit exist, its
        // numbers are from the visit before.
        if (!stage || !stage->Pots().front().Root) {
            return;
        }
        const int dishes = stage->MyPotProgress();
        if (std::exchange(_dishes, dishes) < dishes) {
            Deliver(*stage, dishes);
        }
        const Color goal = dishes >= kSkyGlows ? kGlow : dishes >= kLampsOut ? kNight : kDay;
        Sky->Tint = Lerp(Sky->Tint, goal, kFadeFraction);
    }

private:
    void Deliver(const SceneDataTowerDefence& stage, int dishes) {
        constexpr float kReadingTime = 4;  // seconds
        const auto* word = std::ranges::find(kWords, dishes, &Word::Dishes);
        if (word != std::end(kWords)) {
            pellorin::BossAdvice::SayAbove(word->Text, kReadingTime, pellorin::BossAdvice::kBelowCards);
        }
        if (dishes == kLampsOut) {
            AttackFromBothSides(stage);
        }
        Steam->SetActive(dishes >= kSkyGlows);
    }

    int _dishes = 0;
};

host::Sprite& AddSky(Vec2 middle) {
    constexpr float kCoverScale = 960;  // so large that no camera sees its edge
    constexpr int kOrderBeforeScenery = 2000;
    Object& sky = host::CreateObject("Siege sky");
    sky.SetPosition(middle);
    sky.SetLocalScale({kCoverScale, kCoverScale, 1});
    host::Sprite& sheet = AddPlainSheet(sky, {0, 0, 0, 0});
    sheet.Sorting = host::SortingLayer::Background;
    sheet.Order = kOrderBeforeScenery;
    return sheet;
}

Object& AddSteam(Vec2 pot) {
    constexpr int kBehindPots = -8;
    Object& steam = host::CreateObject("Steam over the capital");
    steam.SetPosition(pot + Vec2{0, 0.6f});
    auto& clouds = steam.Add<host::Particles>();
    clouds.Image = host::FindPicture("fx/steam");
    clouds.Order = kBehindPots;
    clouds.Loop = true;
    clouds.Rate = 5;
    clouds.Life = {2.5f, 4};
    clouds.Speed = {0.8f, 1.4f};
    clouds.Direction = {80, 100};
    clouds.Radius = 0.25f;
    clouds.Size = {1.5f, 3.5f};
    clouds.Spin = {-40, 40};
    steam.SetActive(false);
    return steam;
}

}  // namespace

void AddTurns(Object& ownPot) {
    auto& turns = ownPot.Add<Turns>();
    turns.Sky = AddSky(ownPot.Position().XY());
    turns.Steam = AddSteam(ownPot.Position().XY());
}

}  // namespace content
