namespace Plumefrolic.Content;

/// <summary>A movement as its author wrote it: keys for some of the channels.</summary>
sealed class GolferMove(string name, float length)
{
    readonly Dictionary<GolferChannel, GolferTrack> tracks = [];

    /// <summary>How a swinging club meets the ball.</summary>
    public enum BallContact
    {
        None,

        /// <summary>Waits behind the ball.</summary>
        Address,

        /// <summary>Moves away from the ball.</summary>
        Away,

        /// <summary>Strikes the ball at <see cref="Impact"/>.</summary>
        Impact,
    }

    public string Name { get; } = name;

    public float Length { get; } = length;

    public bool Loops { get; init; }

    public int FramesPerSecond { get; init; } = 30;

    /// <summary>The club in the left hand; null if there is none that matters.</summary>
    public GolferClub? Club { get; init; }

    public BallContact Contact { get; init; }

    public float Impact { get; init; }

    /// <summary>The preceding movement: hair and cloth keep swinging from its end.</summary>
    public string? PreviousMove { get; init; }

    /// <summary>The golfers that it was made for; empty for all golfers without their own version.</summary>
    public IReadOnlyList<string> Golfers { get; init; } = [];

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
        tracks.TryGetValue(channel, out GolferTrack? track) ? track.At(time) : channel.DefaultValues();
}
