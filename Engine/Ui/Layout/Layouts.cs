using System.Numerics;

namespace Engine;

/// <summary>
/// Runs all layouts until nothing changes any more. A layout checks in each frame what it depends on, and only works if that has changed,
/// so that nobody has to report changes.
/// </summary>
public static class Layouts
{
    /// <summary>Two layouts that disagree would go on for ever.</summary>
    const int MaxPasses = 8;

    static readonly List<LayoutBase> EnabledLayouts = [];

    internal static void Add(LayoutBase layout) => EnabledLayouts.Add(layout);

    internal static void Remove(LayoutBase layout) => EnabledLayouts.Remove(layout);

    internal static void UpdateAll()
    {
        for (int pass = 0; pass < MaxPasses; pass++)
        {
            bool hasChanged = false;
            for (int i = EnabledLayouts.Count - 1; i >= 0; i--)
                if (i < EnabledLayouts.Count) hasChanged |= EnabledLayouts[i].Update(); // listeners to a new size may hide other layouts
            if (!hasChanged) return;
        }
    }

    /// <summary>Arranges everything in and below an object at once, for code that must know the result.</summary>
    public static void Rebuild(SceneObject root)
    {
        for (int pass = 0; pass < MaxPasses; pass++)
            if (!Rebuild(root.Transform)) return;
    }

    static bool Rebuild(Transform node)
    {
        bool hasChanged = false;
        foreach (Transform child in node.Children)
            if (child.Object.Active) hasChanged |= Rebuild(child);
        foreach (Component component in node.Object.Components)
            if (component is LayoutBase { Running: true } layout) hasChanged |= layout.Update();
        return hasChanged;
    }

    /// <summary>
    /// The preferred size of a rectangle according to its parts. Dimensions that no part asks for keep their current size.
    /// </summary>
    public static Vector2 GetPreferredSize(UIRect rect)
    {
        Vector2 requested = GetRequestedSize(rect);
        return new Vector2(requested.X < 0f ? rect.Size.X : requested.X, requested.Y < 0f ? rect.Size.Y : requested.Y);
    }

    /// <summary>The preferred size of a rectangle according to its parts, -1 for dimensions that no part asks for.</summary>
    internal static Vector2 GetRequestedSize(UIRect rect)
    {
        var size = new Vector2(-1f);
        IReadOnlyList<Component> components = rect.Object.Components;
        for (int i = 1; i < components.Count; i++)
            if (components[i] is ILayoutPart part && components[i].Running) size = Vector2.Max(size, part.PreferredSize);
        if (rect.Object.Get<LayoutElement>() is not { Running: true } element) return size;
        return new Vector2(element.PreferredWidth >= 0f ? element.PreferredWidth : size.X,
            element.PreferredHeight >= 0f ? element.PreferredHeight : size.Y);
    }
}
