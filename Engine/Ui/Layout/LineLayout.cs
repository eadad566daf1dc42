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

    private protected abstract bool IsVertical { get; }

    public override Vector2 PreferredSize
    {
        get
        {
            CollectItems();
            float along = Math.Max(0, Items.Count - 1) * Spacing, across = 0f;
            foreach (UIRect item in Items)
            {
                Vector2 size = GetDesiredSize(item);
                along += Along(size);
                across = Math.Max(across, Across(size));
            }
            return GetSize(along, across) + new Vector2(Padding.Width, Padding.Height);
        }
    }

    float Along(Vector2 size) => IsVertical ? size.Y : size.X;

    float Across(Vector2 size) => IsVertical ? size.X : size.Y;

    Vector2 GetSize(float along, float across) => IsVertical ? new Vector2(across, along) : new Vector2(along, across);

    Vector2 GetDesiredSize(UIRect item)
    {
        if (!ControlWidth && !ControlHeight) return item.Size;
        Vector2 preferred = Layouts.GetPreferredSize(item);
        return new Vector2(ControlWidth ? preferred.X : item.Size.X, ControlHeight ? preferred.Y : item.Size.Y);
    }

    protected override void Arrange()
    {
        CollectItems();
        Vector2 available = Rect.Size - new Vector2(Padding.Width, Padding.Height);
        float gaps = Math.Max(0, Items.Count - 1) * Spacing, neededLength = gaps, flexibleShares = 0f;
        foreach (UIRect item in Items)
        {
            neededLength += Along(GetDesiredSize(item));
            flexibleShares += GetFlexibleShare(item);
        }
        float spareLength = Along(available) - neededLength;
        float growthPerShare = spareLength > 0f && flexibleShares > 0f ? spareLength / flexibleShares : 0f;
        float shrinkFactor = spareLength < 0f && ControlWidth && !IsVertical ? GetShrinkFactor(-spareLength) : 1f;
        float? equalLength = spareLength < 0f && Expand ? MathF.Max(Along(available) - gaps, 0f) / Items.Count : null;
        if (growthPerShare > 0f || shrinkFactor < 1f || equalLength is not null) spareLength = 0f;

        float position = IsVertical ? Padding.Top + spareLength * Align.ToVerticalFraction()
            : Padding.Left + spareLength * Align.ToHorizontalFraction();
        foreach (UIRect item in Items)
        {
            Vector2 desired = GetDesiredSize(item);
            float length = equalLength ?? (shrinkFactor < 1f && CanShrink(item) ? Along(desired) * shrinkFactor : Along(desired));
            length += growthPerShare * GetFlexibleShare(item);
            Vector2 size = GetSize(length, Across(Stretch ? available : desired));
            if (size != item.Size) item.Resize(size);
            if (IsVertical) PlaceChild(item, Padding.Left + (available.X - size.X) * Align.ToHorizontalFraction(), position);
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
        float ownShare = item.Object.Get<LayoutElement>() is { } element ? IsVertical ? element.FlexibleHeight : element.FlexibleWidth : 0f;
        return ownShare > 0f ? ownShare : Expand ? 1f : 0f;
    }

    protected override int ComputeFingerprint() =>
        HashCode.Combine(base.ComputeFingerprint(), Spacing, ControlWidth, ControlHeight, Expand, Stretch);
}
