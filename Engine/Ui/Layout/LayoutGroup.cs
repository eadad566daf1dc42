using System.Numerics;

namespace Engine;

/// <summary>Arranges its active children.</summary>
public abstract class LayoutGroup : LayoutBase, ILayoutPart
{
    private protected readonly List<UIRect> Items = [];

    public Borders Padding { get; set; }

    /// <summary>The position of the children if there is space left.</summary>
    public TextAnchor Align { get; set; } = TextAnchor.UpperLeft;

    public abstract Vector2 PreferredSize { get; }

    private protected void CollectItems()
    {
        Items.Clear();
        for (int i = 0; i < Transform.ChildCount; i++)
            if (Transform.Child(i) is UIRect child && child.Object.Active
                && child.Object.Get<LayoutElement>() is not { IgnoreLayout: true }) Items.Add(child);
    }

    /// <summary>Puts the top left corner of a child at this place from the top left corner of the group.</summary>
    private protected void PlaceChild(UIRect child, float x, float y)
    {
        child.AnchorMin = child.AnchorMax = new Vector2(0f, 1f);
        child.AnchoredPosition = new Vector2(x + child.Size.X * child.Pivot.X, -y - child.Size.Y * (1f - child.Pivot.Y));
    }

    protected override int ComputeFingerprint()
    {
        CollectItems();
        var hash = new HashCode();
        hash.Add(Rect.Size);
        hash.Add(Padding);
        hash.Add(Align);
        foreach (UIRect item in Items)
        {
            hash.Add(item);
            hash.Add(item.Size);
            hash.Add(Layouts.GetPreferredSize(item));
        }
        return hash.ToHashCode();
    }
}
