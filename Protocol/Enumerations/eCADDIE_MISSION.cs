namespace NetMessage;

/// <summary>The missions that a caddie can give its golfer.</summary>
public enum eCADDIE_MISSION
{
    /// <summary>Reach the green before the opponent.</summary>
    GREEN_FIRST,
    SKILL_GET,
    PAR,
    BIRDIE,

    /// <summary>Make shots within a number of seconds.</summary>
    TIME,
    SHOT_PERFECT,

    /// <summary>Reach the green within a distance to the cup in metres.</summary>
    APPROACH,

    /// <summary>Hole the ball with at most this number of putts.</summary>
    SHOT_PUTTING,
    MAX,
}
