namespace Plumefrolic;

/// <summary>Where the player stands in the league after a round.</summary>
public sealed class UIResultSingleRankInfo : Component
{
    public Q4Text m_RankText;
    public Q4Text m_RankPointText;

    /// <summary>The round was better than all tries before.</summary>
    public SceneObject m_RecordRoot;

    public void Init(int rank, int rankpoint, bool record)
    {
        Object.Active = true;
        m_RankText.text = CTextData.GetTextFormat("SINGLEMODE_020", rank);
        m_RankPointText.text = $"{rankpoint}";
        m_RecordRoot.Active = record;
    }
}
