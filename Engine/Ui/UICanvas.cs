using System.Numerics;

namespace Engine;

/// <summary>
/// The root of a part of the UI. Everything below it is drawn, siblings in their order. Canvases with a higher order are in front. A nested
/// canvas only takes its own part out of the surrounding order.
/// </summary>
public sealed class UICanvas : Component
{
    public int Order { get; set; }

    bool IsOutermost => Transform.Parent is not UIRect;

    protected override void OnCreated() => FitScreen();

    protected override void OnEnabled()
    {
        FitScreen();
        UICanvases.Add(this);
    }

    protected override void OnDisabled() => UICanvases.Remove(this);

    /// <summary>A canvas covers the whole screen, whatever its shape.</summary>
    internal void FitScreen()
    {
        if (!IsOutermost) return;
        Rect.AnchorMin = Rect.AnchorMax = Rect.Pivot = new Vector2(0.5f);
        Rect.AnchoredPosition = Vector2.Zero;
        Rect.Resize(UISpace.Size);
    }

    internal void Paint(UIPainter painter)
    {
        painter.Clip = UIClip.Everything;
        painter.DisabledTextColor = null;
        painter.PressDepth = 0f;
        painter.Alpha = InheritedAlpha();
        Paint(Rect, painter);
    }

    float InheritedAlpha()
    {
        float alpha = 1f;
        for (Transform? above = Transform.Parent; above is not null; above = above.Parent)
        {
            if (above.Object.Get<UIGroup>() is not { } group) continue;
            alpha *= group.Alpha;
            if (group.IgnoreParents) break;
        }
        return alpha;
    }

    void Paint(UIRect rect, UIPainter painter)
    {
        (float alpha, Color? disabledTextColor, float pressDepth, UIClip clip) =
            (painter.Alpha, painter.DisabledTextColor, painter.PressDepth, painter.Clip);
        painter.ToPixels = UISpace.GetPixelTransform(rect);
        IReadOnlyList<Component> components = rect.Object.Components;
        for (int i = 1; i < components.Count; i++)
            if (components[i] is UIGroup { Running: true } group)
                painter.Alpha = group.IgnoreParents ? group.Alpha : painter.Alpha * group.Alpha;
        if (painter.Alpha > 0.001f) PaintVisible(rect, components, painter);
        (painter.Alpha, painter.DisabledTextColor, painter.PressDepth, painter.Clip) = (alpha, disabledTextColor, pressDepth, clip);
    }

    void PaintVisible(UIRect rect, IReadOnlyList<Component> components, UIPainter painter)
    {
        UIMask? mask = null;
        for (int i = 1; i < components.Count; i++)
        {
            if (components[i] is UIMask { Running: true } foundMask) mask = foundMask;
            if (components[i] is not Graphic { Running: true } graphic) continue;
            graphic.Draw(painter);
            if (graphic is not Leaf leaf) continue;
            painter.PressDepth += leaf.PressDepth;
            if (leaf.Disabled) painter.DisabledTextColor = DisabledTextColor;
        }
        if (mask is not null) painter.Clip = mask.Apply(painter, painter.Clip);
        if (painter.Clip.IsEmpty) return;
        for (int i = 0; i < rect.ChildCount; i++)
            if (rect.Child(i) is UIRect child && child.Object.Active && !HasOwnCanvas(child)) Paint(child, painter);
    }

    /// <summary>The colour of all text in a disabled element.</summary>
    static readonly Color DisabledTextColor = Color.Parse("879392");

    internal static bool HasOwnCanvas(UIRect rect) => rect.Object.Get<UICanvas>() is { Running: true };
}
