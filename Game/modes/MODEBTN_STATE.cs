namespace Plumefrolic;

/// <summary>Whether a game mode is open.</summary>
public enum MODEBTN_STATE
{
    NOT_OPEN,

    /// <summary>The player meets the condition but hasn't removed the lock yet.</summary>
    WAIT_TOUCH,
    OPEN,
}
