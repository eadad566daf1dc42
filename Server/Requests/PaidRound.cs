namespace Plumefrolic.Server;

/// <summary>The last round that was paid, with all that was said about it: a game that never heard it asks again.</summary>
sealed class PaidRound
{
    public string Key { get; set; } = "";

    public byte[] Answer { get; set; } = [];

    /// <summary>What came after the answer: levels, a match's points and prizes, a trick's result.</summary>
    public List<ToldNotice> Told { get; set; } = [];

    public static void Keep(Player player, string key, Answer answer) => player.Account.All<PaidRound>().Put(0, new PaidRound
    {
        Key = key, Answer = PacketSerializer.Serialize(answer), Told = [.. player.Notices.Select(ToldNotice.Of)],
    });

    public void Repeat(Player player, Answer answer)
    {
        PacketSerializer.Read(answer, Answer);
        foreach (ToldNotice notice in Told) player.Tell(notice.Read());
    }
}
