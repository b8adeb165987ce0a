#pragma once

#include "engine/tween/WidgetTween.hpp"

namespace engine {

class TweenPosition : public WidgetTween {
public:
    Vec3 from;
    Vec3 to;

    static void Describe(ClassList<TweenPosition>& it);

private:
    void Show(float share) override;
};

/// Blends the three angles, so 0 to 360 is a full turn.
class TweenRotation : public WidgetTween {
public:
    Vec3 from;
    Vec3 to;

    static void Describe(ClassList<TweenRotation>& it);

private:
    void Show(float share) override;
};

class TweenScale : public WidgetTween {
public:
    Vec3 from{1};
    Vec3 to{1};

    static void Describe(ClassList<TweenScale>& it);

private:
    void Show(float share) override;
};

/// Fades its object's panel, else the first widget at or below the object. A value above 1 holds it opaque for longer.
class TweenAlpha : public WidgetTween {
public:
    float from = 1;
    float to = 1;

    static void Describe(ClassList<TweenAlpha>& it);

private:
    void Show(float share) override;
};

/// Tints the first widget at or below its object.
class TweenColour : public WidgetTween {
public:
    Colour from;
    Colour to;

    static void Describe(ClassList<TweenColour>& it);

private:
    void Show(float share) override;
};

}  // namespace engine
