#pragma once

namespace standins {

/// Lets scripts say `do outages PERCENT`: from then on so many of the requests, purchases and ads fail.
void NameOutagesForScripts();

/// Whether what is just asked for fails. Each call draws anew.
bool HasOutage();

}  // namespace standins
