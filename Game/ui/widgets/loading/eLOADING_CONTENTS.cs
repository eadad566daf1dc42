namespace Q4;

/// <summary>Where a tip may show.</summary>
public enum eLOADING_CONTENTS
{
    ALL,
    LOBBY,
    MATCH_MODE,
    SINGLE_MODE,
    TRIMODE_STAGE_MAIN,
    CAT_GRACE_STAGE,
    TUTORIAL_TIP_MODE,
    TRAINING_MODE,
    FRIENDLYMATCH,
    COUNT,
}

/// <summary>What the player is waiting for.</summary>
public enum LOADING_STATE
{
    BUILT_IN_CONTENT,

    /// <summary>Anything but a round.</summary>
    INGAME_OUTSIDE,
    ENTER_INGAME,
    HOLE_MOVE,
    HOLE_END,
    EXIT_INGAME,
    MAX,
}
