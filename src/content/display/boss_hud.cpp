#include "content/display/battle_hud.h"
#include "content/paper/slips.h"
#include "host/scene/scene.h"
#include "ui/chapter/boss_display.h"

namespace content {
namespace {

using host::Object;
using host::Rect;
using host::Vec2;

constexpr int kOrder = 104;  // below the newer display
constexpr Vec2 kCard{700, 66}, kHealth{584, 22}, kSlip{560, 32}, kShield{524, 8};
constexpr float kAboveEdge = 44;  // of the screen, in points: there is room for the slip
constexpr host::Color kGold = host::Color::Hex(0xffc94f);

// Whose face is in the circle.
constexpr std::pair<const char*, const char*> kPortraits[] = {
    {"MeatTurret", "boss/meat_turret/body"},
    {"Lab_DroneBoss", "boss/drone_boss/head"},
    {"Lab_DroneBossPhase3", "boss/drone_boss/head"},
    {"PlantBoss", "boss/plant_boss/head"},
    {"PlantBoss_1", "boss/plant_boss/head"},
    {"PlantBoss_2", "boss/plant_boss/head"},
    {"PlantBoss_3", "boss/plant_boss/head"},
    {"SimmerBoss", "boss/simmer/head"},
    {"SimmerArmy_General", "monster/SimmerArmy_General_head"},
    {"SimmerArmy_Pyro", "monster/SimmerArmy_Pyro_head"},
    {"SimmerArmy_Warlock", "monster/SimmerArmy_Warlock_head"},
    {"Ruin_Cleric", "boss/ruin_cleric/face"},
    {"Coneboss", "boss/cone/head"},
    {"Shawama", "boss/shawama/meat"},
    {"WangCaiEx", "boss/wancai/head"},
    {"VineGolemEx", "boss/vine_golem/head_awake"},
    {"BossGrillEx", "boss/grill_king/mask"},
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

}  // namespace

void BuildBossHud() {
    Object& canvas = host::CreateCanvas("CanvasBoss", kOrder).Owner();
    auto& display = canvas.Add<pellorin::BossDisplay>();
    Rect& card = host::CreateRect("Card", &canvas, kCard);
    card.SetAnchor({0.5f, 0}).SetPivot({0.5f, 0}).SetAnchoredPosition({0, kAboveEdge});
    display.Card = card.Owner();

    Rect& slip = host::CreateRect("Slip", &card.Owner(), kSlip);
    slip.SetAnchor({0.5f, 0}).SetPivot({0.5f, 1}).SetAnchoredPosition({0, 0});
    Draw(slip.Owner(), "boss/bar_card").TakesPointer = false;
    display.Slip = slip;
    display.Shield = AddBar(slip.Owner(), "Shield", {18, 14}, kShield, kGold);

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
    host::Text& name = Write(Add(card.Owner(), "Name", {90, -18}, {500, 36}), "", 28, host::TextAlign::Left);
    name.Tint = kPaper;
    name.Style.Outline = 5;
    name.TakesPointer = false;
    display.Name = name;
    for (const auto& [key, picture] : kPortraits) {
        display.Portraits.emplace_back(key, host::FindPicture(picture));
    }
    card.Owner().SetActive(false);
}

}  // namespace content
