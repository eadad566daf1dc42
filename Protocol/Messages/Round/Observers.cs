/*
 * Lets a player or an observer enter a running room and lets observers switch target or leave.
 * Both join answers carry a snapshot of the room: hole, environment, history, joined players and
 * start time. The observer request names a room and a user to watch, and a later change request
 * replaces just the watched user. The update notice carries the observer count.
 */
namespace NetMessage;

public sealed class sGAME_NOT_GAME_EXCEPTION : AsyncSocketClass
{
    public byte cause;
}

public sealed class sGAME_ANS_ROOM_WAITPLAYERJOIN : Answer
{
    public ROOM_INFO roomInfo = new();
    public byte holeArrayIndex;
    public byte envTimeZone;
    public sbyte envTemperature;
    public sbyte envHumidity;
    public double envWindPower;
    public short envWindDirection;
    public byte envHolecupIndex;
    public byte extraTimeHoleStartPos;
    public byte fieldEventPos;
    public short fieldEventRange;
    public ROOMGAMEHISTORY gameHistory = new();
    /// <summary>
    /// Fixed at ten slots, the same length as the hole result and hole score arrays.
    /// </summary>
    public JOIN_INFO[] joinInfo = NewRecords.Array<JOIN_INFO>(10);
    public DBTIMESTAMP startTime = new();
    public List<PLAYER_FORM> forms = []; // must be last: older clients don't read it, and older servers don't send it
}

public sealed class sGAME_ANS_ROOM_SPECIAL_INFO : Answer
{
    public List<SPECIAL_RULE_INFO> userSpecialRuleInfos = [];
}

public sealed class sGAME_ANS_ROOM_COMMON_ABT_INFO : Answer
{
    public List<long> abtIDs = [];
}

public sealed class sGAME_REQ_JOIN_ROOM_OBSERVER : AsyncSocketClass
{
    public int roomIndex;
    public long observationUserVexaKey;
}

/// <summary>
/// Matches sGAME_ANS_ROOM_WAITPLAYERJOIN field for field, in the same order; a value added to one
/// snapshot is missing from the other until it is added there too.
/// </summary>
public sealed class sGAME_ANS_JOIN_ROOM_OBSERVER : Answer
{
    public ROOM_INFO roomInfo = new();
    public byte holeArrayIndex;
    public byte envTimeZone;
    public sbyte envTemperature;
    public sbyte envHumidity;
    public double envWindPower;
    public short envWindDirection;
    public byte envHolecupIndex;
    public byte extraTimeHoleStartPos;
    public byte fieldEventPos;
    public short fieldEventRange;
    public ROOMGAMEHISTORY gameHistory = new();
    public JOIN_INFO[] joinInfo = NewRecords.Array<JOIN_INFO>(10);
    public DBTIMESTAMP startTime = new();
    public List<PLAYER_FORM> forms = []; // must be last: older clients don't read it, and older servers don't send it
}

public sealed class sGAME_REQ_LEAVE_ROOM_OBSERVER : AsyncSocketClass;

public sealed class sGAME_ANS_LEAVE_ROOM_OBSERVER : Answer;

public sealed class sGAME_NOT_OBSERVER_UPDATE : AsyncSocketClass
{
    public byte observerCnt;
}

public sealed class sGAME_REQ_CHANGE_OBSERVATION : AsyncSocketClass
{
    /// <summary>
    /// Holds a user key and no roomIndex, so the switch applies to the room already being observed.
    /// </summary>
    public long observationUserVexaKey;
}

public sealed class sGAME_ANS_CHANGE_OBSERVATION : Answer;
