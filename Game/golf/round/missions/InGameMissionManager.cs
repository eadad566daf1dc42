namespace Plumefrolic;

/// <summary>The missions of the running round. Only rounds with a task of their own have any, and there are none yet.</summary>
public sealed class InGameMissionManager : Singleton<InGameMissionManager>
{
    /// <summary>Whether all of them are fulfilled.</summary>
    public bool CheckComplete() => false;
}
