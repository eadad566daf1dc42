namespace Plumefrolic;

/// <summary>Who plays, the score of the round and a dot for each stroke of the hole.</summary>
public sealed class UI_NameCardGroup : UIGameBase
{
    public Lettering m_Rank;
    public Q4Text m_Name;
    public Lettering m_Score;
    public List<SceneObject> m_Strokes = [];

    public void Refresh(CPlayer golfer)
    {
        int score = golfer.GetTotalScore();
        m_Rank.Content = "1";
        m_Name.text = golfer.m_sPlayerName;
        m_Score.Content = score == 0 ? "E" : score.ToString("+0;-0");
        for (int i = 0; i < m_Strokes.Count; i++) m_Strokes[i].Active = i < golfer.GetHoleShotCount();
    }
}
