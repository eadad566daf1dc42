/*
 * Fills one row of the record list from an entry and the columns that UIPopupClanWarRecord sends
 * with it, which keeps the figures in the same order as the headings.
 */
namespace Plumefrolic;

/// <summary>A member with one golfer, and the figures on the current page.</summary>
public sealed class UI_ClanWarMemberRecordCellView
    : InfinityCell<(ClubWarMemberRecordData Record, ClubWarMemberRecordData.Column[] Columns)>
{
    public SceneObject m_Own;
    public Image m_profileImg;
    public Q4Text m_userName;
    public Q4Text[] m_Figures = [];

    protected override void Show((ClubWarMemberRecordData Record, ClubWarMemberRecordData.Column[] Columns) entry)
    {
        m_Own.Active = entry.Record.UserVexaKey == Login.playerID;
        UIUtil.ShowGolferIcon(entry.Record.CharType, m_profileImg);
        m_userName.text = entry.Record.Name;
        // Columns has one element for each heading, so there mustn't be more figures than
        // headings.
        for (int i = 0; i < m_Figures.Length; i++) m_Figures[i].text = entry.Record.GetText(entry.Columns[i]);
    }
}
