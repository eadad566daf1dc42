namespace Plumefrolic;

/// <summary>A line of gear or an outfit that boxes contain more of.</summary>
public sealed class UI_GachaEventItemGroup : InfinityCell<GachaEventSet>
{
    public Q4Text m_TextTitle;

    /// <summary>Says that a golfer who wears the whole outfit makes a special entrance.</summary>
    [Optional] public SceneObject? m_ThemeMotion;

    public UI_RewardItem[] m_Items;

    protected override void Show(GachaEventSet set)
    {
        m_TextTitle.TextKey = set.Name;
        m_ThemeMotion?.Active = set.HasMoves;
        for (int i = 0; i < m_Items.Length; i++)
        {
            m_Items[i].Object.Active = i < set.Pieces.Count;
            if (i < set.Pieces.Count)
                m_Items[i].SetReward(set.Golfer == eCHAR_TYPE.NONE ? eITEM_TYPE.GEAR : eITEM_TYPE.COSTUME, set.Pieces[i].table_idx, 1);
        }
    }
}
