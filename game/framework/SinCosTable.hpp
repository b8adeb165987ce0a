#pragma once

/// Sine and cosine of an angle in radians that is first cut, toward zero, to a tenth of a degree.
namespace game::SinCosTable {

float Sin(float radians);
float Cos(float radians);

}  // namespace game::SinCosTable
