namespace Plumefrolic;

/// <summary>One player on the board at the start of a hole.</summary>
public sealed class UIHoleStartLeaderBoardSlot : Component
{
    const int Medals = 3;

    public SceneObject m_MyPlayer;
    public Image m_RankImage;
    public Q4Text m_RankText;
    public Q4Text m_MyPlayerNameText;
    public Q4Text m_OtherPlayerNameText;
    public Q4Text m_ScoreText;

    public void SetUI(Standing player)
    {
        m_MyPlayer.Active = m_MyPlayerNameText.Object.Active = player.IsMine;
        m_OtherPlayerNameText.Object.Active = !player.IsMine;
        m_MyPlayerNameText.text = m_OtherPlayerNameText.text = player.Name;
        ShowRank(player.Rank, m_RankImage, m_RankText);
        m_ScoreText.text = player.ScoreText;
    }

    /// <summary>The first three have medals.</summary>
    public static void ShowRank(int rank, Image medal, Q4Text number)
    {
        bool wins = rank is >= 1 and <= Medals;
        (medal.Object.Active, number.Object.Active) = (wins, !wins);
        if (wins) UIUtil.ChangeSprite(PathData.IMAGE_COMMON_PATH, $"ICON_RANK_{rank}", medal);
        else number.text = $"{rank}";
    }
}
