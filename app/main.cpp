#include "app/Options.h"
#include "app/Program.h"
#include "engine/drawing/Drawing.h"

#include <SDL2/SDL_events.h>
#include <SDL2/SDL_messagebox.h>

#include <csignal>
#include <cstdio>
#include <exception>

namespace {

volatile std::sig_atomic_t toldToEnd = 0;

void TellToEnd(int) {
    toldToEnd = 1;
}

int HearTheWindowClose(void*, SDL_Event* event) {
    if (event->type == SDL_QUIT)
        toldToEnd = 1;
    return 0;
}

int Play(const Game::Options& options) {
    std::signal(SIGINT, TellToEnd);
    std::signal(SIGTERM, TellToEnd);

    Game::Program program(options);
    Engine::Runtime& game = program.GetRuntime();
    SDL_AddEventWatch(HearTheWindowClose, nullptr);
    while (!game.IsAskedToQuit()) {
        program.Step();
        if (toldToEnd || (options.seconds && game.GetClock().UnscaledTime() >= *options.seconds))
            game.AskToQuit();
    }
    if (!options.screenshot.empty())
        game.GetDrawing().Capture().SavePng(options.screenshot);
    game.Quit();
    return game.ExitCode();
}

}  // namespace

int main(int count, char** texts) {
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
        if (hasWindow)  // a player who starts it from the desktop sees no console
            SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, Game::Program::Title, error.what(), nullptr);
        return 1;
    }
}
