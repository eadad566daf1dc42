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
}
