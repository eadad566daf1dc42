namespace Q4;

/// <summary>Ranked matches.</summary>
public sealed class MatchModeManager : Singleton<MatchModeManager>
{
    public eMATCH_STATE mMatchState;
    public eMATCH_MODE mMatchMode;

    /// <summary>All that was ever reached towards the rewards of grades.</summary>
    public uint mGradeRewardProgress;

    /// <summary>Whether the player has come far enough for a mode.</summary>
    public bool CheckModeOpenCondition(uint condition) => mGradeRewardProgress >= condition;
}
