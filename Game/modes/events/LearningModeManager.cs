namespace Plumefrolic;

/// <summary>The lessons. There are none yet.</summary>
public sealed class LearningModeManager : Singleton<LearningModeManager>
{
    /// <summary>The level that is played.</summary>
    public LearningModeGameTable? m_CurrentGameTable;

    /// <summary>The lesson that is played.</summary>
    public LearningModeTable? m_CurrentModeTable;

    /// <summary>What the round has to come to for each grade of the level.</summary>
    public IReadOnlyList<LearningModeGameRuleTable> CurrentGrades { get; set; } = [];

    /// <summary>By how much a lesson pays more of something today; 0 on ordinary days.</summary>
    public float GetLearningModeRewardEventMultiply(ITEM_INFO reward) => 0f;

    /// <summary>The lessons closed while the player was in one.</summary>
    public bool IsCurrentModeEnd() => false;

    /// <summary>Some of the holes were good enough, but not all.</summary>
    public bool IsNetworkContinuePopup() => RoomManager.Instance.CurGameRule is GameRuleHoleCut rule
        && rule.GetSuccessHoleCount() is > 0 and var passed && passed < CTerrain.Instance.mCurStage.HoleCount;
}
