namespace Plumefrolic;

/// <summary>Lets the balls roll a number of metres after their first bounce, as a minimum or a maximum.</summary>
public sealed class InGameMission_RunDistance(InGameMissionData info) : InGameMissionBase(info)
{
    readonly bool isMinimum = info.missionCondition.Trim().Equals("OVER", StringComparison.OrdinalIgnoreCase);

    public override void OnShot(MissionRound round, ShotResult shot)
    {
        if (!shot.IsPutting && !shot.IsTimeOut)
            missionAccumulateCount += CUtil.GetDistXZ(CPhysics.Instance.GetFirstTerrainBoundPos(), shot.Stop);
    }

    public override bool IsComplete() => missionAccumulateCount > 0f
        && (isMinimum ? missionAccumulateCount >= RequiredAmount : missionAccumulateCount <= RequiredAmount);
}
