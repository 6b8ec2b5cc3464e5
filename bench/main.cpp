/*
 * Runs the benchmarks one after another and prints their results as a table. Compare times two
 * functions against each other, Report prints a single number, and BestFrame steps the world. The
 * global operator new counts its calls, and a benchmark subtracts two readings of this count,
 * which is never reset. A number above its limit is only marked in its row: it stops nothing and
 * doesn't change the exit status.
 */
#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <limits>
#include <new>

#include "compare.h"
#include "host/scene/world.h"
#include "host/storage/files.h"

namespace {

constexpr double kMinSeconds = 0.6;  // for each comparison
constexpr int kMinRounds = 10;
// A single frame may contain no fixed step and would look too cheap; six frames take 0.1 seconds
// at 60 a second, enough for the same five steps in each round.
constexpr int kFramesPerRound = 6;  // with five fixed steps

long allocations = 0;
volatile float used = 0;

double Timed(const std::function<void()>& call) {
    auto begin = std::chrono::steady_clock::now();
    call();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
}

const char* Verdict(double value, double most) {
    // A value equal to the limit passes, and NaN is marked because the comparison is false.
    return value <= most ? "" : " **too much**";
}

}  // namespace

void* operator new(size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) {
        return memory;
    }
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, size_t) noexcept {
    std::free(memory);
}

namespace bench {

void Compare(std::string_view what, double most, const std::function<void()>& host,
             const std::function<void()>& bare, const std::function<void()>& tidy) {
    // Takes the best of many, since every disturbance makes a measurement longer.
    double hostBest = std::numeric_limits<double>::max(), bareBest = hostBest, spent = 0;
    // Both minimums must be reached: rounds of 0.2 seconds stop after ten, rounds of 1 ms after
    // about 600.
    for (int round = 0; round < kMinRounds || spent < kMinSeconds; ++round) {
        double hostNow = Timed(host), bareNow = Timed(bare);
        hostBest = std::min(hostBest, hostNow);
        bareBest = std::min(bareBest, bareNow);
        spent += hostNow + bareNow;
        if (tidy) {
            tidy();
        }
    }
    double ratio = hostBest / bareBest;
    fmt::print("| {} | {:.1f} µs | {:.1f} µs | {:.2f}{} | {} |\n", what, hostBest * 1e6, bareBest * 1e6,
               ratio, Verdict(ratio, most), most);
}

void Report(std::string_view what, double most, double value, std::string_view unit) {
    // One allocation in 600 frames prints as 0.00 but is still marked, since the unrounded value
    // is compared.
    fmt::print("| {} | {:.2f} {} | | {} | {} {} |\n", what, value, unit, Verdict(value, most), most, unit);
}

double BestFrame(int frames) {
    double best = std::numeric_limits<double>::max();
    // The number is rounded up to whole rounds: 100 frames become 17 rounds, thus 102.
    for (int i = 0; i < frames; i += kFramesPerRound) {
        best = std::min(best, Timed([] {
                            for (int frame = 0; frame < kFramesPerRound; ++frame) {
                                host::StepFrame();
                            }
                        }));
    }
    return best / kFramesPerRound;
}

void Use(float result) {
    used = result;
}
long Allocations() {
    return allocations;
}

}  // namespace bench

int main() {
    // No benchmark touches the developer's own saved games.
    const std::filesystem::path data = std::filesystem::temp_directory_path() / "leftovers_bench";
    std::filesystem::remove_all(data);
    host::SetDataFolder(data.string());
    // Has to come before the first output to the stream.
    std::setvbuf(stdout, nullptr, _IOLBF, 0);  // print each row at once, even into a pipe
    fmt::print("| | host | bare loop | ratio | at most |\n|---|---|---|---|---|\n");
    bench::CompareScenes();
    bench::ComparePhysics();
    bench::CompareDrawing();
    bench::CountFrame();
    bench::CountCrowd();
    bench::CountHero();
    bench::CountStage();
    bench::CountFight();
    bench::CountBullets();
    bench::CountMonsters();
    bench::CountWeapons();
    bench::CountAnimals();
    bench::CountMenus();
    bench::CountWindow();
}
