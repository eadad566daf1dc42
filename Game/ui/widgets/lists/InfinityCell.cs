using System.Numerics;

namespace Plumefrolic;

/// <summary>A row of a list that is used again for one entry after the other.</summary>
public class InfinityCell : Component
{
    /// <summary>A part of a row fades while the list's end passes from this share of the row to twice as much.</summary>
    const float Fading = 0.3f;

    /// <summary>Which entry it shows; -1 while it shows none.</summary>
    public int Index { get; internal set; } = -1;

    public InfinityScrollView ScrollView { get; internal set; }

    /// <summary>The entry that it shows, or has shown last.</summary>
    internal object? Entry { get; set; }

    /// <summary>Called each time that the row gets another entry.</summary>
    public virtual void SetData(object[] datas) { }

    /// <summary>Called whenever the list moves, for rows that bend or fade towards its ends.</summary>
    /// <param name="normalize">0 where the list begins to be seen, 1 where it ends.</param>
    public virtual void OnNormalize(float normalize, Vector2 scrollPadding) { }

    /// <summary>A sliver of a prize says nothing, and can't be taken.</summary>
    protected void Fade(UIGroup part, float normalize)
    {
        float length = Rect.Size.X, seen = ScrollView.Rect.Size.X, start = normalize * seen;
        part.Alpha = MathF.Min(2f * Fading + start / length, (seen - start) / length - Fading) / Fading;
        part.Interactable = part.Alpha > 0f;
    }

    /// <summary>Shows or hides what the row has to say beside its entry.</summary>
    protected virtual void ShowMore() { }

    protected bool SaysMoreOf(object about) => Equals(ScrollView?.Opened, about);

    /// <summary>Only one row at a time says more; the same touch again closes it.</summary>
    /// <param name="about">By what the entry is known, also in a list that is filled anew.</param>
    protected void SayMoreOf(object about)
    {
        ScrollView.Opened = SaysMoreOf(about) ? null : about;
        foreach (InfinityCell row in ScrollView.DrawObject.Values) row.ShowMore();
    }
}

/// <summary>A row for entries of one kind.</summary>
public abstract class InfinityCell<T> : InfinityCell
{
    public sealed override void SetData(object[] datas) => Show((T)datas[0]);

    protected abstract void Show(T entry);
}
