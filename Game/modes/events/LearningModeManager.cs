namespace Plumefrolic;

/// <summary>The lessons. There are none yet.</summary>
public sealed class LearningModeManager : Singleton<LearningModeManager>
{
    /// <summary>The level that is played.</summary>
    public LearningModeGameTable? m_CurrentGameTable;
}
