namespace Plumefrolic;

/// <summary>The lessons. There are none yet.</summary>
public sealed class LearningModeManager : Singleton<LearningModeManager>
{
    /// <summary>The level that is played.</summary>
    public LearningModeGameTable? m_CurrentGameTable;

    /// <summary>The lessons closed while the player was in one.</summary>
    public bool IsCurrentModeEnd() => false;

    /// <summary>Some of the holes were good enough, but not all.</summary>
    public bool IsNetworkContinuePopup() => RoomManager.Instance.CurGameRule is GameRuleHoleCut rule
        && rule.GetSuccessHoleCount() is > 0 and var passed && passed < CTerrain.Instance.mCurStage.HoleCount;
}
