namespace Plumefrolic;

/// <summary>A grade of ranked matches: its feather and, where there is room, the points and the progress to the next grade.</summary>
public sealed class UI_MatchModeEmblem : Component
{
    public Image m_Grade;
    [Optional] public Q4Text? m_Points;
    [Optional] public Slider? m_Progress;
    [Optional] public Q4Text? m_MasterRank;

    eMATCH_GRADE mGrade;
    ushort mLadderPoint;

    static bool IsMaster(eMATCH_GRADE grade) => grade >= eMATCH_GRADE.MASTER;

    public void Init(eMATCH_GRADE grade, ushort ladderPoint)
    {
        (mGrade, mLadderPoint) = (grade, ladderPoint);
        Show(m_Grade, grade);
        m_Points?.text = $"{ladderPoint:N0}";
        m_MasterRank?.text = "";
        if (m_Progress is not { } progress) return;
        MatchGradeData rule = Matches.GetMatchGradeRule(grade);
        progress.Object.Active = !IsMaster(grade);
        progress.Value = Math.Clamp((ladderPoint - rule.minLP) / (float)Math.Max(rule.maxLP - rule.minLP, 1), 0f, 1f);
    }

    /// <summary>From master on, the grade depends on the rank.</summary>
    public void SetMasterRanking(int masterRank)
    {
        if (!IsMaster(mGrade)) return;
        if (Matches.GetMatchGradeRuleByRanking(masterRank) is { } rule && rule.grade != mGrade) Init(rule.grade, mLadderPoint);
        if (Matches.GetMatchGradeRule(mGrade).isShowRanking) m_MasterRank?.text = masterRank > 0 ? $"{masterRank}" : "-";
    }

    public static void Show(Image image, eMATCH_GRADE grade) =>
        UIUtil.ChangeSprite(PathData.IMAGE_MATCH_GRADE_PATH, $"ICON_MATCH_GRADE_{grade}", image);

    /// <summary>Replaces the feather by a trophy if the grade depends on the rank.</summary>
    public void SetMasterTrophy() => ShowTrophy(m_Grade, mGrade);

    /// <summary>Shows the trophy in a list of grades.</summary>
    public static void ShowTrophy(Image image, eMATCH_GRADE grade) => UIUtil.ChangeSprite(GetTrophyPath(grade), image);

    /// <returns>The picture's full path.</returns>
    public static string GetTrophyPath(eMATCH_GRADE grade) =>
        $"{PathData.IMAGE_MATCH_GRADE_PATH}ICON_MATCH_GRADE_{grade}"
        + (IsMaster(grade) && Matches.GetMatchGradeRule(grade).isShowRanking ? "_02" : "");
}
