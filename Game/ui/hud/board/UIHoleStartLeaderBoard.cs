using System.Collections;

namespace Plumefrolic;

/// <summary>
/// Shows the ranking at the start of a hole: the leader, and the players around the player's own position. The rows appear one after
/// another, and the board closes by itself.
/// </summary>
public sealed class UIHoleStartLeaderBoard : UIGameBase
{
    const int MaxRows = 3;
    const float FirstRowDelay = 1f;
    const float RowInterval = 0.25f;
    const float StayDuration = 5f;

    public Q4Text m_CourseNameText;
    public Q4Text m_Rank1MyPlayerText;
    public Q4Text m_Rank1OtherPlayerText;
    public Q4Text m_Rank1ScoreText;
    public UIHoleStartLeaderBoardSlot m_PlayerSlotPrefab;
    public SceneObject m_BottomSlot;

    readonly List<UIHoleStartLeaderBoardSlot> m_PlayerList = [];
    Routine? showRoutine;

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value;
            if (!value) return;
            FillRows();
            showRoutine?.Stop();
            showRoutine = StartRoutine(ShowRows());
        }
    }

    void FillRows()
    {
        m_CourseNameText.TextKey = Terrain.mCurStage.mName;
        foreach (UIHoleStartLeaderBoardSlot row in m_PlayerList) row.Object.Destroy();
        m_PlayerList.Clear();
        m_PlayerSlotPrefab.Object.Active = m_BottomSlot.Active = false;
        List<Standing> standings = Standing.GetStandings();
        ShowLeader(standings);
        foreach (int index in GetRowIndexes(standings.FindIndex(static entry => entry.IsMine) + 1, standings.Count))
        {
            UIHoleStartLeaderBoardSlot row =
                m_PlayerSlotPrefab.Object.Copy(m_PlayerSlotPrefab.Transform.Parent!).Get<UIHoleStartLeaderBoardSlot>()!;
            row.SetUI(standings[index]);
            m_PlayerList.Add(row);
        }
        m_BottomSlot.Transform.MoveToFront();
    }

    void ShowLeader(List<Standing> standings)
    {
        bool hasLeader = standings.Count > 0;
        m_Rank1MyPlayerText.Object.Active = hasLeader && standings[0].IsMine;
        m_Rank1OtherPlayerText.Object.Active = hasLeader && !standings[0].IsMine;
        if (!hasLeader) return;
        m_Rank1MyPlayerText.text = m_Rank1OtherPlayerText.text = standings[0].Name;
        m_Rank1ScoreText.text = standings[0].ScoreText;
    }

    /// <summary>The indexes of the rows: the players above and below the player's own position, or the next ones below a leader.</summary>
    /// <param name="myRank">From 1.</param>
    public static IEnumerable<int> GetRowIndexes(int myRank, int count)
    {
        int first = Math.Max(myRank == 1 ? 1 : Math.Min(myRank - 1, count - 2) - 1, 0);
        return Enumerable.Range(first, Math.Clamp(count - first, 0, MaxRows));
    }

    IEnumerator ShowRows()
    {
        yield return Wait.Seconds(FirstRowDelay);
        foreach (UIHoleStartLeaderBoardSlot row in m_PlayerList)
        {
            row.Object.Active = true;
            yield return Wait.Seconds(RowInterval);
        }
        m_BottomSlot.Active = true;
        yield return Wait.Seconds(StayDuration);
        IsActive = false;
    }
}
