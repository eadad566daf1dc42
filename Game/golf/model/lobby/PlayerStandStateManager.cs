namespace Plumefrolic;

/// <summary>The same for golfers that wait in a room: they rest their eyes once in a while.</summary>
public sealed class PlayerStandStateManager : PlayerStandRepeater
{
    public PlayerStandStateManager() => (Rounds, Idle) = (10, "PLAY_EYECLOSED01");
}
