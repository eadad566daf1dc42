using System.Numerics;

namespace Plumefrolic;

/// <summary>A row of a list that is used again for one entry after the other.</summary>
public class InfinityCell : Component
{
    /// <summary>Which entry it shows; -1 while it shows none.</summary>
    public int Index { get; internal set; } = -1;

    public InfinityScrollView ScrollView { get; internal set; }

    /// <summary>Called each time that the row gets another entry.</summary>
    public virtual void SetData(object[] datas) { }

    /// <summary>Called whenever the list moves, for rows that bend or fade towards its ends.</summary>
    /// <param name="normalize">0 where the list begins to be seen, 1 where it ends.</param>
    public virtual void OnNormalize(float normalize, Vector2 scrollPadding) { }
}

/// <summary>A row for entries of one kind.</summary>
public abstract class InfinityCell<T> : InfinityCell
{
    public sealed override void SetData(object[] datas) => Show((T)datas[0]);

    protected abstract void Show(T entry);
}
