namespace Q4;

/// <summary>
/// Team matches: two teams share nine holes, and the game simulates them shot by shot. The folders beside this file contain the season with
/// its tables, the menus, the simulation, and the replay of the match.
/// </summary>
public sealed partial class TeamMatchManager : Singleton<TeamMatchManager>
{
    public void Parse()
    {
        ParseSeason();
        ParseSimulation();
    }
}
