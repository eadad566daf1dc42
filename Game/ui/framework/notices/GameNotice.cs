namespace Plumefrolic;

/// <summary>What the makers of the game tell everybody who plays.</summary>
/// <param name="endTime">The server's time after which nobody needs it any more.</param>
public sealed record GameNotice(long noticeID, string noticeMsg, DateTime endTime)
{
    public eCHAT_SIGN_VIEW_TYPE viewType { get; init; } = eCHAT_SIGN_VIEW_TYPE.STATIONARY;

    /// <summary>Seconds between two showings of a notice that comes again.</summary>
    public int period { get; init; } = 30;

    /// <summary>Of its words. They are black if the makers choose none, so they always lie on something light.</summary>
    public Color color { get; init; } = Color.Black;
}
