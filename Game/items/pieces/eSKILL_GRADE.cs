namespace Q4;

/// <summary>How good the pieces are that gear falls into.</summary>
public enum eSKILL_GRADE
{
    SKILL_GRADE_1,
    SKILL_GRADE_2,
    SKILL_GRADE_3,
    MAX,
}
