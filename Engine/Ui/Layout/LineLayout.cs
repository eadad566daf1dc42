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
                Vector2 size = GetDesiredSize(item);
                along += Along(size);
                across = Math.Max(across, Across(size));
            }
            return SizeOf(along, across) + new Vector2(Padding.Width, Padding.Height);
        }
    }

    float Along(Vector2 size) => Upright ? size.Y : size.X;

    float Across(Vector2 size) => Upright ? size.X : size.Y;

    Vector2 SizeOf(float along, float across) => Upright ? new Vector2(across, along) : new Vector2(along, across);

    Vector2 GetDesiredSize(UIRect item)
    {
        if (!ControlWidth && !ControlHeight) return item.Size;
        Vector2 preferred = Layouts.GetPreferredSize(item);
        return new Vector2(ControlWidth ? preferred.X : item.Size.X, ControlHeight ? preferred.Y : item.Size.Y);
    }

    protected override void Arrange()
    {
        Collect();
        Vector2 available = Rect.Size - new Vector2(Padding.Width, Padding.Height);
        float gaps = Math.Max(0, Items.Count - 1) * Spacing, needed = gaps, flexible = 0f;
        foreach (UIRect item in Items)
        {
            needed += Along(GetDesiredSize(item));
            flexible += GetFlexibleShare(item);
        }
        float spare = Along(available) - needed;
        float growth = spare > 0f && flexible > 0f ? spare / flexible : 0f;
        float shrink = spare < 0f && ControlWidth && !Upright ? GetShrinkFactor(-spare) : 1f;
        float? equalLength = spare < 0f && Expand ? MathF.Max(Along(available) - gaps, 0f) / Items.Count : null;
        if (growth > 0f || shrink < 1f || equalLength is not null) spare = 0f;

        float position = Upright ? Padding.Top + spare * Align.ToVerticalFraction() : Padding.Left + spare * Align.ToHorizontalFraction();
        foreach (UIRect item in Items)
        {
            Vector2 desired = GetDesiredSize(item);
            float length = equalLength ?? (shrink < 1f && CanShrink(item) ? Along(desired) * shrink : Along(desired));
            length += growth * GetFlexibleShare(item);
            Vector2 size = SizeOf(length, Across(Stretch ? available : desired));
            if (size != item.Size) item.Resize(size);
            if (Upright) PlaceChild(item, Padding.Left + (available.X - size.X) * Align.ToHorizontalFraction(), position);
            else PlaceChild(item, position, Padding.Top + (available.Y - size.Y) * Align.ToVerticalFraction());
            position += length + Spacing;
        }
    }

    /// <summary>If a row is too short, texts that fit themselves to their rectangle get narrower.</summary>
    /// <returns>The share of their width that remains; 1 if shrinking them isn't enough.</returns>
    float GetShrinkFactor(float shortage)
    {
        float shrinkableWidth = 0f;
        foreach (UIRect item in Items)
            if (CanShrink(item)) shrinkableWidth += GetDesiredSize(item).X;
        return shrinkableWidth > shortage ? 1f - shortage / shrinkableWidth : 1f;
    }

    static bool CanShrink(UIRect item) => item.Object.Get<Text>() is { BestFit: true };

    float GetFlexibleShare(UIRect item)
    {
        float ownShare = item.Object.Get<LayoutElement>() is { } element ? Upright ? element.FlexibleHeight : element.FlexibleWidth : 0f;
        return ownShare > 0f ? ownShare : Expand ? 1f : 0f;
    }

    protected override int Fingerprint() =>
        HashCode.Combine(base.Fingerprint(), Spacing, ControlWidth, ControlHeight, Expand, Stretch);
}
