namespace NetMessage;

/// <summary>The summary of a single round.</summary>
public class SINGLEGAMERESULT
{
    public int actId; // the competition round for tour, open invitational, event and tri-mode rounds; the act (stage) id otherwise
    public byte modeType; // single-round mode (eSINGLE_GAME_MODE value)
    public ushort rank; // final rank; 0 outside the four modes named under actId
    public SCOREINFO scoreInfo = new();
    public bool isAutoPlay;
}
