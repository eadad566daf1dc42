/*
 * Fills one row from a Standing; UIHoleStartLeaderBoard calls SetUI right after copying the row
 * and activates it later, so the row's own visibility isn't set here.
 */
namespace Plumefrolic;

/// <summary>One player on the board at the start of a hole.</summary>
public sealed class UIHoleStartLeaderBoardSlot : Component
{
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
        // Both texts get the name, as IsMine alone decides which one is seen.
        m_MyPlayerNameText.text = m_OtherPlayerNameText.text = player.Name;
        RankMedal.Show(player.Rank, m_RankImage, m_RankText.Object);
        m_RankText.text = $"{player.Rank}";
        m_ScoreText.text = player.ScoreText;
    }
}
