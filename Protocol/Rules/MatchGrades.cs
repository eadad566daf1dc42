namespace NetMessage;

/// <summary>The start of a grade in ranked matches.</summary>
/// <param name="BestRank">From master on, the world ranking determines the grade.</param>
public readonly record struct MatchGradeStep(eMATCH_GRADE Grade, int MinPoints, int BestRank, int WorstRank);

/// <summary>Determines a player's grade in ranked matches. Shared by game and server.</summary>
/// <param name="steps">From the lowest to the highest grade.</param>
public sealed class MatchGrades(IReadOnlyList<MatchGradeStep> steps)
{
    /// <summary>The highest grade that depends on points. Higher ones depend on the world ranking.</summary>
    public const eMATCH_GRADE HighestPointsGrade = eMATCH_GRADE.MASTER;

    public eMATCH_GRADE Of(int points) => steps.LastOrDefault(step => step.Grade <= HighestPointsGrade && step.MinPoints <= points).Grade;

    /// <param name="rank">The rank among all players; 0 for none.</param>
    public eMATCH_GRADE Of(int points, int rank) => Of(points) is < HighestPointsGrade and var grade ? grade : AtRank(rank);

    /// <summary>The grade of a player who has enough points for master.</summary>
    public eMATCH_GRADE AtRank(int rank)
    {
        foreach (MatchGradeStep step in steps)
            if (step.Grade >= HighestPointsGrade && step.BestRank <= rank && rank <= step.WorstRank) return step.Grade;
        return HighestPointsGrade;
    }
}
