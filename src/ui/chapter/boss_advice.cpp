#include "ui/chapter/boss_advice.h"

#include "framework/hierarchy.h"
#include "localization/text_localizer.h"
#include "monsters/targets.h"

namespace pellorin {

void BossAdvice::Fields(FieldList& fields) {
    fields.Add("Slip", Slip).Add("Words", Words).Add("Name", Name);
}

void BossAdvice::Say(std::string_view advice, float seconds) {
    BossAdvice* line = redev::FindOnce<BossAdvice>().Get();
    if (!line) {
        return;
    }
    line->_stays = seconds;
    if (auto& words = *line->Words->Owner().Get<redev::LocalizeOnStart>(); words.Original != advice) {
        words.Original = advice;
        words.ChangeLanguage();
    }
}

void BossAdvice::SayAbove(std::string_view advice, float seconds, float belowEdge) {
    if (const BossAdvice* line = redev::FindOnce<BossAdvice>().Get()) {
        line->Slip->Owner().Get<Rect>()->SetAnchor({0.5f, 1}).SetAnchoredPosition({0, -belowEdge});
        Say(advice, seconds);
    }
}

std::string_view BossAdvice::OfWornCard(bool endsNow) {
    return endsNow ? "就是現在，再打一下！" : "撐到金色時間條走完！";
}

void BossAdvice::LateUpdate(float dt) {
    constexpr float kMargin = 20;
    const bool isSaid = _stays > 0 && !IsHeroDown();  // the death card would cut it
    if (isSaid) {
        auto& slip = *Slip->Owner().Get<Rect>();
        slip.SetSizeDelta({Words->Layout().Size().x + 2 * kMargin, slip.SizeDelta().y});
    }
    Slip->SetEnabled(isSaid);
    Words->SetEnabled(isSaid);
    Name->SetEnabled(!isSaid);
    _stays -= dt;
}

}  // namespace pellorin
