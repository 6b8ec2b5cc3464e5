/*
 * Tests the download and the HTML reader without leaving the machine. TinyServer listens on a free
 * local port and answers one request on its own thread, while the test polls the Download until it
 * is done. Files and an empty address go through the same Download type, and the HTML test needs
 * neither server nor thread.
 */
#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <thread>

#include "host/storage/files.h"
#include "host/web/download.h"
#include "host/web/html.h"

namespace host {
namespace {

// Answers one request, then hangs up; "/silent" never gets an answer.
class TinyServer {
public:
    TinyServer() {
        // The port stays 0, so the system picks a free one; getsockname then reads it back for the
        // address.
        sockaddr_in place{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof place;
        bind(_socket, reinterpret_cast<sockaddr*>(&place), size);
        listen(_socket, 1);
        getsockname(_socket, reinterpret_cast<sockaddr*>(&place), &size);
        Address = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port));
        // Started last, when the socket already listens: a client may connect even before the
        // thread reaches accept.
        _thread = std::thread([this] { Answer(); });
    }
    ~TinyServer() {
        // Wakes a thread that still waits in accept, which would otherwise block the join. The
        // socket is closed only after the thread has stopped using it.
        shutdown(_socket, SHUT_RDWR);
        _thread.join();
        close(_socket);
    }
    std::string Address;

private:
    void Answer() const {
        const int visitor = accept(_socket, nullptr, nullptr);
        if (visitor < 0) {
            return;
        }
        char request[4096] = {};
        const ssize_t length = read(visitor, request, sizeof request - 1);
        const std::string_view asked(request, static_cast<size_t>(std::max<ssize_t>(0, length)));
        if (asked.starts_with("GET /silent")) {
            // Keeps the connection open without a word until the client hangs up and read returns
            // 0.
            while (read(visitor, request, sizeof request) > 0) {
            }
        } else {
            const bool found = asked.starts_with("GET /page");
            // There is no length header: closing the connection marks the end of the text.
            const std::string answer = std::string("HTTP/1.0 ") + (found ? "200 OK" : "404 Not Found") +
                                       "\r\n\r\n" + (found ? "hello" : "an error page");
            EXPECT_EQ(write(visitor, answer.data(), answer.size()), std::ssize(answer));
        }
        close(visitor);
    }

    int _socket = socket(AF_INET, SOCK_STREAM, 0);
    std::thread _thread;
};

// Has no time limit of its own and relies on the Download to finish or give up.
void WaitFor(Download& download) {
    while (!download.Done()) {
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
}

TEST(Download, EndsWithATextOrAReason) {
    const struct {
        const char* Path;
        std::string Text;
        float Patience;  // seconds; only an answer that never comes takes them all
    } kCases[] = {{"/page", "hello", 30}, {"/gone", "", 30}, {"/silent", "", 0.5f}};
    for (const auto& [path, text, patience] : kCases) {
        // One server per case, as each answers once. It is declared before the download and so
        // destroyed after it.
        const TinyServer server;
        Download download(server.Address + path, patience);
        WaitFor(download);
        EXPECT_EQ(download.Text(), text) << path;
        // Exactly one of text and error is filled; the body of the 404 page must not show up as
        // text.
        EXPECT_EQ(download.Error().empty(), !text.empty()) << path;
    }
    WriteFile("page.htm", "kept");
    Download file("file://" + DataFolder() + "/page.htm"), nowhere("");
    WaitFor(file);
    WaitFor(nowhere);
    EXPECT_EQ(file.Text(), "kept");
    EXPECT_FALSE(nowhere.Error().empty());
}

TEST(Html, ReadsTheRowsOfABrokenPage) {
    // Cells and rows end where the next one begins, tags inside a cell vanish, and entities are
    // decoded. The second row keeps its one empty cell, and the row after the table is left out.
    const auto rows = ReadHtmlRows(
        "<p>No table <table><tr><td class='a freezebar-cell'>1<td>Salt &amp; <b>pepper</b><tr><td>"
        "</table><tr><td>outside");
    ASSERT_EQ(rows.size(), 2u);
    ASSERT_EQ(rows[0].size(), 2u);
    EXPECT_EQ(rows[0][0].Classes, (std::vector<std::string>{"a", "freezebar-cell"}));
    EXPECT_EQ(rows[0][1].Text, "Salt & pepper");
    ASSERT_EQ(rows[1].size(), 1u);
    EXPECT_EQ(rows[1][0].Text, "");
}

}  // namespace
}  // namespace host
