namespace Plumefrolic;

/// <summary>Makes a golfer who waits in a room close its eyes after every ten repetitions of the standing animation.</summary>
public sealed class PlayerStandStateManager : PlayerStandRepeater
{
    public PlayerStandStateManager() => (Rounds, Idle) = (10, "PLAY_EYECLOSED01");
}
