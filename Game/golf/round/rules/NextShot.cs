namespace Plumefrolic;

/// <summary>A participant's next stroke, passed to the round's rule before the golfer goes to the ball.</summary>
/// <param name="ShotCount">Which stroke of the hole it is.</param>
public readonly record struct NextShot(long VexaID, byte HoleIndex, byte ShotCount)
{
    /// <summary>Whether the last stroke was taken back.</summary>
    public bool IsMulligan { get; init; }

    /// <summary>The golfer was changed already.</summary>
    public bool IsTagChange { get; init; }
}
