namespace Plumefrolic;

/// <summary>The missions of the running round. Only rounds with a task of their own have any, and there are none yet.</summary>
public sealed class InGameMissionManager : Singleton<InGameMissionManager>
{
    public List<InGameMissionBase> CurrentMissionList { get; } = [];

    /// <summary>Whether all of them are fulfilled.</summary>
    public bool CheckComplete() => CurrentMissionList.TrueForAll(static mission => mission.IsComplete());
}
