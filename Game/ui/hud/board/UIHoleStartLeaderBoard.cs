using System.Collections;

namespace Plumefrolic;

/// <summary>
/// Shows the ranking at the start of a hole: the leader, and the players around the player's own position. The rows appear one after
/// another, and the board closes by itself.
/// </summary>
public sealed class UIHoleStartLeaderBoard : UIGameBase
{
    const int Rows = 3;
    const float RowsDelay = 1f;
    const float RowInterval = 0.25f;
    const float Stay = 5f;

    public Q4Text m_CourseNameText;
    public Q4Text m_Rank1MyPlayerText;
    public Q4Text m_Rank1OtherPlayerText;
    public Q4Text m_Rank1ScoreText;
    public UIHoleStartLeaderBoardSlot m_PlayerSlotPrefab;
    public SceneObject m_BottomSlot;

    readonly List<UIHoleStartLeaderBoardSlot> m_PlayerList = [];
    Routine? rollIn;

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value;
            if (!value) return;
            Fill();
            rollIn?.Stop();
            rollIn = StartRoutine(RollIn());
        }
    }

    void Fill()
    {
        m_CourseNameText.TextKey = CTerrain.Instance.mCurStage.mName;
        foreach (UIHoleStartLeaderBoardSlot row in m_PlayerList) row.Object.Destroy();
        m_PlayerList.Clear();
        m_PlayerSlotPrefab.Object.Active = m_BottomSlot.Active = false;
        List<Standing> field = Standing.OfAll();
        ShowLeader(field);
        foreach (int place in Around(field.FindIndex(static entry => entry.IsMine) + 1, field.Count))
        {
            UIHoleStartLeaderBoardSlot row =
                m_PlayerSlotPrefab.Object.Copy(m_PlayerSlotPrefab.Transform.Parent!).Get<UIHoleStartLeaderBoardSlot>()!;
            row.SetUI(field[place]);
            m_PlayerList.Add(row);
        }
        m_BottomSlot.Transform.MoveToFront();
    }

    void ShowLeader(List<Standing> field)
    {
        bool known = field.Count > 0;
        m_Rank1MyPlayerText.Object.Active = known && field[0].IsMine;
        m_Rank1OtherPlayerText.Object.Active = known && !field[0].IsMine;
        if (!known) return;
        m_Rank1MyPlayerText.text = m_Rank1OtherPlayerText.text = field[0].Name;
        m_Rank1ScoreText.text = field[0].ScoreText;
    }

    /// <summary>The indexes of the rows: the players above and below the player's own position, or the next ones below a leader.</summary>
    /// <param name="myRank">From 1.</param>
    public static IEnumerable<int> Around(int myRank, int count)
    {
        int first = Math.Max(myRank == 1 ? 1 : Math.Min(myRank - 1, count - 2) - 1, 0);
        return Enumerable.Range(first, Math.Clamp(count - first, 0, Rows));
    }

    IEnumerator RollIn()
    {
        yield return Wait.Seconds(RowsDelay);
        foreach (UIHoleStartLeaderBoardSlot row in m_PlayerList)
        {
            row.Object.Active = true;
            yield return Wait.Seconds(RowInterval);
        }
        m_BottomSlot.Active = true;
        yield return Wait.Seconds(Stay);
        IsActive = false;
    }
}
