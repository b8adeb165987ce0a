#pragma once

#include "game/seasons/ranking/GlobalRankingUI.hpp"
