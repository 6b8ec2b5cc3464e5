/*
 * Runs one libcurl transfer without blocking. The constructor only prepares it; each call of Done
 * lets libcurl work, which hands received data to Take, and Take appends it to _text. End stores
 * the outcome and destroys the transfer, and from then on the null _transfer makes Done return
 * true.
 */
#include "host/web/download.h"

#include <curl/curl.h>

namespace host {

struct Download::Transfer {
    CURL* Request = curl_easy_init();
    CURLM* Connection = curl_multi_init();

    Transfer() { curl_multi_add_handle(Connection, Request); }
    ~Transfer() {
        // libcurl wants the request detached from the connection before either is cleaned up.
        curl_multi_remove_handle(Connection, Request);
        curl_easy_cleanup(Request);
        curl_multi_cleanup(Connection);
    }
};

Download::Download(const std::string& address, float patience) {
    // Static, so that libcurl is initialised once for all downloads. If that failed, _transfer
    // stays null and Done returns true at once.
    static const CURLcode started = curl_global_init(CURL_GLOBAL_DEFAULT);
    if (started != CURLE_OK) {
        _error = curl_easy_strerror(started);
        return;
    }
    _transfer = std::make_unique<Transfer>();
    CURL* request = _transfer->Request;
    curl_easy_setopt(request, CURLOPT_URL, address.c_str());
    curl_easy_setopt(request, CURLOPT_PROTOCOLS_STR, "http,https,file");
    // Narrower than the line above: a redirect can't lead to a local file.
    curl_easy_setopt(request, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(request, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(request, CURLOPT_FAILONERROR, 1L);
    curl_easy_setopt(request, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(request, CURLOPT_TIMEOUT_MS, static_cast<long>(patience * 1000));
    curl_easy_setopt(request, CURLOPT_WRITEFUNCTION, &Download::Take);
    // libcurl keeps this pointer, so _text must stay at its address during the transfer.
    curl_easy_setopt(request, CURLOPT_WRITEDATA, &_text);
}
Download::~Download() = default;

size_t Download::Take(const char* data, size_t size, size_t count, void* text) {
    static_cast<std::string*>(text)->append(data, size * count);
    // Any other number would make libcurl abort the transfer with a write error.
    return size * count;
}

bool Download::Done() {
    if (!_transfer) {
        return true;
    }
    int running = 0, waiting = 0;
    const CURLMcode state = curl_multi_perform(_transfer->Connection, &running);
    if (state != CURLM_OK) {
        End(curl_multi_strerror(state));
    } else if (const CURLMsg* message = curl_multi_info_read(_transfer->Connection, &waiting)) {
        // Copied out because End destroys the handles, and the message with them.
        const CURLcode result = message->data.result;
        End(result == CURLE_OK ? "" : curl_easy_strerror(result));
    }
    return !_transfer;
}

void Download::End(std::string error) {
    _error = std::move(error);
    if (!_error.empty()) {
        // Drops what arrived before the failure, so a partial text is never left as the result.
        _text.clear();
    }
    _transfer = nullptr;
}

}  // namespace host
