#include "app/Options.h"
#include "app/Program.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Window.h"
#include "engine/system/Store.h"

#include <SDL2/SDL_events.h>
#include <SDL2/SDL_messagebox.h>
#include <pthread.h>
#include <sys/prctl.h>

#include <csignal>
#include <cstdio>
#include <exception>
#include <string>

namespace {

volatile std::sig_atomic_t toldToEnd = 0;  // by a signal
bool isWindowClosed = false;
bool isBoxOpen = false;

void TellToEnd(int) {
    toldToEnd = 1;
}

void HearSignals(void (*handler)(int)) {
    std::signal(SIGINT, handler);
    std::signal(SIGTERM, handler);
}

int HearTheWindowClose(void*, SDL_Event* event) {
    isWindowClosed |= event->type == SDL_QUIT;
    return 0;
}

// SDL shows a message box in a process of its own, which would outlive the game and keep its folder locked.
void EndWithTheGame() {
    if (isBoxOpen)
        prctl(PR_SET_PDEATHSIG, SIGKILL);
}

// A player who starts the game from the desktop sees no console.
void Show(const std::string& message, SDL_Window* window) {
    HearSignals(SIG_DFL);  // the box waits for the player, and would not end otherwise
    isBoxOpen = true;
    const auto show = [&](SDL_Window* owner) {
        return SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, Game::Program::Title, message.c_str(), owner);
    };
    if (!toldToEnd && show(window) != 0)
        show(nullptr);  // a Wayland window cannot own a box everywhere
    isBoxOpen = false;
    HearSignals(TellToEnd);
}

void ShowNews(Engine::Runtime& game) {
    if (game.IsHeadless() || !game.GetStore().HasNews())
        return;
    game.Pause(true);  // until the next step; stores everything, in case a signal ends the program
    if (!toldToEnd)    // else the next start tells him
        Show(game.GetStore().TakeNews(), game.GetDrawing().GetWindow()->Handle());
}

int Play(const Game::Options& options) {
    HearSignals(TellToEnd);

    Game::Program program(options);
    Engine::Runtime& game = program.GetRuntime();
    SDL_AddEventWatch(HearTheWindowClose, nullptr);
    while (!game.IsAskedToQuit()) {
        program.Step();
        ShowNews(game);
        if (toldToEnd || isWindowClosed ||
            (options.seconds && game.GetClock().UnscaledTime() >= *options.seconds))
            game.AskToQuit();
    }
    if (!options.screenshot.empty())
        game.GetDrawing().Capture().SavePng(options.screenshot);
    game.Quit();
    ShowNews(game);
    return game.ExitCode();
}

}  // namespace

int main(int count, char** texts) {
    pthread_atfork(nullptr, nullptr, EndWithTheGame);
    bool hasWindow = false;
    try {
        const Game::Options options = Game::Options::Read(count, texts);
        hasWindow = !options.help && !options.headless;
        if (!options.help)
            return Play(options);
        std::fputs(Game::Options::Help().c_str(), stdout);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        if (hasWindow)
            Show(error.what(), nullptr);
        return 1;
    }
}
