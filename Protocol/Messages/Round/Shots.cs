/*
 * Carries a turn from tagging and shooting to the choice of the next player. A shot travels in two
 * stages: SHOT1 sends a SHOT_INFO1, then SHOT2 sends a SHOT_INFO_EX, and each has a notice that
 * adds the shooter's key. After the motion request, a next-player notice hands over the turn.
 * Unplayable balls, timeouts and double par have their own notices.
 */
namespace NetMessage;

public sealed class sGAME_REQ_GAME_SHOT_TAG : AsyncSocketClass
{
    public byte deckSlot;
}

public sealed class sGAME_ANS_SHOT_TAG : Answer;

public sealed class sGAME_NOT_SHOT_TAG : AsyncSocketClass
{
    public long tagPlayer;
    public byte deckSlot;
}

public sealed class sGAME_REQ_GAME_SHOT1 : AsyncSocketClass
{
    public SHOT_INFO1 shotInfo = new();
    /// <summary>
    /// Says which ball the shot belongs to; the notice repeats it, so keep it the same through both
    /// stages.
    /// </summary>
    public int ballIndex;
}

public sealed class sGAME_NOT_GAME_SHOT1 : AsyncSocketClass
{
    public long shotPlayerVexaKey;
    public SHOT_INFO1 shotInfo = new();
    public int ballIndex;
}

public sealed class sGAME_REQ_GAME_SHOT2 : AsyncSocketClass
{
    public SHOT_INFO_EX shotInfo = new();
    public int ballIndex;
}

public sealed class sGAME_ANS_GAME_SHOT2 : Answer;

public sealed class sGAME_NOT_GAME_SHOT2 : AsyncSocketClass
{
    public long shotPlayerVexaKey;
    public SHOT_INFO_EX shotInfo = new();
    public byte shotCnt;
    /// <summary>
    /// Counts the filled entries in birdPoints and so must stay within 0 to 8; a count of 3 means
    /// indexes 0 to 2.
    /// </summary>
    public byte birdPointCnt;
    public SHOT_BIRDPOINT[] birdPoints = NewRecords.Array<SHOT_BIRDPOINT>(8);
    public int ballIndex;
    public int remainTime;
    public byte ballShotCount;
}

public sealed class sGAME_REQ_GAME_SHOT_MOTION : AsyncSocketClass;

public sealed class sGAME_ANS_GAME_SHOT_MOTION : Answer;

public sealed class sGAME_NOT_GAME_NEXT_PLAYER : AsyncSocketClass
{
    public long nextShotPlayerVexaKey;
    public DBTIMESTAMP shotStartTime = new();
    public bool isOrderTurn;
    public bool isTurnStart;
    public int ballIndex;
}

/// <summary>
/// Team form of the next-player notice: one message names several players for a single team.
/// </summary>
public sealed class sGAME_NOT_GAME_NEXT_PLAYERS : AsyncSocketClass
{
    public eSLOT_TEAM team;
    public List<NEXT_PLAYER> nextPlayers = [];
}

public sealed class sGAME_REQ_GAME_UNPLAYABLE : AsyncSocketClass
{
    /// <summary>
    /// Target position as three doubles, repeated in the notice with the player's key so other
    /// clients can place the ball at the same spot.
    /// </summary>
    public double balldstx;
    public double balldsty;
    public double balldstz;
}

public sealed class sGAME_ANS_GAME_UNPLAYABLE : Answer;

public sealed class sGAME_NOT_GAME_UNPLAYABLE : AsyncSocketClass
{
    public long unplayablePlayer;
    public double balldstx;
    public double balldsty;
    public double balldstz;
}

public sealed class sGAME_REQ_GAME_SHOT_TIMEOVER : AsyncSocketClass;

public sealed class sGAME_ANS_GAME_SHOT_TIMEOVER : Answer;

public sealed class sGAME_NOT_GAME_SHOT_TIMEOVER : AsyncSocketClass
{
    public long timeOverPlayerVexaKey;
    public int ballIndex;
}

public sealed class sGAME_NOT_GAME_DOUBLEPAR : AsyncSocketClass
{
    public long doubleParUserVexaKey;
}
