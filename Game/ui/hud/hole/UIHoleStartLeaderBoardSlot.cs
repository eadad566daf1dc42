namespace Plumefrolic;

/// <summary>One player on the board at the start of a hole.</summary>
public sealed class UIHoleStartLeaderBoardSlot : Component
{
    const int Medals = 3;
    const int NoScore = 100;

    public SceneObject m_MyPlayer;
    public Image m_RankImage;
    public Q4Text m_RankText;
    public Q4Text m_MyPlayerNameText;
    public Q4Text m_OtherPlayerNameText;
    public Q4Text m_ScoreText;

    public void SetUI(bool myplayer, string name, int rank, int score)
    {
        m_MyPlayer.Active = m_MyPlayerNameText.Object.Active = myplayer;
        m_OtherPlayerNameText.Object.Active = !myplayer;
        m_MyPlayerNameText.text = m_OtherPlayerNameText.text = name;
        bool medal = rank is >= 1 and <= Medals;
        (m_RankImage.Object.Active, m_RankText.Object.Active) = (medal, !medal);
        if (medal) UIUtil.ChangeSprite(PathData.IMAGE_COMMON_PATH, $"ICON_RANK_{rank}", m_RankImage);
        else m_RankText.text = $"{rank}";
        m_ScoreText.text = ScoreText(score);
    }

    public static string ScoreText(int score) => score < NoScore ? $"{score}" : "-";
}
