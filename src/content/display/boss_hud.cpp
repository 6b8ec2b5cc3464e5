#include <algorithm>

#include "bullets/spell_card.h"
#include "components/game/sfx.h"
#include "content/display/battle_hud.h"
#include "content/monsters/moves.h"
#include "content/paper/slips.h"
#include "framework/layers.h"
#include "hero/animation_graph.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "localization/text_localizer.h"
#include "monsters/drone_boss.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "ui/chapter/boss_advice.h"
#include "ui/chapter/boss_display.h"
#include "ui/chapter/glass_lid.h"
#include "ui/chapter/papers.h"

namespace content {
namespace {

using host::Object;
using host::Rect;
using host::Vec2;

constexpr int kOrder = 104;  // behind the display that newer_hud.cpp builds
// Drawing orders of the glass lid: its back is behind the boss, its front is between him and the hero.
constexpr int kPaneOrder = -3, kLidOrder = 4;
constexpr int kShardOrder = 12;
constexpr Vec2 kCard{700, 66}, kHealth{584, 22}, kSlip{560, 32}, kShield{500, 8};
// Points between the screen's lower edge and the bar. The line of advice is in this gap.
constexpr float kAboveEdge = 36;
// Size of the steel cover on the health bar. Below the cover, a thin line of the bar is still visible.
constexpr Vec2 kSteel{584, 14};
constexpr host::Color kGold = host::Color::Hex(0xffc94f);

// While Nickle is behind her barrier, her figure is small, but her hit box keeps its size. The glass lid
// covers `fight.Body`, so this function makes `fight.Body` as small as the figure.
void FitNickle(const pellorin::Monster& boss, pellorin::BossFight& fight) {
    if (!pellorin::Lab_DroneBossData::Barrier) {
        return;
    }
    const Object& figure = *boss.FindPart(kStage);
    const Vec2 from = figure.Position().XY();
    const float size = figure.LocalScale().y;
    fight.Body = {from + (fight.Body.min - from) * size, from + (fight.Body.max - from) * size};
    fight.Lid = 1;
    fight.Crack = {};
    fight.AdviceWhileProtected = "貼著貓貼紙的箱子護著她，去碰它！";
}

bool IsInPlay(std::string_view key) {
    return std::ranges::any_of(pellorin::Monster::monsters, [key](const auto& each) {
        return each && !each->IsDead() && each->MonsterData.Key() == key;
    });
}

// The spell card with Simmer's prisoner Richter breaks when Richter is beaten. So the glass lid over Simmer
// shows Richter's health. Before he appears, the lid is whole.
//
// Moves the glass lid over Simmer herself. Otherwise it would stand over the middle between her sword and her
// hook.
void FitSimmer(const pellorin::Monster& boss, pellorin::BossFight& fight) {
    const float aside = boss.FindPart(kStage)->Position().x - fight.Body.Center().x;
    fight.Body = {fight.Body.min + Vec2{aside, 0}, fight.Body.max + Vec2{aside, 0}};
    if (const std::optional<float> guard = boss.SpellCard ? boss.SpellCard->Guard() : std::nullopt) {
        fight.Lid = *guard;
        fight.Clock = 0;
        fight.Crack = {};
        fight.AdviceWhileProtected = IsInPlay("Richter") ? "先打鏈子那頭的人！" : "";
    }
}

// Hides Shawama's glass lid while he waits at his rail, because the rock above the room hides Shawama himself
// there.
void FitShawama(const pellorin::Monster& boss, pellorin::BossFight& fight) {
    const host::Clip* clip = boss.Graph->Playable().Current(0).Played();
    fight.IsAway = clip && clip->Name() == "WaitsAtRail";
}

constexpr std::string_view kShots = "把子彈打回去，砸裂罩子！";
constexpr pellorin::BossLook kBosses[] = {
    {.Key = "VineGolemEx", .Portrait = "boss/vine_golem/head_awake"},
    {.Key = "WangCaiEx", .Portrait = "boss/wancai/head", .Lid = "biscuits", .Cracks = "star"},
    {.Key = "BossGrillEx", .Portrait = "boss/grill_king/mask", .Lid = "roaster", .Cracks = "split"},
    {.Key = "Shawama",
     .Portrait = "boss/shawama/meat",
     .BodyMargin = {{0, -0.35f}, {0, 0}},
     .CorrectFight = FitShawama,
     .Tricks = {"盯住洋蔥，把它吐的子彈打回去！", pellorin::BossFight::kThrowHelpers,
                pellorin::BossFight::kLureVolley},
     .Lid = "ice"},
    {.Key = "MeatTurret",
     .Portrait = "boss/meat_turret/body",
     .Tricks = {kShots, "毒水漲了！站上浮臺，把子彈打回去！", "把那一大圈子彈打回去！"},
     .Lid = "jar",
     .Cracks = "star"},
    {.Key = "PlantBoss", .Portrait = "boss/plant_boss/head", .Bodies = {4, 3}, .Lid = "greenhouse"},
    {.Key = "PlantBoss_2", .Portrait = "boss/plant_boss/orange", .Bodies = {4, 2}, .Lid = "greenhouse"},
    {.Key = "PlantBoss_3", .Portrait = "boss/plant_boss/strawberry", .Bodies = {4, 1}, .Lid = "greenhouse"},
    {.Key = "PlantBoss_1",
     .Portrait = "boss/plant_boss/head",
     .BodyMargin = {{0, 0}, {0, 0.7f}},
     .Bodies = {4, 0},
     .Lid = "greenhouse"},
    // Nickle's last fight has a health bar of its own, so that she seems to be beaten before it begins.
    {.Key = "Lab_DroneBoss",
     .Portrait = "boss/drone_boss/head",
     .CorrectFight = FitNickle,
     .Lid = "flask",
     .Cracks = "split"},
    {.Key = "Lab_DroneBossPhase3", .Portrait = "boss/drone_boss/head", .Lid = "flask", .Cracks = "split"},
    {.Key = "SimmerBoss",
     .Portrait = "boss/simmer/head",
     .CorrectFight = FitSimmer,
     .Lid = "cake",
     .Cracks = "star"},
    {.Key = "SimmerArmy_General", .Portrait = "monster/SimmerArmy_General_head", .Lid = "cake"},
    {.Key = "SimmerArmy_Pyro", .Portrait = "monster/SimmerArmy_Pyro_head", .Tricks = {kShots}, .Lid = "cake"},
    {.Key = "SimmerArmy_Warlock", .Portrait = "monster/SimmerArmy_Warlock_head", .Lid = "cake"},
    {.Key = "Ruin_Cleric",
     .Portrait = "boss/ruin_cleric/face",
     .Tricks = {kShots, "躲開光束，把子彈打回去！", "站到罩子邊，引大嘴咬裂它！"},
     .Lid = "window",
     .Cracks = "split"},
    {.Key = "Coneboss",
     .Portrait = "boss/cone/head",
     .Tricks = {"", "站到罩子邊，引鋸子鋸裂它！", kShots},
     .Lid = "sundae"},
    {.Key = "", .Lid = "clock", .Cracks = "star"},  // the last boss, whose stage has its own bars
};

host::Image& AddBar(Object& parent, std::string_view name, Vec2 corner, Vec2 size, host::Color tint) {
    auto& bar = Add(parent, name, corner, size).Add<host::Image>();
    bar.Method = host::Image::Fill::Horizontal;
    bar.Tint = tint;
    bar.TakesPointer = false;
    return bar;
}

host::Image& Put(Object& parent, std::string_view name, std::string_view picture, Vec2 corner, Vec2 size) {
    host::Image& image = Draw(Add(parent, name, corner, size), picture);
    image.TakesPointer = false;
    return image;
}

host::Particles& ThrowGlass(std::string_view name, float radius, host::Spread size) {
    auto& pieces = host::CreateObject(name).Add<host::Particles>();
    pieces.Image = host::FindPicture("boss/lid/shard");
    pieces.Order = kShardOrder;
    pieces.PlayOnEnable = false;
    pieces.Radius = radius;
    pieces.Life = {0.5f, 0.9f};
    pieces.Speed = {1.5f, 4};
    pieces.Turn = {0, 360};
    pieces.Spin = {-500, 500};
    pieces.Size = size;
    pieces.Pull = {0, -8};
    return pieces;
}

// Makes lights that stay where they appear, for what flies at the lid. They have the colour of the hero's
// shots.
host::Particles& Shine(std::string_view name, std::string_view picture, host::Spread life, host::Spread size,
                       float endSize) {
    auto& lights = host::CreateObject(name).Add<host::Particles>();
    lights.Image = host::FindPicture(picture);
    lights.Order = kShardOrder;
    lights.PlayOnEnable = false;
    lights.Speed = {};
    lights.Life = life;
    lights.Turn = {0, 360};
    lights.Size = size;
    lights.EndSize = endSize;
    return lights;
}

// Builds the glass lid, which stands around the boss in the arena.
void BuildLid(pellorin::GlassLid& lid) {
    Object& parts = host::CreateObject("Lid");
    const auto add = [&parts](const char* name, int order) -> host::Sprite& {
        auto& sprite = host::CreateObject(name, &parts).Add<host::Sprite>();
        sprite.Order = order;
        return sprite;
    };
    lid.Pane = add("Pane", kPaneOrder);
    lid.Glass = add("Glass", kLidOrder);
    lid.Cracks = add("Cracks", kLidOrder);
    Object& glass = lid.Glass->Owner();
    glass.Layer = redev::ReceiverLayer;
    glass.Add<host::BoxCollider>().IsTrigger = true;
    lid.Shell = glass.Add<redev::quastel::Shell>();
    parts.SetActive(false);
    lid.Lid = parts;

    lid.Splinters = ThrowGlass("Splinters", 0.1f, {0.35f, 0.8f});
    lid.Shards = ThrowGlass("Shards", 0.5f, {0.7f, 1.8f});
    lid.Trail = Shine("Trail", "fx/charge_1", {0.3f, 0.4f}, {0.5f, 0.65f}, 0.3f);
    lid.Stars = Shine("Stars", "fx/shield_parry", {0.25f, 0.25f}, {0.5f, 0.5f}, 1.7f);
    lid.Sound = host::CreateObject("Sound", &lid.Owner()).Add<host::SoundSource>();
    lid.Sound->Output = pellorin::Sfx::Output();
}

constexpr float kAdviceHeight = 34;  // points

// Adds the line of advice for the player below the boss's bar. Above the bar it would cover the feet of the
// fighters.
void WriteAdvice(Object& canvas) {
    constexpr Vec2 kWords{1000, kAdviceHeight};
    Rect& slip = host::CreateRect("Advice", &canvas, kWords);
    host::Image& ground = Draw(slip.Owner(), "ui/dark_slip", kSlipBorder);
    ground.TakesPointer = false;
    host::Text& words = Write(host::CreateRect("Words", &slip.Owner(), kWords).Owner(), "", 23);
    words.Tint = kGold;
    words.TakesPointer = false;
    words.Owner().Add<redev::LocalizeOnStart>();
    auto& advice = canvas.Add<pellorin::BossAdvice>();
    advice.Slip = ground;
    advice.Words = words;
    advice.DefaultPlace = {{0.5f, 0}, {0, kAdviceHeight / 2 + 1}};
}

}  // namespace

void BuildBossHud() {
    Object& canvas = host::CreateCanvas("CanvasBoss", kOrder).Owner();
    auto& display = canvas.Add<pellorin::BossDisplay>();
    Rect& card = host::CreateRect("Card", &canvas, kCard);
    card.SetAnchor({0.5f, 0}).SetPivot({0.5f, 0});
    display.Card = card.Owner();
    display.Place = {0, kAboveEdge};
    display.RisesByWithStrip = kSlip.y;

    Rect& slip = host::CreateRect("Slip", &card.Owner(), kSlip);
    slip.SetAnchor({0.5f, 0}).SetPivot({0.5f, 1}).SetAnchoredPosition({0, 0});
    Draw(slip.Owner(), "boss/bar_card").TakesPointer = false;
    display.Slip = slip;
    display.Shield = AddBar(slip.Owner(), "Shield", {42, 14}, kShield, kGold);
    Put(slip.Owner(), "Clock", "ui/clock", {12, 4}, {26, 26});

    Put(card.Owner(), "Paper", "boss/bar", {0, 0}, kCard);
    display.Portrait = Put(card.Owner(), "Portrait", "boss/meat_turret/body", {22, 14}, {44, 40});
    display.Portrait->KeepAspect = true;
    display.Health = AddBar(card.Owner(), "Health", {92, 22}, kHealth, kAccent);
    Object& tears = Add(card.Owner(), "Tears", {92, 22}, kHealth);
    for (size_t i = 0; i < pellorin::BossDisplay::kMostCards; ++i) {
        Rect& tear = host::CreateRect("Tear", &tears, {4, kHealth.y + 8});
        auto& line = tear.Owner().Add<host::Image>();
        line.Tint = kPaper;
        line.TakesPointer = false;
        tear.Owner().SetLocalAngles({0, 0, i % 2 == 0 ? 8.0f : -8.0f});
        display.Tears.emplace_back(tear);
    }
    display.Chipped = AddBar(card.Owner(), "Chipped", {92, 22}, kSteel, kPaper);
    display.Steel = Put(card.Owner(), "Steel", "boss/bar_lid", {92, 22}, kSteel);
    display.Steel->Method = host::Image::Fill::Horizontal;
    host::Text& name = Write(Add(card.Owner(), "Name", {90, -18}, {500, 36}), "", 28, host::TextAlign::Left);
    name.Tint = kPaper;
    name.Style.Outline = 5;
    name.TakesPointer = false;
    name.Owner().Add<redev::LocalizeOnStart>();
    display.Name = name;
    WriteAdvice(canvas);
    Rect& advice = *canvas.Get<pellorin::BossAdvice>()->Slip->Owner().Get<Rect>();
    FadeOverOthers(canvas, pellorin::Paper::Card, {card, advice});
    display.Lid = canvas.Add<pellorin::GlassLid>();
    BuildLid(*display.Lid);
    display.Looks = kBosses;
    display.Pose = kPose;
    card.Owner().SetActive(false);
}

void RaiseBossHud() {
    // Offset in points from the middle of the upper edge. There is space between the hero's health and the
    // buttons.
    constexpr Vec2 kFromTop{30, -30};
    Object& canvas = *host::Find("CanvasBoss");
    canvas.Find("Card")->Get<Rect>()->SetAnchor({0.5f, 1}).SetPivot({0.5f, 1});
    auto& display = *canvas.Get<pellorin::BossDisplay>();
    display.Place = kFromTop;
    display.RisesByWithStrip = 0;
    const float below = kCard.y + kSlip.y + kAdviceHeight / 2;
    canvas.Get<pellorin::BossAdvice>()->DefaultPlace = {{0.5f, 1}, kFromTop - Vec2{0, below}};
}

}  // namespace content
