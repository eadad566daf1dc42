namespace Plumefrolic;

/// <summary>The player's rank in the league after a round.</summary>
public sealed class UIResultSingleRankInfo : Component
{
    public Q4Text m_RankText;
    public Q4Text m_RankPointText;

    /// <summary>Shown if the round was better than all previous attempts.</summary>
    public SceneObject m_RecordRoot;

    public void Init(int rank, int rankpoint, bool record)
    {
        Object.Active = true;
        m_RankText.text = CTextData.GetTextFormat("SINGLEMODE_020", rank);
        m_RankPointText.text = $"{rankpoint}";
        m_RecordRoot.Active = record;
    }
}
