namespace Plumefrolic;

/// <summary>A participant's next stroke, passed to the round's rule before the golfer goes to the ball.</summary>
/// <param name="ShotCount">The number of the stroke on the hole, starting at 1.</param>
public readonly record struct NextShot(long VexaID, byte HoleIndex, byte ShotCount)
{
    /// <summary>Whether the last stroke was taken back.</summary>
    public bool IsMulligan { get; init; }

    /// <summary>Whether the golfer has already been changed.</summary>
    public bool IsTagChange { get; init; }
}
