namespace Engine;

/// <summary>The position of something in its rectangle, row by row.</summary>
public enum TextAnchor
{
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight,
}

public static class TextAnchors
{
    /// <summary>0 at the left, 1 at the right.</summary>
    public static float ToHorizontalFraction(this TextAnchor anchor) => (int)anchor % 3 / 2f;

    /// <summary>0 at the top, 1 at the bottom.</summary>
    public static float ToVerticalFraction(this TextAnchor anchor) => (int)anchor / 3 / 2f;
}
