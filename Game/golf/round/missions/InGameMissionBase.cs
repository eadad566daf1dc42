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
    public bool isShowClear;
    public bool isShowFail;

    /// <summary>In percent.</summary>
    public virtual float GetRate() => missionProgressCount;

    public virtual bool IsFail() => false;

    /// <summary>Of shares, only all and nothing can be fulfilled.</summary>
    public virtual bool IsComplete() => missionInfo switch
    {
        { missionCount: >= 1 } => missionProgressCount >= missionInfo.missionCount,
        { missionRate: 0 } => missionProgressCount < 1,
        { missionRate: Whole } => missionProgressCount >= Whole,
        _ => false,
    };
}
