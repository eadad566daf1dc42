namespace Plumefrolic.Server;

/// <summary>The maximum number of a player's friends.</summary>
sealed class FriendSlots
{
    static readonly IReadOnlyList<TableRow> Steps = TableRow.Read("FRIEND_SLOT_TABLE");

    /// <summary>The number of extensions that the player has bought.</summary>
    public int Enlarged { get; set; }

    TableRow Step => Steps[Math.Min(Enlarged, Steps.Count - 1)];

    public int Most => Step.Int("friendMax");

    /// <summary>The price of the next extension; null if there is none.</summary>
    public Payment? Price => Enlarged + 1 < Steps.Count && Steps[Enlarged + 1] is var next
        ? new Payment(Enum.Parse<eITEM_TYPE>(next.Text("needType")), next.Int("needAmount"), next.Int("needTableIndex")) : null;
}
