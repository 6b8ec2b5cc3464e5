#include "content/game.h"
#include "host/app.h"

int main() {
    return host::RunApp({.Title = "Leftovers"}, content::BeginGame);
}
