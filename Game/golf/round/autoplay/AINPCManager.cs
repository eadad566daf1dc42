namespace Plumefrolic;

/// <summary>The opponents that this device controls: their names, their scores, and the recorded rounds of the current game.</summary>
public sealed partial class AINPCManager : Singleton<AINPCManager>
{
    readonly List<AINameTable> names = [];

    /// <summary>The opponents' rounds. The indices are also the numbers of their files.</summary>
    public List<ReplayRoundData> AIReplayRoundDataList { get; } = [];

    /// <summary>The recorded round that the player's golfers follow in automatic play; null to plan their own strokes.</summary>
    public ReplayRoundData? ReplayRounDataForAutoPlay { get; set; }

    public string FirstAIName => names.Count > 0 ? names[0].m_name : "";

    public string RandomAIName => names.Count > 0 ? names[RandomSource.Shared.Range(0, names.Count)].m_name : "";

    public void ClearReplayData()
    {
        AIReplayRoundDataList.Clear();
        ReplayRounDataForAutoPlay = null;
    }

    /// <param name="tagPlayCharCount">The number of golfers who take turns.</param>
    public void AddReplayRoundDataForAI(ReplayRoundData replayRoundData, string nickName, int tagPlayCharCount)
    {
        replayRoundData.NickName = nickName;
        replayRoundData.TagPlayCharCount = tagPlayCharCount;
        AIReplayRoundDataList.Add(replayRoundData);
    }
}
