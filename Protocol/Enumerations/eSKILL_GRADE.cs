namespace NetMessage;

/// <summary>How good the pieces are that gear falls into.</summary>
public enum eSKILL_GRADE
{
    SKILL_GRADE_1 = 0,
    SKILL_GRADE_2 = 1,
    SKILL_GRADE_3 = 2,
    MAX = 3,
}
