using System.Collections.Concurrent;

namespace Plumefrolic.Server;

/// <summary>House players keep a quiet channel company, and answer who whispers to them.</summary>
sealed class HouseTalk : IDisposable
{
    /// <summary>With more people than this a channel needs no company.</summary>
    const int Quiet = 4;

    static readonly TimeSpan TimeToType = TimeSpan.FromSeconds(4), BetweenLines = TimeSpan.FromMinutes(3);

    static readonly ILookup<(Temper Temper, bool IsWhisper), string> Lines = TableRow.Read("HOUSE_TALK")
        .ToLookup(static row => (Enum.Parse<Temper>(row.Text("TEMPER")), row.Int("WHISPER") != 0), static row => row.Text("TEXT"));

    readonly ChatHall hall;
    readonly Speech speech;
    readonly TalkHistory history;
    readonly TimeProvider clock;
    readonly ConcurrentDictionary<int, long> spoken = [];
    readonly ITimer chatting;

    public HouseTalk(ChatHall hall, Speech speech, TalkHistory history, TimeProvider clock)
    {
        (this.hall, this.speech, this.history, this.clock) = (hall, speech, history, clock);
        chatting = clock.CreateTimer(_ => Chat(), null, BetweenLines, BetweenLines);
    }

    /// <summary>Somebody has come into a channel.</summary>
    public void Greet(int group) => clock.After(TimeToType, () => Say(group));

    void Chat()
    {
        foreach (int group in hall.Guests.Select(static guest => guest.Group).Distinct()) Say(group);
        foreach ((int group, long since) in spoken)
            if (clock.GetElapsedTime(since) > BetweenLines) spoken.TryRemove(new KeyValuePair<int, long>(group, since));
    }

    /// <summary>One line, and not right after the last.</summary>
    void Say(int group)
    {
        if (hall.Guests.Count(guest => guest.Group == group) is 0 or > Quiet) return;
        long now = clock.GetTimestamp();
        if (spoken.TryGetValue(group, out long since) && clock.GetElapsedTime(since) < BetweenLines / 2) return;
        spoken[group] = now;
        HousePlayer speaker = HousePlayers.All[Random.Shared.Next(HousePlayers.All.Length)];
        hall.TellChannel(group, speech.Write(speaker, Choose(speaker, isWhisper: false), CHAT_CONTENT.CHANNEL));
    }

    static string Choose(HousePlayer speaker, bool isWhisper)
    {
        string[] lines = [.. Lines[(speaker.Temper, isWhisper)]];
        return lines[Random.Shared.Next(lines.Length)];
    }

    public void Answer(HousePlayer speaker, long listener) => clock.After(TimeToType, async () =>
    {
        long stamp = await history.KeepWhisper(speaker.Key, listener, speech.Write(speaker, Choose(speaker, isWhisper: true), CHAT_CONTENT.FRIEND));
        hall.TellOfWhisper(speaker.Key, listener, stamp);
    });

    public void Dispose() => chatting.Dispose();
}
