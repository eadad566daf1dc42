namespace Plumefrolic.Server;

/// <summary>For how many friends a player has room.</summary>
sealed class FriendSlots
{
    static readonly IReadOnlyList<TableRow> Steps = TableRow.Read("FRIEND_SLOT_TABLE");

    /// <summary>How often the player has paid for more.</summary>
    public int Enlarged { get; set; }

    TableRow Step => Steps[Math.Min(Enlarged, Steps.Count - 1)];

    public int Most => Step.Int("friendMax");

    /// <summary>What the next step costs; null after the last one.</summary>
    public Payment? Price => Enlarged + 1 < Steps.Count && Steps[Enlarged + 1] is var next
        ? new Payment(Enum.Parse<eITEM_TYPE>(next.Text("needType")), next.Int("needAmount"), next.Int("needTableIndex")) : null;
}
