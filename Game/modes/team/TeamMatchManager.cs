namespace Q4;

/// <summary>
/// Team matches: two teams share nine holes, and the game reckons them shot by shot. In the folders beside this file stand the season with
/// its tables, the menus, the reckoning, and the match as it is watched.
/// </summary>
public sealed partial class TeamMatchManager : Singleton<TeamMatchManager>
{
    public void Parse()
    {
        ParseSeason();
        ParseSimulation();
    }
}
