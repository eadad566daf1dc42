namespace NetMessage;

/// <summary>Where a grade of ranked matches begins.</summary>
/// <param name="BestRank">From master on, the places in the world decide.</param>
public readonly record struct MatchGradeStep(eMATCH_GRADE Grade, int LeastPoints, int BestRank, int WorstRank);

/// <summary>Who has which grade in ranked matches. Game and server reckon alike.</summary>
/// <param name="steps">From the lowest to the highest.</param>
public sealed class MatchGrades(IReadOnlyList<MatchGradeStep> steps)
{
    /// <summary>The last grade that points alone bring. Those above it are places.</summary>
    public const eMATCH_GRADE LastByPoints = eMATCH_GRADE.MASTER;

    public eMATCH_GRADE Of(int points) => steps.LastOrDefault(step => step.Grade <= LastByPoints && step.LeastPoints <= points).Grade;

    /// <param name="rank">The place among all players; 0 for none.</param>
    public eMATCH_GRADE Of(int points, int rank) => Of(points) is < LastByPoints and var grade ? grade : AtPlace(rank);

    /// <summary>The grade of somebody with the points for master.</summary>
    public eMATCH_GRADE AtPlace(int rank)
    {
        foreach (MatchGradeStep step in steps)
            if (step.Grade >= LastByPoints && step.BestRank <= rank && rank <= step.WorstRank) return step.Grade;
        return LastByPoints;
    }
}
