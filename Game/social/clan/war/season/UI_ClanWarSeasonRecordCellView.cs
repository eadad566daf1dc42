/*
 * Shows one game with both scores, the opponent and the outcome, or a message in their place if
 * the game had no opponent.
 */
namespace Plumefrolic;

/// <summary>One of the clan's games in the season.</summary>
public sealed class UI_ClanWarSeasonRecordCellView : InfinityCell<CLUB_WAR_SEASON_RECORD>
{
    public Q4Text m_SeasonText;

    /// <summary>The scores, and the message that replaces them if there was no opponent.</summary>
    public SceneObject m_Layout;
    public SceneObject m_MatchingFailed;
    public Lettering m_MyScore;
    public Lettering m_opponentScore;
    public Image insideMarkImg;
    public Image outsideMarkImg;
    public Q4Text m_ClanName;

    /// <summary>Won, lost, halved.</summary>
    public SceneObject[] m_WinLoseObj = [];

    protected override void Show(CLUB_WAR_SEASON_RECORD entry)
    {
        m_SeasonText.text = CTextData.GetTextFormat("CLUB_WAR_GAME_NUMBER", entry.seasonInfo.seq);
        // A clan ID of 0 stands for a missing opponent. Exactly one of the two objects is active,
        // so the message and the scores never appear together.
        m_MatchingFailed.Active = entry.opppentClubInfo.clubUniqueId == 0;
        m_Layout.Active = !m_MatchingFailed.Active;
        m_MyScore.Content = $"{entry.score}";
        m_opponentScore.Content = $"{entry.opponentScore}";
        UI_ClanUtil.DrawMark(entry.opppentClubInfo.insideMark, entry.opppentClubInfo.outsideMark, insideMarkImg, outsideMarkImg);
        m_ClanName.text = entry.opppentClubInfo.clubName.Text();
        // The higher score wins, and the index follows the order of m_WinLoseObj: 5 to 3 gives 0,
        // 3 to 5 gives 1, and 4 to 4 gives 2.
        UIUtil.ShowOnly(m_WinLoseObj, entry.score > entry.opponentScore ? 0 : entry.score < entry.opponentScore ? 1 : 2);
    }
}
