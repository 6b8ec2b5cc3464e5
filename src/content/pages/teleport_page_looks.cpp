#include "content/pages/teleport_page_looks.h"

#include <string>

#include "content/pages/page_layers.h"
#include "content/paper/slips.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/ui/layout.h"
#include "localization/text_localizer.h"
#include "progress/teleport_stops.h"
#include "tables/cuisine_items/teleporting_stop_database.h"

// The teleport page looks like a travel card. The place is on the left, the people who live there are on the
// right. Below them is a row of lamps, one for each stop.
namespace content {
namespace {

using host::Object;
using host::TextAlign;
using host::TextRow;
using host::Vec2;
using pellorin::TelportingStopData;

constexpr Vec2 kCard{100, 60}, kCardSize{1080, 440}, kPhoto{132, 96}, kPhotoSize{560, 330};
constexpr Vec2 kIcon{104, 104}, kFirstIcon{740, 262};
constexpr Vec2 kLamps{92, 608}, kLampsSize{1120, 40}, kLamp{22, 30};

constexpr Vec2 IconAt(int index) {
    return kFirstIcon + Vec2{static_cast<float>(index % 3) * 130, static_cast<float>(index / 3) * 108};
}

const PageLayer kLayers[] = {
    {"20_Card", "ui/slip", kCard, kCardSize, kSlipBorder},
    {"21_PhotoBack", "ui/dark_slip", kPhoto - Vec2{12, 12}, kPhotoSize + Vec2{24, 24}, kSlipBorder},
    {"19_TeleportStopImage", "bg/camp_1_far", kPhoto, kPhotoSize},
    {"04_TeleportStopNameText",
     "",
     {724, 84},
     {430, 96},
     0,
     38,
     kInk,
     TextAlign::Center,
     TextRow::Middle,
     true},
    {"03_TeleportStopTextStory", "", {132, 444}, {560, 38}, 0, 26, kInk, TextAlign::Center},
    {"11_TeleportMonsterInfoText", "", {724, 200}, {430, 44}, 0, 28, kAccentShade, TextAlign::Center},
    {"12_TeleportMonsterInfoIcon01", "ui/monster_unknown", IconAt(0), kIcon},
    {"13_TeleportMonsterInfoIcon02", "ui/monster_unknown", IconAt(1), kIcon},
    {"14_TeleportMonsterInfoIcon03", "ui/monster_unknown", IconAt(2), kIcon},
    {"15_TeleportMonsterInfoIcon04", "ui/monster_unknown", IconAt(3), kIcon},
    {"16_TeleportMonsterInfoIcon05", "ui/monster_unknown", IconAt(4), kIcon},
    {"17_TeleportMonsterInfoIcon06", "ui/monster_unknown", IconAt(5), kIcon},

    {"22_String", "ui/lamp_string", {40, 572}, {1200, 40}},
    {"10_TeleportStopSpot", "", kLamps, kLampsSize},
    {"09_TeleportStopSpot_Off", "ui/lamp_off", kLamps, kLamp},
    {"08_TeleportStopSpot_On", "ui/lamp_on", kLamps, kLamp},
    {"23_TeleportStopHere", "ui/traveller", kLamps + Vec2{-17, 32}, {56, 56}},
    {"08_TeleportStopSelect", "ui/stop_choice", kLamps + Vec2{-7, -11}, {36, 52}},
    {"24_Legend", "", {40, 688}, {1200, 28}},
    {"25_Go", "", {440, 500}, {400, 80}},
    {"26_Leave", "", {930, 500}, {250, 80}},

    // Empty layers for a percentage: how much of a place the player has found. The page doesn't show it yet.
    {"06_CollectPercentBar", "", {0, 0}, {10, 10}},
    {"05_CollectPercent100", "", {0, 0}, {10, 10}},
    {"02_TeleportCollectPercentText", "", {0, 0}, {10, 10}},
    {"01_TeleportCollectPercentTextNumber", "", {0, 0}, {10, 10}},

    {"01_Exit", "ui/close", {1225, 11}, {44, 44}},
    {"02_ExitSelect", "ui/cursor", {1217, 3}, {60, 60}, kCursorBorder},
};

// The meaning of a lamp's colour, for the legend. Each colour also has an icon, for players who can't see the
// difference between the colours. The page gives its lamps the same icons, and only shows the meanings that
// the player already knows.
struct Meaning {
    std::string_view Lamp, Words;
    host::Color Tint;
    std::string_view Sign;
};
const Meaning kLegend[] = {
    {"ui/lamp_on", "第一章", host::Color::Hex(0x5fffa2), "ui/lamp_1"},
    {"ui/lamp_on", "第二章", host::Color::Hex(0x2ddeff), "ui/lamp_2"},
    {"ui/lamp_on", "第三章", host::Color::Hex(0xffcb5f), "ui/lamp_3"},
    {"ui/lamp_on", "重頭戲", TelportingStopData::kDanger, "ui/lamp_alarm"},
    {"ui/lamp_off", "還沒點香", {1, 1, 1}, ""},
};

void AddSign(Object& lamp, Vec2 size, std::string_view picture) {
    host::Image& sign = Draw(Add(lamp, "Sign", {0, 0}, size), picture);
    sign.TakesPointer = false;
}

void AddLegend(Object& legend) {
    constexpr Vec2 kEntry{230, 28}, kSmallLamp{19, 26};
    auto& line = legend.Add<host::LineLayout>();
    line.Align = {0.5f, 0.5f};
    line.Spacing = 12;
    for (const Meaning& meaning : kLegend) {
        Object& entry = Add(legend, meaning.Words, {0, 0}, kEntry);
        host::Image& lamp = Draw(Add(entry, "Lamp", {0, 1}, kSmallLamp), meaning.Lamp);
        lamp.Tint = meaning.Tint;
        lamp.TakesPointer = false;
        if (!meaning.Sign.empty()) {
            AddSign(lamp.Owner(), kSmallLamp, meaning.Sign);
        }
        host::Text& words =
            Write(Add(entry, "Words", {26, 0}, {kEntry.x - 26, kEntry.y}), "", 21, TextAlign::Left);
        words.Tint = kPaper;
        words.TakesPointer = false;
        words.Owner().Add<redev::LocalizeOnStart>().Original = meaning.Words;
    }
}

void BuildTeleportPage(std::string_view) {
    Object& page = BuildPage(kLayers, PageGround::Game);
    AddLegend(*page.Find("24_Legend"));
    AddSign(*page.Find("08_TeleportStopSpot_On"), kLamp, "ui/lamp_1");
    const bool isTouched = redev::Porting::IsMobile;
    Caption(page, "25_Go", "旅行", 28, kPaper, isTouched ? TextAlign::Center : TextAlign::Left);
    AddKeyCap(page, "25_Go", redev::quastel::InputName::Confirm);
    if (isTouched) {  // on phones, players leave the page with the cross
        Draw(*page.Find("25_Go"), "ui/red_slip", kSlipBorder);
    } else {
        Caption(page, "26_Leave", "返回", 28, kPaper, TextAlign::Left);
        AddKeyCap(page, "26_Leave", redev::quastel::InputName::Cancel);
        // The background is dark, because white text can't be read in front of snow.
        for (std::string_view choice : {"25_Go", "26_Leave"}) {
            Draw(*page.Find(choice), "ui/dark_slip", kSlipBorder);
        }
    }
    WidenForFingers(*page.Find("01_Exit"));
    WidenForFingers(*page.Find("09_TeleportStopSpot_Off"), {1, 13});
    for (int i = 1; i <= 6; ++i) {
        const std::string icon = std::to_string(11 + i) + "_TeleportMonsterInfoIcon0" + std::to_string(i);
        page.Find(icon)->Get<host::Image>()->KeepAspect = true;
    }
    AddTemplates("CanvasPrefab", {{"TextSans_16", 38}, {"TextSans_12", 22}});
}

// Builds objects with an image of each stop.
void BuildSnaps(std::string_view) {
    auto add = [](std::string_view name, const std::string& picture) {
        auto& snap = host::CreateObject(name).Add<host::Sprite>();
        snap.Show(picture);
        snap.SetEnabled(false);
    };
    for (const TelportingStopData* stop : pellorin::TelportingStopData::Datas()) {
        if (stop->ScreenShot) {
            add(stop->GetSpriteKey(), stop->ScreenShot->Name());
        }
    }
    add("defaultTeleportingStopScreenShot", "snap/unknown");
}

}  // namespace

std::vector<const host::Picture*> StopSnaps() {
    std::vector<const host::Picture*> snaps;
    for (const auto& [name, stop] : pellorin::TeleportingStopDatabase::Table()) {
        const std::string picture = "snap/" + stop->GetSpriteKey();
        snaps.push_back(host::FindPicture(host::HasPicture(picture) ? picture : "snap/unknown"));
    }
    return snaps;
}

void RegisterTeleportPage() {
    host::RegisterScene("teleportingUiRemake", BuildTeleportPage);
    host::RegisterScene("TeleportinSnaps", BuildSnaps);
}

}  // namespace content
