using Q4.GAME;

namespace Plumefrolic;

/// <summary>One player on the leader board: the last hole, the round's bird points and score.</summary>
public sealed class UILeaderBoardPlayer : Component
{
    static readonly Color UnderPar = Color.Parse("#0C8F75");
    static readonly Color Level = Color.Parse("#486A74");
    static readonly Color OverPar = Color.Parse("#DF4526");

    public SceneObject m_Mine;

    /// <summary>The colour of the own side, where sides play.</summary>
    public SceneObject m_Background;
    public Image m_RankImage;
    public Q4Text m_RankText;
    public Image m_Face;
    public Q4Text m_PlayerName;
    public Q4Text m_HoleResult;
    public Q4Text m_BirdPoint;
    public Lettering m_Score;

    public void SetPlayer(Standing player, bool hasPoints)
    {
        (m_Mine.Active, m_Background.Active) = (player.IsMine, player.IsAlly);
        UIHoleStartLeaderBoardSlot.ShowRank(player.Rank, m_RankImage, m_RankText);
        if (player.Golfer is { } golfer) UIUtil.ShowGolferIcon(golfer, m_Face);
        else UIUtil.ChangeSprite("Icons/user", m_Face);
        m_PlayerName.text = player.Name;
        m_HoleResult.text = HoleText(player.LastHole);
        m_BirdPoint.text = !hasPoints ? "" : UIBirdPointBoard.TotalText(player.BirdPoints, player.IsMine ? InGameDataManager.Instance.GetTotalBirdiePointIncreaseEffect() : 0);
        m_Score.Content = player.ScoreText;
        m_Score.Color = player.Score switch { null or 0 => Level, < 0 => UnderPar, _ => OverPar };
    }

    /// <summary>A ball that was holed from afar is worth a word of its own.</summary>
    static string HoleText(Record? hole)
    {
        if (hole is null) return "";
        eSCORE score = CUtil.GetScore(hole.mShotCount, hole.mPar);
        string word = CUtil.GetScoreText(score);
        return hole.mChipIn && score > eSCORE.SCORE_ALBATROSS ? CTextData.GetTextFormat("CARD_CHIP_IN", word) : word;
    }
}
