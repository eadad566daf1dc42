namespace Q4;

/// <summary>Ranked matches.</summary>
public sealed class MatchModeManager : Singleton<MatchModeManager>
{
    public eMATCH_STATE mMatchState;
    public eMATCH_MODE mMatchMode;
}
