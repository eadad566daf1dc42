namespace Plumefrolic;

/// <summary>The missions of a round and how far they are, for a round that goes on after the program has ended.</summary>
public sealed class InGameMissionLocalData
{
    public List<int> missionBasesList = [];
    public List<int> missionProgressCountList = [];
    public List<float> missionAccumulateCountList = [];

    /// <summary>Whether one of them has been looked at before.</summary>
    public bool isChecked;
}
