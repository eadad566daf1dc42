namespace Q4;

/// <summary>
/// Team matches: two teams share nine holes, and the game reckons them shot by shot. In the folders beside this file stand the season with its
/// tables, the menus, and the match itself.
/// </summary>
public sealed partial class TeamMatchManager : Singleton<TeamMatchManager>
{
    public void Parse()
    {
        ParseSeason();
    }
}
