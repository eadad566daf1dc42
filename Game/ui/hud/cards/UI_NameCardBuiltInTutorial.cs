using static Plumefrolic.BuiltInContentController;

namespace Plumefrolic;

/// <summary>One row of the board on the introductory hole: consecutively holed balls.</summary>
public sealed class UI_NameCardBuiltInTutorial : Component
{
    public Lettering m_sCurRank;
    public Q4Text m_sCurName;
    public Lettering m_sCurScore;
    public SceneObject m_sMine;

    public eBuiltInTutorialHoleInScore ScoreType { get; private set; }

    public int Score { get; private set; }

    public void SetCurPlayer(eBuiltInTutorialHoleInScore kind)
    {
        ScoreType = kind;
        m_sMine.Active = kind == eBuiltInTutorialHoleInScore.myBest;
        m_sCurName.text = BuiltInContentController.Instance.GetPlayerName(kind);
    }

    public void SetCurRank(int rank) => m_sCurRank.Content = $"{rank}";

    public void SetCurScore(int score)
    {
        Score = score;
        m_sCurScore.Content = $"{score}";
    }
}
