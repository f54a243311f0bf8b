#pragma once

#include "data/files/SystemPath.h"

#include <string_view>

namespace Corvane {

// The new content of a file, which waits beside it until it is complete. Readers see the whole old or the
// whole new content, whenever the game or the machine ends. Without Commit nothing is left of it.
class NewFile {
public:
    NewFile(SystemPath destination, std::string_view bytes);
    ~NewFile();
    NewFile(const NewFile&) = delete;
    NewFile& operator=(const NewFile&) = delete;

    void Commit();

private:
    void Create();
    void Write(std::string_view bytes);
    void RemoveLeftovers() const;

    const SystemPath m_destination;
    std::string m_sibling;
    int m_file = -1;
    bool m_isWaiting = false;
};

}  // namespace Corvane
