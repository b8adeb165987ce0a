#pragma once

#include <optional>
#include <string>

namespace standins {

/// Lets scripts say
///
///     do outages PERCENT      from then on so many of the requests, purchases and ads fail
///     do spoil COMMAND:HOW    the server still carries this command out, but its answer is "lost" or "halved", or a
///                             sign-in "page" comes in its place; "not" ends that
void NameOutagesForScripts();

/// Whether what is just asked for fails. Each call draws anew.
bool HasOutage();

/// What arrives of a server's answer to a command; none when nothing does.
std::optional<std::string> WhatArrives(int command, std::string answer);

}  // namespace standins
