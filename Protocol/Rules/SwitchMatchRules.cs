namespace NetMessage;

/// <summary>Who may play switch matches.</summary>
public static class SwitchMatchRules
{
    /// <summary>
    /// The grade that somebody must once have reached in ranked matches. New seasons take it away, but not what it has opened.
    /// </summary>
    public const eMATCH_GRADE minimumPlayMatchGrade = eMATCH_GRADE.BRONZE;
}
