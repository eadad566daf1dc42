namespace Plumefrolic;

/// <summary>A grid of items, of any length. The player selects one of them.</summary>
public sealed class UIGoodsList : Component
{
    public SceneObject m_Empty;

    InfinityScrollView View => field ??= Object.Get<InfinityScrollView>()!;

    /// <summary>Null if the list is empty.</summary>
    public ShelfItem? Chosen { get; private set; }

    public Action? OnChosen { get; set; }

    /// <param name="resetPosition">If false, the list keeps its position.</param>
    public void Show(IReadOnlyList<ShelfItem> items, ShelfItem? chosen, bool resetPosition)
    {
        Chosen = chosen;
        View.Show(items, resetPosition: resetPosition);
        m_Empty.Active = items.Count == 0;
    }

    public void Choose(ShelfItem item)
    {
        Chosen = item;
        foreach (InfinityCell cell in View.DrawObject.Values) ((UIGoodsCard)cell).ShowMarks();
        OnChosen?.Invoke();
    }
}
