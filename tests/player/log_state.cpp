// The state's `logged`: the last lines of the log.

#include <deque>

#include "host/base/log.h"
#include "state.h"

namespace {

// Keeps the newest log texts in a queue that a listener fills, and gives them to the state as a
// list, oldest first.
constexpr size_t kMaxLines = 12;

std::deque<std::string> lines;

const player::BeforeGame kListening([] {
    host::ListenToLog([](const host::LogEntry& entry) {
        lines.push_back(entry.Text);
        // The thirteenth line pushes out the first, so twelve remain.
        if (lines.size() > kMaxLines) {
            lines.pop_front();
        }
    });
});

const player::StateSection kLogged("logged", [] {
    host::Json logged = host::Json::List();
    for (const std::string& line : lines) {
        logged.Append(line);
    }
    return logged;
});

}  // namespace
