#pragma once

#include <functional>
#include <string>
#include <string_view>

// The log of the program. It has three levels. Each line contains the name or the path of the thing that it
// is about. Lines go to the error stream and to the listener, which shows them on the screen in a development
// build, or passes them to the scripted player.
namespace host {

enum class LogLevel { Message, Warning, Error };

struct LogEntry {
    LogLevel Level;
    std::string Text;
    std::string About;  // path of the object that the line is about, or empty
};

void LogMessage(std::string_view text, std::string_view about = {});
void LogWarning(std::string_view text, std::string_view about = {});
void LogError(std::string_view text, std::string_view about = {});

// Return how many errors were logged since the start, and the text of the last one.
int LogErrors();
const std::string& LastLogError();

// Replaces the listener. With an empty function there is no listener.
void ListenToLog(std::function<void(const LogEntry&)> listener);

}  // namespace host
