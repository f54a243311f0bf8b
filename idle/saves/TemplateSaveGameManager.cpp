#include "idle/saves/TemplateSaveGameManager.h"

#include "core/logging/DebugLogging.h"
#include "core/scenes/SceneInitialiser.h"
#include "core/text/Base64String.h"
#include "engine/content/JsonFields.h"
#include "engine/running/Runtime.h"
#include "engine/system/Device.h"
#include "engine/system/Logger.h"
#include "engine/system/Store.h"
#include "idle/start/BaseTemplateInitialiser.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>
#include <zlib.h>

#include <array>
#include <cstdint>
#include <vector>

namespace Template {
namespace {

using Bytes = std::vector<std::uint8_t>;

constexpr std::size_t LineLength = 60;

// Makes exports unreadable for casual inspection; importing reverses it.
constexpr std::array<std::uint8_t, 256> ObfuscationTable = [] {
    std::array<std::uint8_t, 256> table{};
    for (std::size_t index = 0; index < table.size(); ++index)
        // An odd factor maps each byte to a different one.
        table[index] = static_cast<std::uint8_t>(index * 167 + 89);
    return table;
}();

struct ExportContainer {
    std::string identifier, version, comment;
    SavedGame::Values dictionary;
    RECORD(identifier, version, comment, dictionary)
    static void marks(Marks& on) {
        on("identifier").JsonName("i");
        on("version").JsonName("v");
        on("comment").JsonName("c");
        on("dictionary").JsonName("d");
    }
};

Bytes Compressed(std::string text) {
    constexpr int GzipWindow = 15 + 16;
    z_stream stream{};
    deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GzipWindow, 8, Z_DEFAULT_STRATEGY);
    Bytes packed(deflateBound(&stream, text.size()));
    stream.next_in = reinterpret_cast<Bytef*>(text.data());
    stream.avail_in = static_cast<uInt>(text.size());
    stream.next_out = packed.data();
    stream.avail_out = static_cast<uInt>(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

}  // namespace

SceneInitialiser* TemplateSaveGameManager::GetSceneInitialiser() const {
    return GetInitialiserAs<SceneInitialiser>();
}

BaseTemplateInitialiser* TemplateSaveGameManager::TemplateInitialiser() const {
    return dynamic_cast<BaseTemplateInitialiser*>(GetInitialiser());
}

DebugManager* TemplateSaveGameManager::GetDebugManager() const {
    return GetSceneInitialiser()->GetDebugManager();
}

ExecutionManager* TemplateSaveGameManager::GetExecutionManager() const {
    return GetSceneInitialiser()->GetExecutionManager();
}

void TemplateSaveGameManager::RegisterGameLoadedAction(GameLoaded action) {
    if (!action)
        return;
    if (loadedGame)
        return action(*loadedGame);
    gameLoadedAction.Add(std::move(action));
}

void TemplateSaveGameManager::LoadedSaveGame(Game game) {
    loadedGame = std::move(game);
    gameLoadedAction(*loadedGame);
}

void TemplateSaveGameManager::ReplaceGame(const Game& game) {
    DebugLogging::Log<TemplateSaveGameManager>(
        fmt::format("Replacing local save with game: {}", game.Name()));
    currentGame = game;
    if (BaseTemplateInitialiser* initialiser = TemplateInitialiser())  // null during a restart
        initialiser->Restart();
}

void TemplateSaveGameManager::RejectGame(const Game& game) {
    DebugLogging::Log<TemplateSaveGameManager>(
        fmt::format("Rejecting loaded game: {}: and overwriting it with local game: {}", game.Name(),
                    (currentGame ? currentGame->Name() : "")));
}

void TemplateSaveGameManager::OnDeactivate() {
    loadedGame.reset();
    gameLoadedAction.Clear();
    SaveGameManager::OnDeactivate();
}

std::string TemplateSaveGameManager::Export(const std::exception_ptr& exception) {
    const std::string contents = Current().GetStore().GetString(ContentsKey, "");
    std::string comment = "An exception was thrown\nException:\n" + TextOf(exception);
    Game::Values dictionary;
    try {
        dictionary = JsonHelper::DeserialiseObject<Game::Values>(contents, true);
    } catch (const JsonError& error) {
        comment += "\nDecode Exception:\n" + std::string(error.what()) + "\nContents:\n" + contents;
    }
    return Export(dictionary, comment);
}

std::string TemplateSaveGameManager::Export(const Game::Values& dictionary, const std::string& comment) {
    const Device& device = Current().GetDevice();
    const ExportContainer container{device.packageIdentifier, device.version, comment, dictionary};
    const std::string json = JsonHelper::SerialiseObject(container, true);
    // Non-ASCII characters are escaped, because existing readers treat each byte as one character.
    Bytes bytes = Compressed(Json::parse(json).dump(-1, ' ', true));
    for (std::uint8_t& byte : bytes)
        byte = ObfuscationTable[byte];

    const std::string text = Base64String::FromBytes(bytes).ToString();
    std::string lines(ExportHeader);
    for (std::size_t start = 0; start < text.size(); start += LineLength)
        lines += "\n" + text.substr(start, LineLength);
    return lines + "\n" + std::string(ExportFooter) + "\n";
}

}  // namespace Template
