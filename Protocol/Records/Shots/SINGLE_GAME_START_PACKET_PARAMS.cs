namespace NetMessage;

/// <summary>The parameters of a single-round start request.</summary>
public class SINGLE_GAME_START_PACKET_PARAMS
{
    public int actId;
    public eSINGLE_GAME_MODE modeType;
    public List<byte> fieldSkillId = [];
    public List<eCHAR_TYPE> charDeck = []; // characters taking part
}
