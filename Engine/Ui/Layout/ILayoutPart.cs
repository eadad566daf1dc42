using System.Numerics;

namespace Engine;

/// <summary>A component that knows how large its rectangle should be: a text, a row of things.</summary>
public interface ILayoutPart
{
    Vector2 Preferred { get; }
}
