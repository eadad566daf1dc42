namespace Plumefrolic.Content;

/// <summary>A movement as its author wrote it: some moments of some channels.</summary>
sealed class GolferMove(string name, float length)
{
    readonly Dictionary<GolferChannel, GolferTrack> tracks = [];

    /// <summary>What a swinging club does about the ball.</summary>
    public enum Meeting
    {
        None,

        /// <summary>Waits behind it.</summary>
        Address,

        /// <summary>Leaves it.</summary>
        Away,

        /// <summary>Strikes it at <see cref="Impact"/>.</summary>
        Impact,
    }

    public string Name { get; } = name;

    public float Length { get; } = length;

    public bool Loops { get; init; }

    public int FramesASecond { get; init; } = 30;

    /// <summary>The club in the left hand; null if there is none that matters.</summary>
    public GolferClub? Club { get; init; }

    public Meeting Meets { get; init; }

    public float Impact { get; init; }

    /// <summary>The movement whose end leaves hair and cloth swinging into this one.</summary>
    public string? After { get; init; }

    /// <summary>The golfers that it was made for; empty for all who have none of their own.</summary>
    public IReadOnlyList<string> Only { get; init; } = [];

    public void Add(GolferChannel channel, GolferKey key)
    {
        if (!tracks.TryGetValue(channel, out GolferTrack? track)) tracks[channel] = track = new GolferTrack(channel, Loops);
        track.Add(key);
    }

    public void Complete()
    {
        foreach (GolferTrack track in tracks.Values) track.Complete();
    }

    public float[] At(GolferChannel channel, float time) =>
        tracks.TryGetValue(channel, out GolferTrack? track) ? track.At(time) : channel.UsualValues();
}
