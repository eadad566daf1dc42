/*
 * Fills one season's summary from its points and rank. A 0 in either is shown as a dash, while the
 * grade is looked up from both numbers together.
 */
namespace Plumefrolic;

/// <summary>The player's grade, points and rank in a season.</summary>
public sealed class UISeasonGrade : Component
{
    public Image gradeImage;
    public Lettering ladderPoint;
    public Q4Text rankPosition;

    public void Init(int lp, int position)
    {
        TeamMatchManager match = TeamMatches;
        TeamGradeIcon.Show(match.GetTeamMatchGradeInfoByLP(lp, position), gradeImage);
        ladderPoint.Content = lp == 0 ? "-" : CUtil.GetMoneyCommaString(lp);
        rankPosition.text = position == 0 ? "-" : CTextData.GetTextFormat("TOUR_RANK2", position);
    }
}
