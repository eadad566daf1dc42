namespace NetMessage;

/// <summary>The server's answer to a single-round start: the act, the mode and the round key that the result must quote.</summary>
public class SINGLEGAMEINFO
{
    public int actId;
    public eSINGLE_GAME_MODE modeType;
    public sbyte[] singleGameKey = new sbyte[64]; // round key issued by the server, quoted in the result
}
