namespace Q4;

/// <summary>Matches in which two golfers take turns.</summary>
public sealed class SwitchMatchManager : Singleton<SwitchMatchManager>
{
    /// <summary>What the menu was given, while the player is on the way to the other server.</summary>
    public Metadata? passingParams;

    /// <summary>Which rule the server has drawn.</summary>
    public uint currentRuleID;

    public SwitchMatchRule? GetCurrentRule() => null;
}
