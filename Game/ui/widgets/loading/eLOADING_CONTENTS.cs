namespace Q4;

/// <summary>The places and modes in which a tip can be shown.</summary>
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
