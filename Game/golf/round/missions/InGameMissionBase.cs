namespace Plumefrolic;

/// <summary>A mission of the running round, and how far it is. What counts for it is up to its kind.</summary>
public class InGameMissionBase(InGameMissionData missionInfo)
{
    const int Whole = 100;

    public InGameMissionData missionInfo { get; } = missionInfo;

    /// <summary>A count, or a share in percent.</summary>
    public int missionProgressCount;

    /// <summary>Metres, of missions about distances.</summary>
    public float missionAccumulateCount;

    /// <summary>Its end may be told before the round is over: nothing can change it any more.</summary>
    public bool isShowClear = missionInfo.missionCount > 0 || missionInfo.missionRate is > 0 and < Whole;
    public bool isShowFail = missionInfo is { missionCount: < 1, missionRate: < 1 or >= Whole };

    /// <summary>It has been looked at; before that it can't have failed.</summary>
    public bool isCheckFail;

    protected bool IsShare => missionInfo.conditionCheckType == INGAME_MISSION_SUB_CONDITION_TYPE.RATE;

    /// <summary>What the progress is measured by.</summary>
    protected int Wanted => IsShare ? missionInfo.missionRate : missionInfo.missionCount;

    public virtual void OnShot(MissionRound round, ShotResult shot) { }

    public virtual void OnHole(MissionRound round) { }

    public virtual void OnRound(MissionRound round) { }

    /// <summary>In percent.</summary>
    public virtual float GetRate() => missionProgressCount;

    /// <summary>Only all or nothing can be lost before the end.</summary>
    public virtual bool IsFail() => isCheckFail && isShowFail && IsShare && missionInfo.missionRate switch
    {
        < 1 => missionProgressCount > 0,
        Whole => missionProgressCount < Whole,
        _ => false,
    };

    /// <summary>Of shares, only all and nothing can be fulfilled.</summary>
    public virtual bool IsComplete() => missionInfo switch
    {
        { missionCount: >= 1 } => missionProgressCount >= missionInfo.missionCount,
        { missionRate: 0 } => missionProgressCount < 1,
        { missionRate: Whole } => missionProgressCount >= Whole,
        _ => false,
    };
}
