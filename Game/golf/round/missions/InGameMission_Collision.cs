namespace Plumefrolic;

/// <summary>Hits things with the ball, or leaves them alone. What is summed up are the strokes, which a round that goes on needs again.</summary>
public sealed class InGameMission_Collision(InGameMissionData info) : InGameMissionBase(info)
{
    public override void OnShot(MissionRound round, ShotResult shot)
    {
        missionAccumulateCount = round.StrokesWithoutPutts;
        if (!shot.IsTimeOut && CPhysics.Instance.HasHitObject) missionProgressCount++;
    }

    public override float GetRate() => MissionRound.Percent(missionProgressCount, (int)missionAccumulateCount);

    public override bool IsComplete() => IsShare ? GetRate() <= missionInfo.missionRate : base.IsComplete();
}
