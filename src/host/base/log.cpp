/*
 * Writes each log line to the error stream, counts the errors and keeps the text of the last one,
 * then passes the entry to the listener. The three public log functions differ only in the level
 * that they give to `Write`.
 */
#include "host/base/log.h"

#include <cstdio>
#include <utility>

namespace host {
namespace {

std::function<void(const LogEntry&)> listener;
int errors = 0;
std::string lastError;

void Write(LogLevel level, std::string_view text, std::string_view about) {
    // The value of the LogLevel is the index, so both must have the same order.
    static constexpr const char* kNames[] = {"", "warning: ", "error: "};
    LogEntry entry{level, std::string(text), std::string(about)};
    std::fprintf(stderr, "%s%s%s%s\n", kNames[static_cast<int>(level)], entry.About.c_str(),
                 entry.About.empty() ? "" : ": ", entry.Text.c_str());
    if (level == LogLevel::Error) {
        ++errors;
        lastError = entry.Text;
    }
    // This comes last, so the listener already finds this error in `LogErrors` and `LastLogError`.
    if (listener) {
        listener(entry);
    }
}

}  // namespace

void LogMessage(std::string_view text, std::string_view about) {
    Write(LogLevel::Message, text, about);
}
void LogWarning(std::string_view text, std::string_view about) {
    Write(LogLevel::Warning, text, about);
}
void LogError(std::string_view text, std::string_view about) {
    Write(LogLevel::Error, text, about);
}

int LogErrors() {
    return errors;
}
const std::string& LastLogError() {
    return lastError;
}

void ListenToLog(std::function<void(const LogEntry&)> newListener) {
    listener = std::move(newListener);
}

}  // namespace host
