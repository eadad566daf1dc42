using static Plumefrolic.BuiltInContentController.eBuiltInTutorialHoleInScore;

namespace Plumefrolic;

/// <summary>
/// The board of the introductory hole: three golfers to beat, the player's best series of holed balls among them, and the current series.
/// </summary>
public sealed class UI_NameCardGroupBuiltInTutorial : UINameCardGroupBase
{
    const float UPDATECHECKPERIOD = 1f;
    const int Rows = 4;

    public Lettering myCurrentScoreText;
    public UI_NameCardBuiltInTutorial m_Card;

    List<UI_NameCardBuiltInTutorial> cardList = [];
    float m_fUpdateTime;

    public override void Init()
    {
        cardList = UIUtil.ResizeChildren<UI_NameCardBuiltInTutorial>(m_Card.Transform.Parent!, Rows);
        for (int i = 0; i < Rows; i++) cardList[i].SetCurPlayer(first + i);
        Refresh(force: true);
    }

    protected override void OnFrame()
    {
        m_fUpdateTime -= Clock.Delta;
        if (m_fUpdateTime < 0f) Refresh(force: false);
    }

    /// <summary>On equal scores the golfers to beat stay ahead.</summary>
    public override void Refresh(bool force)
    {
        m_fUpdateTime = UPDATECHECKPERIOD;
        BuiltInContentController scores = BuiltInContentController.Instance;
        myCurrentScoreText.Content = $"{scores.GetBuiltInTutorialHoleInScore(successiveHoleIn)}";
        if (!force && cardList.Find(static card => card.ScoreType == myBest)?.Score == scores.GetBuiltInTutorialHoleInScore(myBest)) return;
        foreach (UI_NameCardBuiltInTutorial card in cardList) card.SetCurScore(scores.GetBuiltInTutorialHoleInScore(card.ScoreType));
        int rank = 0;
        UI_NameCardBuiltInTutorial[] sorted =
            [.. cardList.OrderByDescending(static card => card.Score).ThenBy(static card => card.ScoreType)];
        foreach (UI_NameCardBuiltInTutorial card in sorted)
        {
            card.SetCurRank(++rank);
            card.Transform.MoveToFront();
        }
    }
}
