namespace NetMessage;

/// <summary>A clan-war season and its sequence number.</summary>
public class CLUB_WAR_SEASON
{
    public int season;
    public short seq; // sequence within the season
}
