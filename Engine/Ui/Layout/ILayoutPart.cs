using System.Numerics;

namespace Engine;

/// <summary>A component that knows the preferred size of its rectangle, such as a text or a row of elements.</summary>
public interface ILayoutPart
{
    Vector2 PreferredSize { get; }
}
