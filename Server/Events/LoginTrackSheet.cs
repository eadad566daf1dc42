namespace Plumefrolic.Server;

/// <summary>The golfer with whom a player counts consecutive days, and the last day.</summary>
sealed class LoginTrackSheet
{
    public eCHAR_TYPE Now { get; set; } = eCHAR_TYPE.NONE;

    public DateTime Last { get; set; }
}
