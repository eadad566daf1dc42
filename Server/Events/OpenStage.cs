namespace Plumefrolic.Server;

/// <summary>
/// The stage of a fair or of the weekly challenge that a player has begun. What it will bring is settled then: no clock and no end of a
/// season takes it away.
/// </summary>
sealed class OpenStage
{
    /// <summary>That of its round.</summary>
    public string Key { get; set; } = "";

    /// <summary>The fair's event, or the week.</summary>
    public int Season { get; set; }

    public int Stage { get; set; }
    public int Quest { get; set; }

    /// <summary>The player has yet to clear it.</summary>
    public bool IsFirst { get; set; }
}
