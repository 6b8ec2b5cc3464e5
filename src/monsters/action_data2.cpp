/*
 * Turns the shared data of an action into one monster's action, reports which body parts the data
 * needs, and joins the callbacks' descriptions into one text.
 */
#include "monsters/action_data2.h"

#include "framework/text.h"
#include "monsters/monster_actions.h"

namespace pellorin {

std::shared_ptr<CustomeAction2> ActionData2::GetRuntimeActions(Monster& monster) {
    return std::make_shared<CustomeAction2>(monster, *this);
}

void ActionData2::AddNeeds(MonsterNeeds& needs) const {
    // Needs that the callbacks add before EndClip belong to this clip; the range is added after
    // it, outside the clip.
    needs.BeginClip(AnimationClipName);
    for (const auto& callback : OnEnableToCallback) {
        callback->AddNeeds(needs);
    }
    needs.EndClip();
    needs.Add(BodyUse::Range, rangeNameRelativeToPrefabRoot);
}

std::string ActionData2::Describe() const {
    std::vector<std::string> texts;
    for (const auto& callback : OnEnableToCallback) {
        // Callbacks without a text are left out, so that no separators stand side by side.
        if (std::string text = callback->Describe(); !text.empty()) {
            texts.push_back(std::move(text));
        }
    }
    return Join(texts, "，");  // untranslated
}

}  // namespace pellorin
