namespace Plumefrolic;

/// <summary>The campus, where golfers spend their free time. It isn't open yet.</summary>
public sealed class TeamActivityManager : Singleton<TeamActivityManager>
{
    public eUNLOCK_STATE GetUnlockStateForPlace(eCAMPUS_PLACE place) => eUNLOCK_STATE.LOCKED;
}
