/*
 * Keeps the client's MINI_GAME_INFO current through the info answer, an update notice and a
 * new-season notice, each of which carries the whole record.
 */
namespace NetMessage;

public sealed class sGAME_REQ_MINIGAME_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_MINIGAME_INFO : Answer
{
    public MINI_GAME_INFO miniGameInfo = new();
}

public sealed class sGAME_NOT_MINIGAME_INFO_UPDATE : AsyncSocketClass
{
    public MINI_GAME_INFO miniGameInfo = new();
}

public sealed class sGAME_REQ_MINIGAME_SEASON_FINISH : AsyncSocketClass;

public sealed class sGAME_ANS_MINIGAME_SEASON_FINISH : Answer;

public sealed class sGAME_NOT_MINIGAME_NEW_SEASON : AsyncSocketClass
{
    public MINI_GAME_INFO miniGameInfo = new();
}

public sealed class sGAME_REQ_MINIGAME_CHECK_COUNT : AsyncSocketClass;

public sealed class sGAME_ANS_MINIGAME_CHECK_COUNT : Answer
{
    /// <summary>
    /// Free and paid plays are counted apart, so total plays are the sum: 2 free and 3 paid make 5.
    /// </summary>
    public int freePlayedCount;
    public int payPlayedCount;
    public int ticketCount;
}
