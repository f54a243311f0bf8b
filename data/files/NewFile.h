#pragma once

#include "data/files/SystemPath.h"

#include <string_view>

namespace Corvane {

// Replaces a file atomically: the new content is written to a temporary file beside it until Commit. Readers
// always see either the old or the new content, even after a crash. Without Commit, nothing remains.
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
