/*
 * Shows the heading of one column and marks it if the list is sorted by it. UIPopupClanWarRecord
 * assigns the column through Show at each refresh, so one heading stands for different columns on
 * different pages. A click returns the current column through Touched.
 */
using static Plumefrolic.ClubWarMemberRecordData;

namespace Plumefrolic;

/// <summary>The heading of a column.</summary>
public sealed class UI_ClanWarMemberSortBtn : Component
{
    public Q4Text m_Title;
    public SceneObject m_Chosen;
    public SceneObject m_up;
    public SceneObject m_down;

    /// <summary>
    /// Indexed by the number of the Column, so the order has to match that enum.
    /// </summary>
    static readonly string[] Titles =
    [
        "CLUB_WAR_COLUMN_HOLES", "CLUB_WAR_COLUMN_SCORE", "CLUB_WAR_COLUMN_STROKES", "CLUB_WAR_COLUMN_PERFECT",
        "CLUB_WAR_COLUMN_PUTTS", "CLUB_WAR_COLUMN_CHIP_INS",
        "CLUB_WAR_COLUMN_GREENS", "CLUB_WAR_COLUMN_NEAR_PIN", "CLUB_WAR_COLUMN_FAIRWAYS", "CLUB_WAR_COLUMN_ACES",
        "CLUB_WAR_COLUMN_ALBATROSSES", "CLUB_WAR_COLUMN_EAGLES",
        "CLUB_WAR_COLUMN_BIRD_POINTS",
    ];

    Column column;

    public Action<Column>? Touched { get; set; }

    public void Show(Column newColumn)
    {
        column = newColumn;
        m_Title.TextKey = Titles[(int)newColumn];
        ClanWarRecordManager records = ClanWarRecordManager.Instance;
        m_Chosen.Active = records.SelectedColumn == newColumn;
        // At most one arrow is visible, and neither is on a column that isn't chosen.
        m_up.Active = m_Chosen.Active && records.IsAscending;
        m_down.Active = m_Chosen.Active && !records.IsAscending;
    }

    public void ClickBtn() => Touched?.Invoke(column);
}
