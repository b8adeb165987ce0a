#pragma once

#include "engine/scene/Component.hpp"
#include "engine/ui/ActiveSet.hpp"
#include "engine/ui/Rect.hpp"

namespace engine {

class Canvas;

/// The point of a widget that stands at its object's position. Tables hold these numbers.
enum class Pivot { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight };

/// Where a pivot lies, as shares of width and height from the lower left corner.
Vec2 SharesOf(Pivot pivot);

/// A rectangle in the UI, and the base of all that is drawn there. By itself it draws nothing: it gives a size to an
/// `Anchor` or `TouchArea`, or fades all below it. An object may carry several widgets, one of them on.
class Widget : public Component {
public:
    /// In units, before its object's scale; never below 0.
    virtual Vec2 Size() const;
    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    void SetSize(const Vec2& size);
    void SetWidth(float units) { SetSize({units, height}); }
    void SetHeight(float units) { SetSize({width, units}); }
    /// Takes the size of its picture or text, if it has one, and sets its object's local scale to 1.
    void NaturalSize();

    /// Its rectangle in its object's space.
    Rect Area() const;

    Pivot GetPivot() const { return pivot; }
    /// Leaves the rectangle where it is and moves the object.
    void SetPivot(Pivot newPivot);

    /// Within a panel, a higher one lies in front; of two equal ones, the younger.
    int Depth() const { return depth; }
    void SetDepth(int newDepth) { depth = newDepth; }

    /// Tints what it shows.
    const Colour& GetColour() const { return colour; }
    void SetColour(const Colour& newColour) { colour = newColour; }
    /// The colour's alpha, which multiplies down the tree. Above 1 it is cut only when drawn.
    float Alpha() const { return colour.a; }
    void SetAlpha(float alpha) { colour.a = alpha; }

    /// Whether it is active and not hidden by its place, by alpha 0 or by a panel.
    bool IsVisible() const;

    /// The widget of this object that is on, or none.
    static Ref<Widget> OnObject(const SceneObject& object);

    static void Describe(ClassList<Widget>& it);

protected:
    void OnEnable() override;
    void OnDisable() override;

    /// The size of its picture or text.
    virtual Vec2 ContentSize() const { return Size(); }
    virtual void OnResized() {}
    virtual void Draw(Canvas& /*canvas*/) const {}

    float width = 100;
    float height = 100;

private:
    int depth = 0;
    Pivot pivot = Pivot::Centre;
    Colour colour;
    Colour tint;  ///< a button's, applied only when it is drawn
    ActiveSet<Widget>::Seat seat;

    friend class Button;
    friend class DrawList;
};

}  // namespace engine
