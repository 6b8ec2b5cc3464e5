#include "world/practice.h"

#include "host/base/log.h"
#include "host/scene/object.h"

namespace redev::quastel {
namespace {

constexpr int kFalls = 2, kToadComes = 5, kChoice = 9, kEnd = 20;  // lines of the story
constexpr int kMostMistakes = 2;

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
    if (StoryLine == kFalls) {
        OutputMessage->Owner().SetActive(false);
    } else if (StoryLine == kToadComes) {
        Toad->Owner().SetActive(true);
    }
    if (DeadFlag > kMostMistakes) {
        StoryLine = kEnd;
    }
}

void Practice::Yes() {
    DeadFlag += StoryLine == kChoice;
    ++StoryLine;
}

void Practice::Cum() {
    if (StoryLine == kToadComes) {
        LogMessage("The toad watches");  // untranslated
    } else {
        DeadFlag += 2;
    }
}

}  // namespace redev::quastel
