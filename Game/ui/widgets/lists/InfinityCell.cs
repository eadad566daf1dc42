using System.Numerics;

namespace Plumefrolic;

/// <summary>A row of a list, which is reused for different entries.</summary>
public class InfinityCell : Component
{
    /// <summary>The fraction of the row's length over which a part of it fades at the ends of the list.</summary>
    const float FadeFraction = 0.3f;

    /// <summary>The index of the row's entry; -1 if there is none.</summary>
    public int Index { get; internal set; } = -1;

    public InfinityScrollView ScrollView { get; internal set; }

    /// <summary>The current or last entry of the row.</summary>
    internal object? Entry { get; set; }

    /// <summary>Called each time that the row gets another entry.</summary>
    public virtual void SetData(object[] datas) { }

    /// <summary>Called whenever the list moves, for rows that bend or fade towards its ends.</summary>
    /// <param name="normalize">0 at the start of the visible part of the list, 1 at its end.</param>
    public virtual void OnNormalize(float normalize, Vector2 scrollPadding) { }

    /// <summary>Fades a part of the row towards the ends of the list. An invisible part can't be clicked.</summary>
    protected void Fade(UIGroup group, float normalize)
    {
        float length = Rect.Size.X, windowLength = ScrollView.Rect.Size.X, start = normalize * windowLength;
        group.Alpha = MathF.Min(2f * FadeFraction + start / length, (windowLength - start) / length - FadeFraction) / FadeFraction;
        group.Interactable = group.Alpha > 0f;
    }

    /// <summary>Shows or hides the additional details of the row.</summary>
    protected virtual void UpdateDetails() { }

    protected bool ShowsDetailsOf(object entryKey) => Equals(ScrollView?.EntryWithDetails, entryKey);

    /// <summary>Opens the details of a row and closes those of others. A second touch closes them.</summary>
    /// <param name="entryKey">Identifies the entry, even after the list has been refilled.</param>
    protected void ToggleDetailsOf(object entryKey)
    {
        ScrollView.EntryWithDetails = ShowsDetailsOf(entryKey) ? null : entryKey;
        foreach (InfinityCell row in ScrollView.DrawObject.Values) row.UpdateDetails();
    }
}

/// <summary>A row for entries of one kind.</summary>
public abstract class InfinityCell<T> : InfinityCell
{
    public sealed override void SetData(object[] datas) => Show((T)datas[0]);

    protected abstract void Show(T entry);
}
