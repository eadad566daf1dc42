/*
 * Moves club board messages and board options between client and server. Each REQ type has an ANS
 * partner derived from Answer, and both updates return the stored record, which lets the sender
 * show that instead of its own input.
 */
namespace NetMessage;

public sealed class sGAME_REQ_CLUB_BOARD_MESSAGE_GET : AsyncSocketClass;

public sealed class sGAME_ANS_CLUB_BOARD_MESSAGE_GET : Answer
{
    public List<CLUB_BOARD_MESSAGE> boardMessages = [];
}

public sealed class sGAME_REQ_CLUB_BOARD_MESSAGE_UPDATE : AsyncSocketClass
{
    /// <summary>
    /// Fixed 201 characters, zero-filled at creation, so a shorter text ends at the first '\0'.
    /// </summary>
    public char[] message = new char[201];
    /// <summary>
    /// Posting and deleting share one request. An unset value goes out as 0 and cannot be told from
    /// a deliberate slot 0.
    /// </summary>
    public short slotIdToDelete;
}

public sealed class sGAME_ANS_CLUB_BOARD_MESSAGE_UPDATE : Answer
{
    public CLUB_BOARD_MESSAGE boardMessage = new();
}

public sealed class sGAME_REQ_CLUB_BOARD_OPTION_GET : AsyncSocketClass;

public sealed class sGAME_ANS_CLUB_BOARD_OPTION_GET : Answer
{
    public CLUB_BOARD_OPTION boardOption = new();
}

public sealed class sGAME_REQ_CLUB_BOARD_OPTION_UPDATE : AsyncSocketClass
{
    public CLUB_BOARD_OPTION boardOption = new();
}

public sealed class sGAME_ANS_CLUB_BOARD_OPTION_UPDATE : Answer
{
    public CLUB_BOARD_OPTION boardOption = new();
}
