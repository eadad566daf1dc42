namespace Plumefrolic.Server;

/// <summary>With whom a player counts days in a row, and when the last one was.</summary>
sealed class LoginTrackSheet
{
    public eCHAR_TYPE Now { get; set; } = eCHAR_TYPE.NONE;

    public DateTime Last { get; set; }
}
