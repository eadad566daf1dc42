namespace NetMessage;

/// <summary>The quality of the parts for which gear is taken apart.</summary>
public enum eSKILL_GRADE
{
    SKILL_GRADE_1 = 0,
    SKILL_GRADE_2 = 1,
    SKILL_GRADE_3 = 2,
    MAX = 3,
}
