namespace Plumefrolic;

/// <summary>
/// Hits obstacles with the ball, or avoids them. The accumulated value is the number of strokes, which a continued round needs again.
/// </summary>
public sealed class InGameMission_Collision(InGameMissionData info) : InGameMissionBase(info)
{
    readonly INGAME_MISSION_SUB_COLLISION_TYPE collisionType =
        XMLUtil.StringToEnum(info.missionCondition.Trim().ToUpperInvariant(), INGAME_MISSION_SUB_COLLISION_TYPE.MAX);

    public override void OnShot(MissionRound round, ShotResult shot)
    {
        if (collisionType != INGAME_MISSION_SUB_COLLISION_TYPE.CLASH) return;
        missionAccumulateCount = round.StrokesWithoutPutts;
        if (!shot.IsTimeOut && CPhysics.Instance.HasHitObject) missionProgressCount++;
    }

    public override float GetRate() => MissionRound.Percent(missionProgressCount, (int)missionAccumulateCount);

    public override bool IsComplete() => IsPercentage ? GetRate() <= missionInfo.missionRate : base.IsComplete();
}
