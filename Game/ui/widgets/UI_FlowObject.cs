using System.Numerics;

namespace Plumefrolic;

/// <summary>Moves its children from right to left through its rectangle, one behind another in an endless loop.</summary>
public sealed class UI_FlowObject : Component
{
    /// <summary>In units per second.</summary>
    public float playSpeed = 50f;

    /// <summary>The space between two children.</summary>
    public float checkPadding = 40f;

    /// <summary>The distance from the right edge at which the first child starts.</summary>
    public float headStart;

    /// <summary>Whether children that fit into the rectangle stand still in its middle.</summary>
    public bool m_RestsIfShort;

    float distance;

    protected override void OnEnabled() => Restart();

    public void Restart() => distance = headStart;

    protected override void OnLateFrame()
    {
        distance += playSpeed * Clock.Delta;
        float windowWidth = Rect.Size.X, totalWidth = 0f, maxItemWidth = 0f;
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.Child(i) is not UIRect { Object.Active: true } item) continue;
            totalWidth += item.Size.X + checkPadding;
            maxItemWidth = MathF.Max(maxItemWidth, item.Size.X);
        }
        bool isResting = m_RestsIfShort && totalWidth - checkPadding <= windowWidth;
        float loopLength = MathF.Max(totalWidth, windowWidth + maxItemWidth), x = isResting ? (windowWidth - totalWidth + checkPadding) / 2f
            : windowWidth - distance % loopLength;
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.Child(i) is not UIRect { Object.Active: true } item) continue;
            item.AnchorMin = item.AnchorMax = item.Pivot = new Vector2(0f, 0.5f);
            item.AnchoredPosition = new Vector2(x < -item.Size.X ? x + loopLength : x, 0f);
            x += item.Size.X + checkPadding;
        }
    }
}
