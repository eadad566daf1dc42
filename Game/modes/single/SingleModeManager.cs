namespace Q4;

/// <summary>The single league. Its first season hasn't begun.</summary>
public sealed class SingleModeManager : Singleton<SingleModeManager>
{
    public long SeasonId => 0;

    public bool NewSeason => false;

    public bool IsPostSeason => false;
}
