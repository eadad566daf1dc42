namespace Plumefrolic;

/// <summary>A notice from the makers of the game to all players.</summary>
/// <param name="endTime">The server's time at which it expires.</param>
public sealed record GameNotice(long noticeID, string noticeMsg, DateTime endTime)
{
    public eCHAT_SIGN_VIEW_TYPE viewType { get; init; } = eCHAT_SIGN_VIEW_TYPE.STATIONARY;

    /// <summary>Seconds between two appearances of a repeated notice.</summary>
    public int period { get; init; } = 30;

    /// <summary>The colour of the text. It is black by default, so notices always need a light background.</summary>
    public Color color { get; init; } = Color.Black;
}
