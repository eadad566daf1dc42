namespace NetMessage;

/// <summary>The server's answer to a single-round start: the act, the mode and the round key that the result must quote.</summary>
public class SINGLEGAMEINFO
{
    public int actId;
    public eSINGLE_GAME_MODE modeType; // single-round mode
    /// <summary>Round key issued by the server (MAX_SINGLE_GAME_KEY_LEN bytes), quoted in the result.</summary>
    public sbyte[] singleGameKey = new sbyte[64];
}
