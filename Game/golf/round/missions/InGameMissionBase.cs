namespace Plumefrolic;

/// <summary>A mission of the running round, and how far it is. What counts for it is up to its kind.</summary>
public class InGameMissionBase(InGameMissionData missionInfo)
{
    const int Whole = 100;

    public InGameMissionData missionInfo { get; } = missionInfo;

    /// <summary>A count, or a share in percent.</summary>
    public int missionProgressCount;

    /// <summary>Of shares, only all and nothing can be fulfilled.</summary>
    public virtual bool IsComplete() => missionInfo switch
    {
        { missionCount: >= 1 } => missionProgressCount >= missionInfo.missionCount,
        { missionRate: 0 } => missionProgressCount < 1,
        { missionRate: Whole } => missionProgressCount >= Whole,
        _ => false,
    };
}
