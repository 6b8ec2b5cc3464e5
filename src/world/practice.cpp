/*
 * Counts through a story in StoryLine and shows or hides a text and a picture at certain numbers,
 * while DeadFlag counts mistakes and can end the story early.
 */
#include "world/practice.h"

#include "host/base/log.h"
#include "host/scene/object.h"

namespace redev::quastel {
namespace {

// Numbers of those lines of the story at which something special happens.
constexpr int kFallLine = 2, kToadLine = 5, kChoiceLine = 9, kLastLine = 20;
constexpr int kMaxMistakes = 2;

}  // namespace

void Practice::Fields(FieldList& fields) {
    fields.Add("StoryLine", StoryLine).Add("DeadFlag", DeadFlag);
    fields.Add("OutputMessage", OutputMessage).Add("Toad", Toad);
}

void Practice::Start() {
    LogMessage("Practice begins");  // untranslated
}

void Practice::Next() {
    LogMessage("Practice goes on");  // untranslated
    if (StoryLine == 0) {
        OutputMessage->Words = "Once upon a time there was a toad.";  // untranslated
        OutputMessage->Owner().SetActive(true);
    }
    ++StoryLine;
    if (StoryLine == kFallLine) {
        OutputMessage->Owner().SetActive(false);
    } else if (StoryLine == kToadLine) {
        Toad->Owner().SetActive(true);
    }
    if (DeadFlag > kMaxMistakes) {
        StoryLine = kLastLine;
    }
}

void Practice::Yes() {
    DeadFlag += StoryLine == kChoiceLine;
    ++StoryLine;
}

void Practice::Cum() {
    if (StoryLine == kToadLine) {
        LogMessage("The toad watches");  // untranslated
    } else {
        DeadFlag += 2;
    }
}

}  // namespace redev::quastel
