namespace Plumefrolic;

/// <summary>Which level of which trick is played, for a round that is cut off.</summary>
public sealed class LearningModeLocalData
{
    public int m_GameTableGroup;
    public int m_GameTablelevel;

    /// <summary>The skill offered in a near-pin game.</summary>
    public SKILL m_NearPinSkill = SKILL.NONE;

    /// <summary>The time when the trick closes.</summary>
    public DateTime End;
}
