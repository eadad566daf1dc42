using System.Globalization;
using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// A player's bird points for each hole, and their reasons. In rounds with many players, each kind of good shot shows its number;
/// otherwise, the holes on which it occurred.
/// </summary>
public sealed class UIBirdPointBoard : Component
{
    const float HeadHeight = 172f;
    const float Frame = 12f;
    const float MaxRowsHeight = 100f;
    const float HoleRowHeight = 26f;
    const float CountRowHeight = 28f;
    const int Columns = 3;

    public UI_PlayerPicture m_Face;
    public Q4Text m_PlayerName;
    public Lettering m_TotalScore;
    public UIScoreRow m_HoleNo;
    public UIScoreRow m_ParNo;
    public UIScoreRow m_TotalBirdPointInfo;
    public UIHoleResutBirdpointSlot m_HoleSlot;
    public UIHoleResutBirdpointSingleSlot m_SlotPrefab;
    public SceneObject m_ByHole;
    public SceneObject m_ByCount;
    public SceneObject m_NothingYet;

    static bool ShowsCounts => RoomManager.Instance is { IsSingleLeagueGame: true } or { IsMultiStrokeRule: true };

    /// <summary>
    /// The points paid by the server after the last hole. They can include bonuses for the grade, and for single kinds of shots.
    /// </summary>
    static int? Paid => UIWindowManager.Instance?.InGame?.UiRoundResultGroup is UIRoundResultMatch { Counted: { } counted }
        ? counted.Total + counted.Bonus : null;

    static BirdPointLine? Standing => ShowsCounts ? StandingPoints.ForRound : null;

    public void Init(NetPlayer player, CStage stage)
    {
        RoundingRecord round = player.mRoundingRecords;
        m_Face.Show(player.userVexaKey, player.CharType);
        m_PlayerName.text = player.DisplayName;
        m_TotalScore.Content = CUtil.GetParText(Room.ScoreOf(player));
        ShowHoles(round.mRecords.HoleRecordsList, stage);
        float earned = round.HoleBirdPoint + (Standing?.Points ?? 0f);
        bool isOwn = player == Room.m_tMyPlayer;
        m_TotalBirdPointInfo.Total = isOwn && Paid is { } paid ? TotalWith(paid - (int)earned, earned)
            // the bonus of other players is unknown
            : TotalText(earned, isOwn && Room.PaysBirdPoints ? InGameDataManager.Instance.GetTotalBirdiePointIncreaseEffect() : 0);
        int rows = ShowsCounts ? ShowCounts(round, stage) : ShowKinds(round, stage);
        (m_ByHole.Active, m_ByCount.Active, m_NothingYet.Active) = (rows > 0 && !ShowsCounts, rows > 0 && ShowsCounts, rows == 0);
        float below = ShowsCounts ? (rows + Columns - 1) / Columns * CountRowHeight : rows * HoleRowHeight;
        Rect.SizeDelta = Rect.SizeDelta with { Y = HeadHeight + Math.Clamp(below, HoleRowHeight, MaxRowsHeight) + Frame };
    }

    void ShowHoles(IReadOnlyList<Record> played, CStage stage)
    {
        int holes = Math.Max(stage.HoleCount, played.Count);
        m_HoleNo.WriteHoles(stage, holes);
        m_ParNo.WritePars(stage, holes);
        m_TotalBirdPointInfo.Resize(holes);
        for (int i = 0; i < holes; i++)
            m_TotalBirdPointInfo.Cells[i].Write(i < played.Count ? played[i].BirdPoint.ToString(CultureInfo.InvariantCulture) : "·");
    }

    /// <param name="effect">The bonus of the golfers' gear on the total, in percent.</param>
    public static string TotalText(float total, int effect) => TotalWith((int)(total * effect * 0.01f), total);

    static string TotalWith(int bonus, float total)
    {
        string sum = total.ToString("#,0.##", CultureInfo.InvariantCulture);
        return bonus > 0 ? $"{sum} (+{bonus:N0})" : sum;
    }

    int ShowCounts(RoundingRecord round, CStage stage)
    {
        List<BirdPointLine> earned = [.. RoundBirdPoints.FromRound(round, stage, gaveUp: false, Standing).Lines];
        if (round.CompanyPoints > 0f) earned.Add(new BirdPointLine(CTextData.GetText("BIRDPOINT_COMPANY"), 1, round.CompanyPoints));
        List<UIHoleResutBirdpointSingleSlot> rows = UIUtil.ResizeChildren<UIHoleResutBirdpointSingleSlot>(m_SlotPrefab.Transform.Parent!,
            earned.Count);
        for (int i = 0; i < earned.Count; i++) rows[i].SetUI(earned[i]);
        return earned.Count;
    }

    int ShowKinds(RoundingRecord round, CStage stage)
    {
        var earned = new OrderedDictionary<string, List<float>>();
        foreach ((eSHOT_COMPENSATION kind, List<float> points) in InGameDataManager.GetDetailedMyBirdpointRecords(round, stage))
        {
            if (points.Sum() <= 0f) continue;
            if (!earned.TryAdd(NameOf(kind), points)) Add(earned[NameOf(kind)], points);
        }
        List<UIHoleResutBirdpointSlot> rows = UIUtil.ResizeChildren<UIHoleResutBirdpointSlot>(m_HoleSlot.Transform.Parent!, earned.Count);
        for (int i = 0; i < earned.Count; i++)
        {
            // The list doesn't resize its rows, but their columns must match those of the board.
            rows[i].Rect.Resize(Rect.Size with { Y = HoleRowHeight });
            rows[i].SetUI(earned.GetAt(i).Key, earned.GetAt(i).Value, m_HoleNo.Cells.Count);
        }
        return earned.Count;
    }

    /// <summary>Omits the distance of an approach or putt, so that all of them share a row.</summary>
    static string NameOf(eSHOT_COMPENSATION kind) => kind switch
    {
        >= eSHOT_COMPENSATION.APPROACH_1 and <= eSHOT_COMPENSATION.APPROACH_100 => CTextData.GetTextFormat("BIRDPOINT_APPROACH", "",
            "").Trim(),
        >= eSHOT_COMPENSATION.PUTT_1 and <= eSHOT_COMPENSATION.PUTT_100 => CTextData.GetTextFormat("BIRDPOINT_PUTTING", "", "").Trim(),
        _ => CTextData.GetText(CConst.GPSHOTRESULTTEXT[(int)kind]),
    };

    static void Add(List<float> sums, List<float> points)
    {
        for (int i = 0; i < sums.Count; i++) sums[i] += points[i];
    }
}
