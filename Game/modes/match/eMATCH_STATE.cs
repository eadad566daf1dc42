namespace Q4;

/// <summary>The player's state on the way to a ranked match.</summary>
public enum eMATCH_STATE
{
    MATCH_STATE_ENTER,
    MATCH_STATE_LOBBY,
    MATCH_STATE_MATCHING,
    MATCH_STATE_READY,
    MATCH_STATE_PLAY,
    MATCH_STATE_RESULT,
}
