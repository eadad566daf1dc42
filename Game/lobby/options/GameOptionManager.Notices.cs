namespace Plumefrolic;

/// <content>Whether the game may call the player back.</content>
public sealed partial class GameOptionManager
{
    public bool EnableGamePush
    {
        get => GetBoolean("enableGamePush", usual: true);
        set => SetBoolean("enableGamePush", value);
    }

    public bool EnableNightPush
    {
        get => GetBoolean("enableNightPush", usual: false);
        set => SetBoolean("enableNightPush", value);
    }

    /// <summary>When golfers are back from the campus.</summary>
    public bool EnableTeamActivityFinish
    {
        get => GetBoolean("enableTeamActivityFinish", usual: true);
        set => SetBoolean("enableTeamActivityFinish", value);
    }
}
