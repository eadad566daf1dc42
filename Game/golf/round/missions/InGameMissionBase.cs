namespace Plumefrolic;

/// <summary>A mission of the current round and its progress. Derived classes decide what counts.</summary>
public class InGameMissionBase(InGameMissionData missionInfo)
{
    const int FullPercentage = 100;

    public InGameMissionData missionInfo { get; } = missionInfo;

    /// <summary>A count, or a share in percent.</summary>
    public int missionProgressCount;

    /// <summary>The metres for missions about distances.</summary>
    public float missionAccumulateCount;

    /// <summary>Whether success or failure can be announced before the end of the round, because nothing can change it any more.</summary>
    public bool isShowClear = missionInfo.missionCount > 0 || missionInfo.missionRate is > 0 and < FullPercentage;
    public bool isShowFail = missionInfo is { missionCount: < 1, missionRate: < 1 or >= FullPercentage };

    /// <summary>Whether the mission has been checked yet; before that, it can't have failed.</summary>
    public bool isCheckFail;

    protected bool IsPercentage => missionInfo.conditionCheckType == INGAME_MISSION_SUB_CONDITION_TYPE.RATE;

    /// <summary>The required percentage or count.</summary>
    protected int RequiredAmount => IsPercentage ? missionInfo.missionRate : missionInfo.missionCount;

    public virtual void OnShot(MissionRound round, ShotResult shot) { }

    public virtual void OnHole(MissionRound round) { }

    public virtual void OnRound(MissionRound round) { }

    /// <summary>In percent.</summary>
    public virtual float GetRate() => missionProgressCount;

    /// <summary>Only missions for 0% or 100% can fail before the end of the round.</summary>
    public virtual bool IsFail() => isCheckFail && isShowFail && IsPercentage && missionInfo.missionRate switch
    {
        < 1 => missionProgressCount > 0,
        FullPercentage => missionProgressCount < FullPercentage,
        _ => false,
    };

    /// <summary>Of the missions for a percentage, only those for 0% and 100% can be completed.</summary>
    public virtual bool IsComplete() => missionInfo switch
    {
        { missionCount: >= 1 } => missionProgressCount >= missionInfo.missionCount,
        { missionRate: 0 } => missionProgressCount < 1,
        { missionRate: FullPercentage } => missionProgressCount >= FullPercentage,
        _ => false,
    };
}
