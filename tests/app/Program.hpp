#pragma once

#include <cstdio>
#include <fstream>

#include <fmt/core.h>
#include <sys/wait.h>

#include "tests/support/TemporaryFolder.hpp"
#include "tests/support/Testing.hpp"

namespace engine {

class Program : public ::testing::Test {
protected:
    /// Runs a shell command in the test's own folder, where `vexhollow` is the program, and gives its exit code.
    int Shell(const std::string& command) {
        const std::string line =
            fmt::format("PATH=$(dirname \"$(readlink /proc/{}/exe)\"):$PATH; cd '{}' && {{ {}; }} 2>&1", getpid(),
                        folder.Path(), command);
        std::FILE* pipe = popen(line.c_str(), "r");
        output.clear();
        for (int byte = 0; (byte = std::fgetc(pipe)) != EOF;) output += static_cast<char>(byte);
        return WEXITSTATUS(pclose(pipe));
    }

    void WriteScript(std::string_view text) { std::ofstream(folder.Path() + "/a.journey") << text; }

    TemporaryFolder folder;
    std::string output;
};

}  // namespace engine
