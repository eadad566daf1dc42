namespace Plumefrolic;

/// <summary>Which level of which trick is played, for a round that is cut off.</summary>
public sealed class LearningModeLocalData
{
    public int m_GameTableGroup;
    public int m_GameTablelevel;

    /// <summary>Its balls may be played with it.</summary>
    public SKILL m_NearPinSkill = SKILL.NONE;

    /// <summary>Then its time is over.</summary>
    public DateTime End;
}
