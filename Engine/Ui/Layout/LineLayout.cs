using System.Numerics;

namespace Engine;

/// <summary>The common base of rows and columns: one axis along which the children follow each other, and one across.</summary>
public abstract class LineLayout : LayoutGroup
{
    public float Spacing { get; set; }

    /// <summary>Gives the children their preferred width; otherwise they keep their own.</summary>
    public bool ControlWidth { get; set; }

    public bool ControlHeight { get; set; }

    /// <summary>
    /// Distributes remaining space among all children, or among the flexible ones. If there isn't enough space, all get an equal share,
    /// because they may have grown while there were fewer.
    /// </summary>
    public bool Expand { get; set; }

    /// <summary>Makes all children as large as the group across the line.</summary>
    public bool Stretch { get; set; }

    private protected abstract bool Upright { get; }

    public override Vector2 PreferredSize
    {
        get
        {
            Collect();
            float along = Math.Max(0, Items.Count - 1) * Spacing, across = 0f;
            foreach (UIRect item in Items)
            {
                Vector2 size = GetWantedSize(item);
                along += Along(size);
                across = Math.Max(across, Across(size));
            }
            return SizeOf(along, across) + new Vector2(Padding.Width, Padding.Height);
        }
    }

    float Along(Vector2 size) => Upright ? size.Y : size.X;

    float Across(Vector2 size) => Upright ? size.X : size.Y;

    Vector2 SizeOf(float along, float across) => Upright ? new Vector2(across, along) : new Vector2(along, across);

    Vector2 GetWantedSize(UIRect item)
    {
        if (!ControlWidth && !ControlHeight) return item.Size;
        Vector2 preferred = Layouts.GetPreferredSize(item);
        return new Vector2(ControlWidth ? preferred.X : item.Size.X, ControlHeight ? preferred.Y : item.Size.Y);
    }

    protected override void Arrange()
    {
        Collect();
        Vector2 room = Rect.Size - new Vector2(Padding.Width, Padding.Height);
        float gaps = Math.Max(0, Items.Count - 1) * Spacing, needed = gaps, flexible = 0f;
        foreach (UIRect item in Items)
        {
            needed += Along(GetWantedSize(item));
            flexible += Share(item);
        }
        float spare = Along(room) - needed;
        float growth = spare > 0f && flexible > 0f ? spare / flexible : 0f;
        float shrink = spare < 0f && ControlWidth && !Upright ? ShrinkBy(-spare) : 1f;
        float? equal = spare < 0f && Expand ? MathF.Max(Along(room) - gaps, 0f) / Items.Count : null;
        if (growth > 0f || shrink < 1f || equal is not null) spare = 0f;

        float place = Upright ? Padding.Top + spare * Align.Down() : Padding.Left + spare * Align.Across();
        foreach (UIRect item in Items)
        {
            Vector2 wanted = GetWantedSize(item);
            float length = equal ?? (shrink < 1f && CanShrink(item) ? Along(wanted) * shrink : Along(wanted));
            length += growth * Share(item);
            Vector2 size = SizeOf(length, Across(Stretch ? room : wanted));
            if (size != item.Size) item.Resize(size);
            if (Upright) Put(item, Padding.Left + (room.X - size.X) * Align.Across(), place);
            else Put(item, place, Padding.Top + (room.Y - size.Y) * Align.Down());
            place += length + Spacing;
        }
    }

    /// <summary>If a row is too short, texts that fit themselves to their rectangle get narrower.</summary>
    /// <returns>The share of their width that remains; 1 if shrinking them isn't enough.</returns>
    float ShrinkBy(float lack)
    {
        float elastic = 0f;
        foreach (UIRect item in Items)
            if (CanShrink(item)) elastic += GetWantedSize(item).X;
        return elastic > lack ? 1f - lack / elastic : 1f;
    }

    static bool CanShrink(UIRect item) => item.Object.Get<Text>() is { BestFit: true };

    float Share(UIRect item)
    {
        float own = item.Object.Get<LayoutElement>() is { } element ? Upright ? element.FlexibleHeight : element.FlexibleWidth : 0f;
        return own > 0f ? own : Expand ? 1f : 0f;
    }

    protected override int Fingerprint() =>
        HashCode.Combine(base.Fingerprint(), Spacing, ControlWidth, ControlHeight, Expand, Stretch);
}
