namespace Plumefrolic;

/// <summary>A grid of the player's items, of any length. The owner of the list defines the meaning of its marks.</summary>
public sealed class UI_GearTiles : Component
{
    public SceneObject m_EmptyGear;

    InfinityScrollView ScrollView => field ??= Object.Get<InfinityScrollView>()!;

    public Action<ServerItemData> Touched { get; set; } = static _ => { };

    public Predicate<ServerItemData> IsChosen { get; set; } = static _ => false;

    public Predicate<ServerItemData> IsTicked { get; set; } = static _ => false;

    public Func<ServerItemData, GearNote> GetNote { get; set; } = static item =>
        new GearNote(item.itemInfo.IsGear() ? GearText.Points(item.GetOverallStat()) : GearText.Name(item));

    /// <summary>Returns the parts that an item would yield. Empty in lists where nothing is taken apart.</summary>
    public Func<ServerItemData, IReadOnlyList<Price>> GetYield { get; set; } = static _ => [];

    /// <param name="resetPosition">If false, the list keeps its position.</param>
    public void Show(IReadOnlyList<ServerItemData> items, bool resetPosition)
    {
        ScrollView.Show(items, resetPosition: resetPosition);
        m_EmptyGear.Active = items.Count == 0;
    }

    /// <summary>Returns the visible tiles of some items, in the order of the list.</summary>
    public List<UI_GearButton> GetVisibleTiles(IReadOnlySet<ulong> serverIndices) =>
        [.. ScrollView.DrawObject.OrderBy(static cell => cell.Key)
            .Select(static cell => (UI_GearButton)cell.Value).Where(cell => serverIndices.Contains(cell.serverIndex))];

    public void ShowMarks()
    {
        foreach (InfinityCell cell in ScrollView.DrawObject.Values) ((UI_GearButton)cell).ShowMarks();
    }
}
