namespace Plumefrolic.Server;

/// <summary>
/// The stage of a fair or of the weekly challenge that the player has started. The rewards are determined at the start, so they don't
/// depend on the clock or the end of the season.
/// </summary>
sealed class OpenStage
{
    /// <summary>The key of its round.</summary>
    public string Key { get; set; } = "";

    /// <summary>The event of the fair, or the week.</summary>
    public int Season { get; set; }

    public int Stage { get; set; }
    public int Quest { get; set; }

    /// <summary>Whether the player hasn't completed it before.</summary>
    public bool IsFirst { get; set; }
}
