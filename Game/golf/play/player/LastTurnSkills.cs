namespace Plumefrolic;

/// <summary>The special skills before a stroke, and those that it used and found, in case it is taken back.</summary>
readonly record struct LastTurnSkills(SKILL m_eLastTurnSpecialSkillHave, SKILL m_eLastTurnSpecialSkillHave2)
{
    /// <summary><see cref="SKILL.COUNT"/> for none, here and below.</summary>
    public SKILL m_eLastTurnSpecialSkillUse { get; init; } = SKILL.COUNT;

    public SKILL m_eLastTurnSpecialSkillGet { get; init; } = SKILL.COUNT;

    public static LastTurnSkills None => new(SKILL.COUNT, SKILL.COUNT);

    public bool HasUsed => m_eLastTurnSpecialSkillUse != SKILL.COUNT;

    public bool HasFound => m_eLastTurnSpecialSkillGet != SKILL.COUNT;
}
