#include "engine/extension.h"
#include "host/drawing/sprite.h"
#include "host/scene/object.h"
#include "host/scene/scene.h"
#include "host/storage/files.h"
#include "host/ui/canvas.h"
#include "host/ui/graphics.h"
#include "seen_texts.h"
#include "state.h"
#include "ui/chapter/flying_items.h"

// The words on the interface, and the settings file.
namespace player {
namespace {

using host::Json;

template <class Shown>
void AddTexts(std::vector<SeenText>& texts, std::string Shown::* words) {
    std::vector<Shown*> all;
    host::CollectAll(all);
    for (const Shown* shown : all) {
        if (!(shown->*words).empty() && shown->Enabled() && IsSeen(shown->Owner())) {
            texts.push_back({shown->*words, shown->Style.Region});
        }
    }
}

const StateSection kTexts("texts", [] {
    Json texts = Json::List();
    for (const SeenText& text : SeenTexts()) {
        texts.Append(text.Words);
    }
    return texts;
});

// The number of icons that fly from where the hero picked something up to its place in the display.
const StateSection kFlyingIcons("flying_icons", [] {
    std::vector<redev::quastel::FlyingItem*> icons;
    host::CollectAll(icons);
    return Json(static_cast<int>(icons.size()));
});

// The opacity of the panel with the hero's health: it fades while somebody fights behind it.
const StateSection kHealthCard("health_card", [] {
    const host::Object* card = host::Find("CanvasMain/28_HealthCard");
    return card ? Json(card->Get<host::CanvasGroup>()->Alpha) : Json();
});

const StateSection kSettings("settings_file", [] {
    Json settings;
    Json::Read(host::ReadFile("SaveUniversal.sav").value_or(""), settings);
    return settings;
});

}  // namespace

bool IsSeen(const host::Object& object) {
    for (const host::Object* above = &object; above; above = above->Parent()) {
        const auto* group = above->Get<host::CanvasGroup>();
        if (group && group->Alpha <= 0) {
            return false;
        }
    }
    return true;
}

std::optional<host::Vec2> PlaceOfText(std::string_view words) {
    std::vector<host::Text*> all;
    host::CollectAll(all);
    for (const host::Text* text : all) {
        if (text->Words == words && text->Enabled() && IsSeen(text->Owner())) {
            return pellorin::GetCenter(*text->Owner().Get<host::Rect>());
        }
    }
    return std::nullopt;
}

std::vector<SeenText> SeenTexts() {
    std::vector<SeenText> texts;
    AddTexts(texts, &host::Text::Words);
    AddTexts(texts, &host::Label::Text);
    return texts;
}

}  // namespace player
