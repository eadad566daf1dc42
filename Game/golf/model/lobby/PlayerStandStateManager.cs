namespace Plumefrolic;

/// <summary>The same for golfers who wait in a room: they close their eyes from time to time.</summary>
public sealed class PlayerStandStateManager : PlayerStandRepeater
{
    public PlayerStandStateManager() => (Rounds, Idle) = (10, "PLAY_EYECLOSED01");
}
