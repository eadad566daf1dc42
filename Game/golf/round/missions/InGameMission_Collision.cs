namespace Plumefrolic;

/// <summary>Hits things with the ball, or leaves them alone.</summary>
public sealed class InGameMission_Collision(InGameMissionData info) : InGameMissionBase(info)
{
    int strokes;

    public override void OnShot(MissionRound round, ShotResult shot)
    {
        strokes = round.StrokesWithoutPutts;
        if (!shot.IsTimeOut && CPhysics.Instance.HasHitObject) missionProgressCount++;
    }

    public override float GetRate() => MissionRound.Percent(missionProgressCount, strokes);

    public override bool IsComplete() => IsShare ? GetRate() <= missionInfo.missionRate : base.IsComplete();
}
