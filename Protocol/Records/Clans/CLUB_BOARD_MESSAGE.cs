namespace NetMessage;

/// <summary>One message slot of the clan board.</summary>
public class CLUB_BOARD_MESSAGE
{
    public short slotId;
    public byte deleted; // 1: the slot's message is deleted

    /// <summary>Message text (MAX_CLUB_BOARD_MESSAGE_DB_SIZE units; a message has at most MAX_CLUB_BOARD_MESSAGE_LEN characters).</summary>
    public char[] message = new char[201];

    public DBTIMESTAMP updateTime = new();
}
