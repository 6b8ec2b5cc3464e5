/*
 * Shows a line of advice for as long as callers ask for it: the static functions find a
 * BossAdvice, if there is one, and restart its countdown, and LateUpdate shows or hides the slip
 * accordingly.
 */
#include "ui/chapter/boss_advice.h"

#include "framework/hierarchy.h"
#include "localization/text_localizer.h"
#include "ui/chapter/papers.h"

namespace pellorin {

void BossAdvice::Fields(FieldList& fields) {
    fields.Add("Slip", Slip).Add("Words", Words);
}

void BossAdvice::Say(std::string_view advice, float seconds) {
    if (BossAdvice* line = redev::FindOnce<BossAdvice>().Get()) {
        line->Write(advice, seconds, line->DefaultPlace);
    }
}

void BossAdvice::SayAbove(std::string_view advice, float seconds, float belowEdge) {
    if (BossAdvice* line = redev::FindOnce<BossAdvice>().Get()) {
        line->Write(advice, seconds, {{0.5f, 1}, {0, -belowEdge}});
    }
}

void BossAdvice::Write(std::string_view advice, float seconds, const Place& place) {
    _timeLeft = seconds;
    Slip->Owner().Get<Rect>()->SetAnchor(place.Anchor).SetAnchoredPosition(place.Offset);
    // `Say` can run in each frame, so the text is only translated again when it differs.
    if (auto& words = *Words->Owner().Get<redev::LocalizeOnStart>(); words.Original != advice) {
        words.Original = advice;
        words.ChangeLanguage();
    }
}

void BossAdvice::LateUpdate(float dt) {
    constexpr float kMargin = 20;
    const bool isSaid = _timeLeft > 0 && AllowedOpacity(Paper::Advice) > 0;
    if (isSaid) {
        auto& slip = *Slip->Owner().Get<Rect>();
        slip.SetSizeDelta({Words->Layout().Size().x + 2 * kMargin, slip.SizeDelta().y});
    }
    Slip->Owner().SetActive(isSaid);
    // Subtracted after the check above, so that a permitted text appears for one frame even if
    // that frame is longer than `seconds`.
    _timeLeft -= dt;
}

}  // namespace pellorin
