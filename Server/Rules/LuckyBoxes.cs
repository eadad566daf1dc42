namespace Plumefrolic.Server;

/// <summary>
/// Draws the contents of a box: first a group of prizes, then a prize from this group, with the probabilities from the tables.
/// </summary>
static class LuckyBoxes
{
    static readonly ILookup<int, TableRow> Boxes = TableRow.Read("LUCKYBOX_TABLE").ToLookup(row => row.Int("ID"));

    static readonly ILookup<(int, int), TableRow> Prizes = TableRow.Read("LUCKYBAG_TABLE")
        .ToLookup(row => (row.Int("NUMBER"), row.Int("GROUP")));

    /// <exception cref="Refusal">There is no such box.</exception>
    public static Payment Open(int boxId)
    {
        if (!Boxes.Contains(boxId)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_WRONG_ITEM_ID);
        TableRow group = Draw([.. Boxes[boxId]]);
        return Read(Draw([.. Prizes[(group.Int("NUMBER"), group.Int("GROUP"))]]));
    }

    /// <summary>Everything that a box can hold.</summary>
    public static IEnumerable<Payment> GetContents(int boxId) =>
        Boxes[boxId].SelectMany(static group => Prizes[(group.Int("NUMBER"), group.Int("GROUP"))]).Select(Read);

    static Payment Read(TableRow prize) => new(Enum.Parse<eITEM_TYPE>(prize.Text("TYPE")), prize.Int("NCOUNT"), prize.Int("REWARD_ID"));

    static TableRow Draw(TableRow[] rows)
    {
        float roll = Random.Shared.NextSingle() * rows.Sum(row => row.Float("REWARD_RATE"));
        return Array.Find(rows, row => (roll -= row.Float("REWARD_RATE")) < 0f) ?? rows[^1];
    }
}
