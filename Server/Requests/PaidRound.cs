namespace Plumefrolic.Server;

/// <summary>The last paid round, with all its messages, which are repeated if the game hasn't received them.</summary>
sealed class PaidRound
{
    public string Key { get; set; } = "";

    public byte[] Answer { get; set; } = [];

    /// <summary>The notices after the answer: levels, points and rewards of a match, and the result of a trick.</summary>
    public List<SavedNotice> Told { get; set; } = [];

    public static void Save(Player player, string key, Answer answer) => player.Account.All<PaidRound>().Put(0, new PaidRound
    {
        Key = key, Answer = PacketSerializer.Serialize(answer), Told = [.. player.Notices.Select(SavedNotice.Of)],
    });

    public void Repeat(Player player, Answer answer)
    {
        PacketSerializer.Read(answer, Answer);
        foreach (SavedNotice notice in Told) player.Tell(notice.Read());
    }
}
