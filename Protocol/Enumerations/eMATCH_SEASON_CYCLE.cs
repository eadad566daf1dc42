namespace NetMessage;

/// <summary>How long a season of ranked matches lasts.</summary>
public enum eMATCH_SEASON_CYCLE
{
    DAY,
    WEEK,
    MONTH,
    NULL,
}
