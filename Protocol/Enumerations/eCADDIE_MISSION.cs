namespace NetMessage;

/// <summary>What a caddie may ask its golfer for.</summary>
public enum eCADDIE_MISSION
{
    /// <summary>On the green before the opponent.</summary>
    GREEN_FIRST,
    SKILL_GET,
    PAR,
    BIRDIE,

    /// <summary>Shots within so many seconds.</summary>
    TIME,
    SHOT_PERFECT,

    /// <summary>Onto the green, within so many metres of the cup.</summary>
    APPROACH,

    /// <summary>Into the cup with so many putts at most.</summary>
    SHOT_PUTTING,
    MAX,
}
