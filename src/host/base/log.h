#pragma once

#include <functional>
#include <string>
#include <string_view>

// The one log of the program: three levels, each line with the name or path of what it is about. Lines go to
// the error stream and to the listener (the on-screen log of a development build, the scripted player).
namespace host {

enum class LogLevel { Message, Warning, Error };

struct LogEntry {
    LogLevel Level;
    std::string Text;
    std::string About;  // path of the object concerned, or empty
};

void LogMessage(std::string_view text, std::string_view about = {});
void LogWarning(std::string_view text, std::string_view about = {});
void LogError(std::string_view text, std::string_view about = {});

// How many errors were logged since the start, and the last one's text.
int LogErrors();
const std::string& LastLogError();

// Replaces the listener; an empty function removes it.
void ListenToLog(std::function<void(const LogEntry&)> listener);

}  // namespace host
