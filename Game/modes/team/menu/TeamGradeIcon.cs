namespace Plumefrolic;

/// <summary>The badge of a grade.</summary>
static class TeamGradeIcon
{
    public static void Show(TeamMatchGradeInfo? grade, Image image) =>
        UIUtil.ChangeSprite(PathData.TEAMMATCH_GRADE_PATH, grade?.gradeIconImg ?? "", image);
}
