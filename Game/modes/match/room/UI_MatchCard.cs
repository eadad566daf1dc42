namespace Plumefrolic;

/// <summary>Who takes part in a match: the grade, the name, and what the golfer has to say.</summary>
public sealed class UI_MatchCard : Component
{
    public UI_MatchModeEmblem m_Emblem;
    public Q4Text m_Name;
    public Q4Text m_Facts;
    public SceneObject m_Talk;
    public Q4Text m_Words;

    public void Show(string name, eMATCH_GRADE grade, ushort points, int level)
    {
        m_Name.text = name;
        m_Facts.text = CTextData.GetTextFormat("MATCH_LEVEL_POINTS", level, points);
        m_Emblem.Init(grade, points);
    }

    /// <summary>Shows the rank. It only affects the highest grades, and players who haven't played this season have none.</summary>
    public void ShowRank(int rank)
    {
        if (rank > 0) m_Emblem.SetMasterRanking(rank);
    }

    /// <summary>Null for a golfer who says nothing.</summary>
    public void Say(string? textKey)
    {
        m_Talk.Active = textKey is not null;
        if (textKey is not null) m_Words.text = CTextData.GetText(textKey);
    }
}
