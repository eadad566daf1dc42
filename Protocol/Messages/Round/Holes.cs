/*
 * Takes a hole from loading into play. The hole-loading notice sets up wind, cup and field event,
 * loading requests report progress that a notice passes on with the player's key, and the
 * hole-play notice names the first player to shoot and the start time.
 */
namespace NetMessage;

public sealed class sGAME_NOT_EXTRA_TIME_HOLE_INFO : AsyncSocketClass
{
    public byte extraTimeStartShotPos;
    public byte startShotCnt;
}

public sealed class sGAME_NOT_GAME_HOLE_LOADING : AsyncSocketClass
{
    public byte startHoleIndex;
    public byte holeArrayIndex;
    public long firstShotUserVexaKey;
    /// <summary>
    /// Wind, cup and field event values recur with the same types in both room-join answers, so
    /// change them together.
    /// </summary>
    public double envWindPower;
    public short envWindDirection;
    public byte envHolecupIndex;
    public byte fieldEventPos;
    public short fieldEventRange;
    public int caddieMissionId;
    public int caddieMissionRuleId;
    public eFIELD_ITEM_POS fieldItemPos;
}

public sealed class sGAME_REQ_GAME_LOADING : AsyncSocketClass
{
    /// <summary>
    /// An sbyte stops at 127, which covers 0 to 100.
    /// </summary>
    public sbyte percent;
}

public sealed class sGAME_ANS_GAME_LOADING : Answer;

public sealed class sGAME_NOT_GAME_LOADING : AsyncSocketClass
{
    public long userVexaKey;
    public sbyte percent;
}

public sealed class sGAME_REQ_GAME_HOLE_PLAY : AsyncSocketClass;

public sealed class sGAME_ANS_GAME_HOLE_PLAY : Answer;

public sealed class sGAME_NOT_GAME_HOLE_PLAY : AsyncSocketClass
{
    public long firstShotPlayerVexaKey;
    public DBTIMESTAMP startTime = new();
    public int ballIndex;
}

public sealed class sGAME_NOT_GAME_HOLE_PLAYS : AsyncSocketClass
{
    public List<HOLE_PLAY> plays = [];
}
