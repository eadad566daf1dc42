namespace Plumefrolic;

/// <summary>Things of the player's side by side, however many there are. The list's owner says what its marks mean.</summary>
public sealed class UI_GearTiles : Component
{
    public SceneObject m_EmptyGear;

    InfinityScrollView View => field ??= Object.Get<InfinityScrollView>()!;

    public Action<ServerItemData> Touched { get; set; } = static _ => { };

    public Predicate<ServerItemData> IsChosen { get; set; } = static _ => false;

    public Predicate<ServerItemData> IsTicked { get; set; } = static _ => false;

    public Func<ServerItemData, GearNote> NoteOn { get; set; } = static thing =>
        new GearNote(thing.itemInfo.IsGear() ? GearWords.Points(thing.GetOverallStat()) : GearWords.Name(thing));

    /// <summary>What a thing would become. Nothing where none is taken apart.</summary>
    public Func<ServerItemData, IReadOnlyList<Price>> RemainsOf { get; set; } = static _ => [];

    /// <param name="fromTop">Else the list stays where it was.</param>
    public void Show(IReadOnlyList<ServerItemData> things, bool fromTop)
    {
        View.Show(things, resetPosition: fromTop);
        m_EmptyGear.Active = things.Count == 0;
    }

    /// <summary>The tiles of some things, as far as they can be seen, in the order in which they lie.</summary>
    public List<UI_GearButton> Of(IReadOnlySet<ulong> things) => [.. View.DrawObject.OrderBy(static cell => cell.Key)
        .Select(static cell => (UI_GearButton)cell.Value).Where(cell => things.Contains(cell.serverIndex))];

    public void ShowMarks()
    {
        foreach (InfinityCell cell in View.DrawObject.Values) ((UI_GearButton)cell).ShowMarks();
    }
}
