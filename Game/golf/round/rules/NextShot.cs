namespace Plumefrolic;

/// <summary>A participant's next stroke, as the round's rule hears of it before anybody comes to the ball.</summary>
/// <param name="ShotCount">Which stroke of the hole it is.</param>
public readonly record struct NextShot(long VexaID, byte HoleIndex, byte ShotCount)
{
    /// <summary>The last one was taken back.</summary>
    public bool IsMulligan { get; init; }

    /// <summary>The golfer was changed already.</summary>
    public bool IsTagChange { get; init; }
}
