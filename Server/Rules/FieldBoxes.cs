namespace Plumefrolic.Server;

/// <summary>The boxes that lie on the holes of a match. Nobody knows what is in them before the end.</summary>
static class FieldBoxes
{
    /// <summary>One on each hole, up to this one.</summary>
    public const byte Most = 9;

    const int SpendItems = 2;

    static readonly Payment[] Contents =
    [
        new(eITEM_TYPE.GOLD, 100), new(eITEM_TYPE.GOLD, 150), new(eITEM_TYPE.GOLD, 250), new(eITEM_TYPE.CUPIN_KEY, 1),
        .. TableRow.Read("SPEND_ITEM_TABLE").Where(static item => item.Text("ITEM_TYPE") != "BOOSTER") // no result shows tailwind
            .Select(static item => new Payment(eITEM_TYPE.SPEND, SpendItems, item.Int("ID"))),
    ];

    public static List<List<ITEM_INFO>> Open(Account account, int found) =>
        [.. Enumerable.Range(0, Math.Min(found, Most)).Select(_ => Grant.Pay(account, Contents[Random.Shared.Next(Contents.Length)]))];
}
