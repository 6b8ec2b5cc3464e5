#pragma once

#include <memory>
#include <string>

namespace host {

// Fetches a text by its address (http, https or file) while the game goes on. It begins at once, and is
// cancelled when it is destroyed. An error page counts as a failure, and so does an answer that takes too
// long.
class Download {
public:
    static constexpr float kTimeout = 30;  // seconds of real time

    explicit Download(const std::string& address, float patience = kTimeout);
    ~Download();
    Download(const Download&) = delete;

    // Receives what has arrived, and returns whether the download has ended. Call it in each frame: nothing
    // arrives otherwise.
    bool Done();
    const std::string& Text() const { return _text; }
    const std::string& Error() const { return _error; }  // empty unless it has failed

private:
    static size_t Take(const char* data, size_t size, size_t count, void* text);
    void End(std::string error);

    struct Transfer;
    std::unique_ptr<Transfer> _transfer;  // null once the download has ended
    std::string _text, _error;
};

}  // namespace host
