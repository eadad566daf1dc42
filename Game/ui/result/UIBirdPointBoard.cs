using System.Globalization;
using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// A player's bird points for each hole, and their reasons. In rounds with many players, each kind of good shot shows its number;
/// otherwise, the holes on which it occurred.
/// </summary>
public sealed class UIBirdPointBoard : Component
{
    const float HeaderHeight = 172f;
    const float Frame = 12f;

    /// <summary>The last visible row is cut in half to show that there are more.</summary>
    const float MaxVisibleRows = 3.3f;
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
    static int? PaidPoints => UIWindowManager.Instance?.InGame?.UiRoundResultGroup is UIRoundResultMatch { CountedPoints: { } seasonPoints }
        ? seasonPoints.Total + seasonPoints.Bonus : null;

    static BirdPointLine? Standing => ShowsCounts ? StandingPoints.ForRound : null;

    public void Init(NetPlayer player, CStage stage)
    {
        RoundingRecord round = player.mRoundingRecords;
        m_Face.Show(player.userVexaKey, player.CharType);
        m_PlayerName.text = player.DisplayName;
        m_TotalScore.Content = CUtil.GetParText(Room.GetScore(player));
        ShowHoles(round.mRecords.HoleRecordsList, stage);
        float earnedPoints = round.HoleBirdPoint + (Standing?.Points ?? 0f);
        bool isOwnPlayer = player == Room.m_tMyPlayer;
        m_TotalBirdPointInfo.Total = isOwnPlayer && PaidPoints is { } paid ? FormatTotal(paid - (int)earnedPoints, earnedPoints)
            // the bonus of other players is unknown
            : FormatTotalWithGearBonus(earnedPoints, isOwnPlayer && Room.PaysBirdPoints
                ? InGameDataManager.Instance.GetTotalBirdiePointIncreaseEffect() : 0);
        int rows = ShowsCounts ? ShowCounts(round, stage) : ShowKinds(round, stage);
        (m_ByHole.Active, m_ByCount.Active, m_NothingYet.Active) = (rows > 0 && !ShowsCounts, rows > 0 && ShowsCounts, rows == 0);
        (int lines, float lineHeight) = ShowsCounts ? ((rows + Columns - 1) / Columns, CountRowHeight) : (rows, HoleRowHeight);
        Rect.SizeDelta = Rect.SizeDelta with { Y = HeaderHeight + Math.Clamp(lines, 1f, MaxVisibleRows) * lineHeight + Frame };
    }

    void ShowHoles(IReadOnlyList<Record> playedHoles, CStage stage)
    {
        int holeCount = Math.Max(stage.HoleCount, playedHoles.Count);
        m_HoleNo.WriteHoles(stage, holeCount);
        m_ParNo.WritePars(stage, holeCount);
        m_TotalBirdPointInfo.Resize(holeCount);
        for (int i = 0; i < holeCount; i++)
            m_TotalBirdPointInfo.Cells[i].Write(i < playedHoles.Count ? playedHoles[i].mBirdPoint.ToString(CultureInfo.InvariantCulture)
                : "·");
    }

    /// <param name="bonusPercent">The bonus of the golfers' gear on the total, in percent.</param>
    public static string FormatTotalWithGearBonus(float total, int bonusPercent) => FormatTotal((int)(total * bonusPercent * 0.01f), total);

    static string FormatTotal(int bonus, float total)
    {
        string sum = total.ToString("#,0.##", CultureInfo.InvariantCulture);
        return bonus > 0 ? $"{sum} (+{bonus:N0})" : sum;
    }

    int ShowCounts(RoundingRecord round, CStage stage)
    {
        List<BirdPointLine> lines = [.. RoundBirdPoints.FromRound(round, stage, hasGivenUp: false, Standing).Lines];
        if (round.ClanMemberPoints > 0f) lines.Add(new BirdPointLine(CTextData.GetText("BIRDPOINT_COMPANY"), 1, round.ClanMemberPoints));
        List<UIHoleResutBirdpointSingleSlot> rows = UIUtil.ResizeChildren<UIHoleResutBirdpointSingleSlot>(m_SlotPrefab.Transform.Parent!,
            lines.Count);
        for (int i = 0; i < lines.Count; i++) rows[i].SetUI(lines[i]);
        return lines.Count;
    }

    int ShowKinds(RoundingRecord round, CStage stage)
    {
        var pointsByName = new OrderedDictionary<string, List<float>>();
        foreach ((eSHOT_COMPENSATION kind, List<float> points) in InGameDataManager.GetDetailedMyBirdpointRecords(round, stage))
        {
            if (points.Sum() <= 0f) continue;
            if (!pointsByName.TryAdd(GetName(kind), points)) Add(pointsByName[GetName(kind)], points);
        }
        List<UIHoleResutBirdpointSlot> rows = UIUtil.ResizeChildren<UIHoleResutBirdpointSlot>(m_HoleSlot.Transform.Parent!,
            pointsByName.Count);
        for (int i = 0; i < pointsByName.Count; i++)
        {
            // The list doesn't resize its rows, but their columns must match those of the board.
            rows[i].Rect.Resize(Rect.Size with { Y = HoleRowHeight });
            rows[i].SetUI(pointsByName.GetAt(i).Key, pointsByName.GetAt(i).Value, m_HoleNo.Cells.Count);
        }
        return pointsByName.Count;
    }

    /// <summary>Omits the distance of an approach or putt, so that all of them share a row.</summary>
    static string GetName(eSHOT_COMPENSATION kind) => kind switch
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
