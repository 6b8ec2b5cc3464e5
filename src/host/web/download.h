#pragma once

#include <memory>
#include <string>

namespace host {

// Fetches a text by its address (http, https or file) while the game goes on. It begins at once, and gives up
// when it is destroyed. An answer that is an error page has failed, and so has one that takes too long.
class Download {
public:
    static constexpr float kPatience = 30;  // seconds on the clock

    explicit Download(const std::string& address, float patience = kPatience);
    ~Download();
    Download(const Download&) = delete;

    // Takes in what has arrived: nothing comes unless somebody asks, once a frame at best.
    bool Done();
    const std::string& Text() const { return _text; }
    const std::string& Error() const { return _error; }  // empty unless it has failed

private:
    static size_t Take(const char* data, size_t size, size_t count, void* text);
    void End(std::string error);

    struct Transfer;
    std::unique_ptr<Transfer> _transfer;  // only while it is under way
    std::string _text, _error;
};

}  // namespace host
