#include "host/scene/object.h"
#include "host/scene/scene.h"
#include "host/storage/files.h"
#include "host/ui/canvas.h"
#include "host/ui/graphics.h"
#include "state.h"

// What the interface says, and what the settings file holds.
namespace player {
namespace {

using host::Json;

bool IsSeen(const host::Object& object) {
    for (const host::Object* above = &object; above; above = above->Parent()) {
        const auto* group = above->Get<host::CanvasGroup>();
        if (group && group->Alpha <= 0) {
            return false;
        }
    }
    return true;
}

const StateSection kTexts("texts", [] {
    std::vector<host::Text*> all;
    host::CollectAll(all);
    Json texts = Json::List();
    for (const host::Text* text : all) {
        if (!text->Words.empty() && text->Enabled() && IsSeen(text->Owner())) {
            texts.Append(text->Words);
        }
    }
    return texts;
});

const StateSection kSettings("settings_file", [] {
    Json settings;
    Json::Read(host::ReadFile("SaveUniversal.sav").value_or(""), settings);
    return settings;
});

}  // namespace
}  // namespace player
