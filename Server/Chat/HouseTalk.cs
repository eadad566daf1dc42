using System.Collections.Concurrent;

namespace Plumefrolic.Server;

/// <summary>Lets house players talk in quiet channels, answer private messages, and greet new friends and clan members.</summary>
sealed class HouseTalk : IDisposable
{
    /// <summary>The largest number of people in a quiet channel.</summary>
    const int MaxQuietChannelSize = 4;

    static readonly TimeSpan TypingDelay = TimeSpan.FromSeconds(4), LineInterval = TimeSpan.FromMinutes(3);

    static readonly ILookup<(Temperament, Occasion), string> Lines = TableRow.Read("HOUSE_TALK")
        .ToLookup(static row => (Enum.Parse<Temperament>(row.Text("TEMPER")), Enum.Parse<Occasion>(row.Text("OCCASION"))),
            static row => row.Text("TEXT"));

    readonly ChatHall hall;
    readonly Speech speech;
    readonly TalkHistory history;
    readonly TimeProvider clock;
    readonly ConcurrentDictionary<int, long> lastLineTimes = [];
    readonly ITimer timer;

    public HouseTalk(ChatHall hall, Speech speech, TalkHistory history, TimeProvider clock)
    {
        (this.hall, this.speech, this.history, this.clock) = (hall, speech, history, clock);
        timer = clock.CreateTimer(_ => TalkInChannels(), null, LineInterval, LineInterval);
    }

    /// <summary>Called when a player has joined a channel.</summary>
    public void Greet(int group) => clock.After(TypingDelay, () => Say(group, Occasion.HELLO));

    void TalkInChannels()
    {
        foreach (int group in hall.Guests.Select(static guest => guest.Group).Distinct()) Say(group, Occasion.TALK);
        foreach ((int group, long since) in lastLineTimes)
            if (clock.GetElapsedTime(since) > LineInterval) lastLineTimes.TryRemove(new KeyValuePair<int, long>(group, since));
    }

    /// <summary>Says a single line, but not shortly after the last one.</summary>
    void Say(int group, Occasion occasion)
    {
        if (hall.Guests.Count(guest => guest.Group == group) is 0 or > MaxQuietChannelSize) return;
        long now = clock.GetTimestamp();
        if (lastLineTimes.TryGetValue(group, out long since) && clock.GetElapsedTime(since) < LineInterval / 2) return;
        lastLineTimes[group] = now;
        HousePlayer speaker = HousePlayers.All[Random.Shared.Next(HousePlayers.All.Length)];
        hall.TellChannel(group, speech.Write(speaker, ChooseLine(speaker, occasion), CHAT_CONTENT.CHANNEL));
    }

    public static string ChooseLine(HousePlayer speaker, Occasion occasion)
    {
        string[] lines = [.. Lines[(speaker.Temperament, occasion)]];
        return lines[Random.Shared.Next(lines.Length)];
    }

    public void Whisper(HousePlayer speaker, long listener, Occasion occasion) =>
        clock.After(TypingDelay, () => WhisperNow(speaker, listener, occasion));

    async Task WhisperNow(HousePlayer speaker, long listener, Occasion occasion)
    {
        if (await history.SaveWhisper(speaker.Key, listener,
            speech.Write(speaker, ChooseLine(speaker, occasion), CHAT_CONTENT.FRIEND)) is { } stamp)
            hall.TellOfWhisper(speaker.Key, listener, stamp);
    }

    /// <summary>Called when a player has joined the speaker's clan.</summary>
    public void Welcome(HousePlayer speaker, int clan) => clock.After(TypingDelay, () => WelcomeNow(speaker, clan));

    async Task WelcomeNow(HousePlayer speaker, int clan)
    {
        string line = speech.Write(speaker, ChooseLine(speaker, Occasion.CLAN), CHAT_CONTENT.CLAN);
        await history.SaveClanTalk(clan, line);
        hall.TellClan(clan, line);
    }

    public void Dispose() => timer.Dispose();
}
