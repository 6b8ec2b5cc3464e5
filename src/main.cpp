/*
 * Locks the data folder before the app starts; if that fails, shows a note and returns 1.
 */
#include "content/game.h"
#include "host/app.h"
#include "host/storage/files.h"

int main() {
    const host::WindowOptions window{.Title = "Leftovers"};
    if (!host::LockDataFolder()) {
        host::ShowNote(window.Title, content::AlreadyOpenMessage());
        return 1;
    }
    return host::RunApp(window, content::BeginGame);
}
