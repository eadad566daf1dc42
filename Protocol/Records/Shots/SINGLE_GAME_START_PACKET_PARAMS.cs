namespace NetMessage;

/// <summary>The parameters of a single-round start request.</summary>
public class SINGLE_GAME_START_PACKET_PARAMS
{
    public int actId;
    public eSINGLE_GAME_MODE modeType; // single-round mode
    public List<byte> fieldSkillId = []; // field skills placed on the course
    public List<eCHAR_TYPE> charDeck = []; // characters taking part
}
