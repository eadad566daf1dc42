namespace Plumefrolic;

/// <summary>Plays approaches that stop within a number of metres of the cup on average. A holed one counts as 0 metres.</summary>
public sealed class InGameMission_ShotAverage : InGameMissionBase
{
    readonly INGAME_MISSION_SUB_SHOT_TYPE shotType;

    /// <summary>Completion isn't announced early, because the next approach may still change the average.</summary>
    public InGameMission_ShotAverage(InGameMissionData info) : base(info)
    {
        isShowClear = false;
        shotType = XMLUtil.StringToEnum(info.missionCondition.Trim().ToUpperInvariant(), INGAME_MISSION_SUB_SHOT_TYPE.NONE);
    }

    public override void OnShot(MissionRound round, ShotResult shot)
    {
        if (shotType != INGAME_MISSION_SUB_SHOT_TYPE.APPROACH || shot.IsPutting || !shot.IsOnGreen && !shot.IsChipIn) return;
        missionProgressCount++;
        missionAccumulateCount += shot.IsChipIn ? 0f : shot.EndDistanceToCup;
    }

    public override bool IsComplete() => missionProgressCount > 0 && missionAccumulateCount / missionProgressCount <= RequiredAmount;

    public override bool IsFail() => false;
}
