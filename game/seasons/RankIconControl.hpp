#pragma once

#include "game/seasons/badges/RankIconControl.hpp"
