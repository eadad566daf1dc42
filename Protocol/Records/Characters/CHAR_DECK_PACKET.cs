namespace NetMessage;

public class CHAR_DECK_PACKET
{
    public eCHAR_DECK_TYPE deckType;
    public byte[] deckInfo = new byte[6];
}
