namespace Plumefrolic;

/// <summary>The missions of a round and their progress, saved for a round that continues after a restart.</summary>
public sealed class InGameMissionLocalData
{
    public List<int> missionBasesList = [];
    public List<int> missionProgressCountList = [];
    public List<float> missionAccumulateCountList = [];

    /// <summary>Whether any of the missions has been checked yet.</summary>
    public bool isChecked;
}
