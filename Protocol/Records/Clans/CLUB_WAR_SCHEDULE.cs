namespace NetMessage;

/// <summary>The current clan-war season, game and periods.</summary>
public class CLUB_WAR_SCHEDULE
{
    public CLUB_WAR_SEASON seasonInfo = new();
    public int gameId;
    public eCLUB_WAR_SEASON_PERIOD seasonPeriod;
    public eCLUB_WAR_GAME_PERIOD gamePeriod;
}
