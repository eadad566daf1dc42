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

    float way;

    protected override void OnEnabled() => Restart();

    public void Restart() => way = headStart;

    protected override void OnLateFrame()
    {
        way += playSpeed * Clock.Delta;
        float window = Rect.Size.X, chain = 0f, widest = 0f;
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.Child(i) is not UIRect { Object.Active: true } item) continue;
            chain += item.Size.X + checkPadding;
            widest = MathF.Max(widest, item.Size.X);
        }
        bool rests = m_RestsIfShort && chain - checkPadding <= window;
        float round = MathF.Max(chain, window + widest), place = rests ? (window - chain + checkPadding) / 2f : window - way % round;
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.Child(i) is not UIRect { Object.Active: true } item) continue;
            item.AnchorMin = item.AnchorMax = item.Pivot = new Vector2(0f, 0.5f);
            item.AnchoredPosition = new Vector2(place < -item.Size.X ? place + round : place, 0f);
            place += item.Size.X + checkPadding;
        }
    }
}
