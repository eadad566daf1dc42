namespace Plumefrolic.Server;

/// <summary>The boxes on the holes of a match. Their contents are revealed at the end.</summary>
static class FieldBoxes
{
    /// <summary>The most boxes that a match can have: one on each hole.</summary>
    public const byte MaxBoxes = 9;

    const int SpendItemCount = 2;

    static readonly Payment[] Contents =
    [
        new(eITEM_TYPE.GOLD, 100), new(eITEM_TYPE.GOLD, 150), new(eITEM_TYPE.GOLD, 250), new(eITEM_TYPE.CUPIN_KEY, 1),
        .. TableRow.Read("SPEND_ITEM_TABLE").Where(static item => item.Text("ITEM_TYPE") != "BOOSTER") // results can't show tailwind
            .Select(static item => new Payment(eITEM_TYPE.SPEND, SpendItemCount, item.Int("ID"))),
    ];

    public static List<List<ITEM_INFO>> Open(Account account, int boxCount) =>
        [.. Enumerable.Range(0,
            Math.Min(boxCount, MaxBoxes)).Select(_ => Grant.Pay(account, Contents[Random.Shared.Next(Contents.Length)]))];
}
