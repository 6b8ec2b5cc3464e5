#pragma once

#include <memory>
#include <string>

namespace host {

// Downloads a text from an address (http, https or file) while the game continues. The download begins at
// once, and is cancelled when this object is destroyed. It fails if the server returns an error page or takes
// too long.
class Download {
public:
    static constexpr float kTimeout = 30;  // seconds of real time

    explicit Download(const std::string& address, float patience = kTimeout);
    ~Download();
    Download(const Download&) = delete;

    // Receives new data. Returns true if the download has ended. Call this in each frame, because no data
    // arrives otherwise.
    bool Done();
    const std::string& Text() const { return _text; }
    const std::string& Error() const { return _error; }  // empty unless the download has failed

private:
    static size_t Take(const char* data, size_t size, size_t count, void* text);
    void End(std::string error);

    struct Transfer;
    std::unique_ptr<Transfer> _transfer;  // null: the download has ended
    std::string _text, _error;
};

}  // namespace host
