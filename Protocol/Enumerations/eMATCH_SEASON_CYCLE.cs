namespace NetMessage;

/// <summary>The length of a season of ranked matches.</summary>
public enum eMATCH_SEASON_CYCLE
{
    DAY,
    WEEK,
    MONTH,
    NULL,
}
