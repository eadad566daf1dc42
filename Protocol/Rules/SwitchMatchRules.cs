namespace NetMessage;

/// <summary>The condition for playing switch matches.</summary>
public static class SwitchMatchRules
{
    /// <summary>
    /// The grade that a player must have reached once in ranked matches. New seasons can lower the grade, but switch matches stay unlocked.
    /// </summary>
    public const eMATCH_GRADE minimumPlayMatchGrade = eMATCH_GRADE.BRONZE;
}
