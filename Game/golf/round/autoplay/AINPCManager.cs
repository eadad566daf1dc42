namespace Plumefrolic;

/// <summary>
/// The opponents that this device plays: what they are called, which scores they make, and the recorded rounds of the running game.
/// </summary>
public sealed partial class AINPCManager : Singleton<AINPCManager>
{
    readonly List<AINameTable> names = [];

    /// <summary>The opponents' rounds. Their places here are the numbers of their files.</summary>
    public List<ReplayRoundData> AIReplayRoundDataList { get; } = [];

    /// <summary>The round that the player's own golfers play while nobody touches them; null for strokes of their own.</summary>
    public ReplayRoundData? ReplayRounDataForAutoPlay { get; set; }

    public string FirstAIName => names.Count > 0 ? names[0].m_name : "";

    public string RandomAIName => names.Count > 0 ? names[RandomSource.Shared.Range(0, names.Count)].m_name : "";

    public void ClearReplayData()
    {
        AIReplayRoundDataList.Clear();
        ReplayRounDataForAutoPlay = null;
    }

    /// <param name="tagPlayCharCount">How many golfers take turns in it.</param>
    public void AddReplayRoundDataForAI(ReplayRoundData replayRoundData, string nickName, int tagPlayCharCount)
    {
        replayRoundData.NickName = nickName;
        replayRoundData.TagPlayCharCount = tagPlayCharCount;
        AIReplayRoundDataList.Add(replayRoundData);
    }
}
