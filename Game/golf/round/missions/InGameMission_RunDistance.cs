namespace Plumefrolic;

/// <summary>Lets the balls run so many metres after their first bounce, at least or at most.</summary>
public sealed class InGameMission_RunDistance(InGameMissionData info) : InGameMissionBase(info)
{
    readonly bool isLeast = info.missionCondition.Trim().Equals("OVER", StringComparison.OrdinalIgnoreCase);

    public override void OnShot(MissionRound round, ShotResult shot)
    {
        if (!shot.IsPutting && !shot.IsTimeOut)
            missionAccumulateCount += CUtil.GetDistXZ(CPhysics.Instance.GetFirstTerrainBoundPos(), shot.Stop);
    }

    public override bool IsComplete() => missionAccumulateCount > 0f
        && (isLeast ? missionAccumulateCount >= Wanted : missionAccumulateCount <= Wanted);
}
