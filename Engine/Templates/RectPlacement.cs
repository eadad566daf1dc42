/*
 * Turns a node's placement attributes into anchors and offsets for a live rectangle. Read works
 * out a corner and an extent in the parent's design space, where y grows upwards, and then stores
 * the edges as distances from anchors, which are fractions of the parent's size. Apply hands the
 * result to a UIRect. FindSize only tells how large a node claims to be, through the same
 * ReadNumbers but without reporting faults.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// The position and size of a UI rectangle. Templates write "x y width height" from the parent's top left corner at the design size, and
/// name the edges to which the distance stays constant when the parent has another size.
/// </summary>
sealed record RectPlacement(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 OffsetMin, Vector2 OffsetMax, Vector2 Pivot, Vector2 DesignSize)
{
    public static RectPlacement Read(Markup markup, Vector2 parent, Action<string> fault)
    {
        string anchor = markup.Attributes.GetValueOrDefault("anchor", "");
        float[]? rect = ReadNumbers(markup, "rect", 4, fault);
        float[]? size = ReadNumbers(markup, "size", 2, fault);
        float[]? pivotNumbers = ReadNumbers(markup, "pivot", 2, fault);
        float margin = ReadNumbers(markup, "fill", 1, fault)?[0] ?? 0f;
        // With neither rect nor size the node stretches over its parent. An anchor that is given
        // keeps its meaning, yet the extent still comes from the parent less the margin.
        if (rect is null && size is null) anchor = anchor == "" ? "fill" : anchor;

        (float minX, float maxX) = (0.5f, 0.5f);
        (float minY, float maxY) = (0.5f, 0.5f);
        // The top edge is at y = 1. Once an anchor is given, an axis that it doesn't name stays at
        // 0.5.
        if (rect is not null && anchor == "") (minX, maxX, minY, maxY) = (0f, 0f, 1f, 1f);
        foreach (string word in anchor.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            switch (word)
            {
                case "left": (minX, maxX) = (0f, 0f); break;
                case "center": (minX, maxX) = (0.5f, 0.5f); break;
                case "right": (minX, maxX) = (1f, 1f); break;
                case "wide": (minX, maxX) = (0f, 1f); break;
                case "top": (minY, maxY) = (1f, 1f); break;
                case "middle": (minY, maxY) = (0.5f, 0.5f); break;
                case "bottom": (minY, maxY) = (0f, 0f); break;
                case "tall": (minY, maxY) = (0f, 1f); break;
                case "fill": (minX, maxX, minY, maxY) = (0f, 1f, 0f, 1f); break;
                default: fault($"Unknown anchor '{word}': use left, center, right or wide; top, middle, bottom or tall; or fill."); break;
            }
        }

        Vector2 extent = size is not null ? new Vector2(size[0], size[1]) : parent - new Vector2(2f * margin);
        // In a parent of 800 by 600, rect "10 20 100 50" gives the corner (10, 530), and with the
        // top left anchor the offsets (10, -70) and (110, -20). Size "200 100" with anchor "right"
        // gives the corner (600, 250).
        Vector2 corner = rect is not null
            ? new Vector2(rect[0], parent.Y - rect[1] - rect[3])
            : new Vector2(AlignToAnchor(minX, maxX, parent.X, extent.X), AlignToAnchor(minY, maxY, parent.Y, extent.Y));
        // The width and height of a rect win over a size attribute.
        if (rect is not null) extent = new Vector2(rect[2], rect[3]);

        var (anchorMin, anchorMax) = (new Vector2(minX, minY), new Vector2(maxX, maxY));
        return new RectPlacement(anchorMin, anchorMax, corner - anchorMin * parent, corner + extent - anchorMax * parent,
            pivotNumbers is null ? new Vector2(0.5f) : new Vector2(pivotNumbers[0], pivotNumbers[1]), extent);
    }

    /// <summary>The size that a node says it has; null if it fills its parent.</summary>
    public static Vector2? FindSize(Markup markup)
    {
        // Text that can't be read as numbers, such as a rect with a parameter in braces, counts as
        // no size.
        if (ReadNumbers(markup, "rect", 4, static _ => { }) is { } rect) return new Vector2(rect[2], rect[3]);
        return ReadNumbers(markup, "size", 2, static _ => { }) is { } size ? new Vector2(size[0], size[1]) : null;
    }

    /// <summary>A rectangle without a position touches the edge that it is anchored to, or is centred.</summary>
    static float AlignToAnchor(float min, float max, float parent, float size) => min == max ? (parent - size) * min : (parent - size) / 2f;

    public void Apply(UIRect rect)
    {
        rect.AnchorMin = AnchorMin;
        rect.AnchorMax = AnchorMax;
        rect.Pivot = Pivot;
        rect.OffsetMin = OffsetMin;
        rect.OffsetMax = OffsetMax;
    }

    /// <summary>
    /// Null means that the attribute is missing, which is no fault, or malformed, which is
    /// reported; Read then goes on as if it weren't there. The count is compared first so that
    /// words[i] stays in range.
    /// </summary>
    static float[]? ReadNumbers(Markup markup, string name, int count, Action<string> fault)
    {
        if (!markup.Attributes.TryGetValue(name, out string? text)) return null;
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[count];
        bool isValid = words.Length == count;
        for (int i = 0; isValid && i < count; i++)
            isValid = float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]);
        if (isValid) return numbers;
        fault($"'{name}' needs {count} numbers, not '{text}'.");
        return null;
    }
}
