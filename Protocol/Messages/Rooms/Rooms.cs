/*
 * Carries the life of a game room: create, join, change settings, get ready, start and leave. The
 * three create requests share sGAME_ANS_ROOM_CREATE, and the two join requests share
 * sGAME_ANS_ROOM_JOIN, so an answer's type does not tell which request led to it. Requests get a
 * direct answer, while NOT types tell players about joins, kicks, ready states and a new master.
 * The settings repeat across several types, so a new setting has to be added to each one that
 * needs it.
 */
namespace NetMessage;

public sealed class sGAME_REQ_ROOM_CREATE_FRIENDLY_MATCH : AsyncSocketClass
{
    public int stageId;
    public bool isRandCourse;
    public eWIND_VELOCITY windVelocity;
    public eHOLE_CUP_DIFFICULTY holeCup;
    public byte playHoleCnt;
    public bool possibleUseSpendItem;
    public bool appearFieldSkill;
}

public sealed class sGAME_REQ_ROOM_CREATE_CLUB_WAR_MATCH : AsyncSocketClass
{
    public int stageId;
}

public sealed class sGAME_REQ_ROOM_CREATE_FRIENDLY : AsyncSocketClass
{
    public int stageId;
    public bool isRandCourse;
    public eWIND_VELOCITY windVelocity;
    public eHOLE_CUP_DIFFICULTY holeCup;
    public byte playHoleCnt;
    public bool possibleUseSpendItem;
    public bool appearFieldSkill;
    /// <summary>
    /// Only this create request has special rules; the friendly match version above is otherwise
    /// the same.
    /// </summary>
    public List<int> specialRules = [];
}

public sealed class sGAME_ANS_ROOM_CREATE : Answer
{
    /// <summary>
    /// Signed here, while the join requests use ushort: 40000 cast to short reads as -25536, so
    /// cast back to ushort before joining.
    /// </summary>
    public short index;
    public DBTIMESTAMP roomCreateTime = new();
    public eSLOT_TEAM team;
}

public sealed class sGAME_REQ_ROOM_JOIN : AsyncSocketClass
{
    public ushort roomIndex;
}

public sealed class sGAME_REQ_ROOM_JOIN_CLUB_WAR : AsyncSocketClass
{
    public ushort roomIndex;
}

public sealed class sGAME_ANS_ROOM_JOIN : Answer
{
    public short index;
    public DBTIMESTAMP roomCreateTime = new();
    public byte playerIndex;
    public eSLOT_TEAM team;
}

public sealed class sGAME_NOT_ROOM_JOIN : AsyncSocketClass
{
    public JOIN_INFO joinInfo = new();
}

public sealed class sGAME_NOT_ROOM_JOINER_SPEND_ITEMS : AsyncSocketClass
{
    /// <summary>
    /// Two levels of lists, so an inner list must be added before its items.
    /// </summary>
    public List<List<SPEND_ITEM>> spendInfos = [];
}

public sealed class sGAME_REQ_ROOM_LEAVE : AsyncSocketClass;

public sealed class sGAME_ANS_ROOM_LEAVE : Answer;

public sealed class sGAME_NOT_ROOM_LEAVE : AsyncSocketClass
{
    public long leaveUserVexaKey;
    /// <summary>
    /// Sent with the leaver, so a receiver can update the master in the same step.
    /// </summary>
    public long masterVexaKey;
}

public sealed class sGAME_REQ_ROOM_KICK : AsyncSocketClass
{
    public long targetUserVexaKey;
}

public sealed class sGAME_ANS_ROOM_KICK : Answer;

public sealed class sGAME_NOT_ROOM_KICK : AsyncSocketClass
{
    public long leaveUserVexaKey;
}

public sealed class sGAME_NOT_ROOM_MASTER_CHANGED : AsyncSocketClass
{
    public long masterVexaKey;
}

public sealed class sGAME_NOT_PLAYER_CLOSE : AsyncSocketClass
{
    public long closingUserVexaKey;
}

public sealed class sGAME_REQ_ROOM_SETTING : AsyncSocketClass
{
    public int stageId;
    public bool isRandCourse;
    public eWIND_VELOCITY windVelocity;
    public eHOLE_CUP_DIFFICULTY holeCup;
    public byte playHoleCnt;
    public bool possibleUseSpendItem;
    public bool appearFieldSkill;
    /// <summary>
    /// Found in this request but not in the create requests or the settings notice, so the notice
    /// cannot be used to read it back.
    /// </summary>
    public bool appearFieldBox;
    public List<int> specialRules = [];
}

public sealed class sGAME_ANS_ROOM_SETTING : Answer;

public sealed class sGAME_NOT_ROOM_SETTING : AsyncSocketClass
{
    public int stageId;
    /// <summary>
    /// Named isRandCourse in the request, so copying settings by member name would miss it.
    /// </summary>
    public bool randCourse;
    public eWIND_VELOCITY windVelocity;
    public eHOLE_CUP_DIFFICULTY holeCup;
    public byte playHoleCnt;
    public bool possibleUseSpendItem;
    public bool appearFieldSkill;
    public uint ruleScriptId;
    public List<int> specialRules = [];
}

public sealed class sGAME_REQ_ROOM_READY : AsyncSocketClass;

public sealed class sGAME_ANS_ROOM_READY : Answer;

/// <summary>
/// Ready and unready are separate notices without a flag, so the type itself gives the state.
/// </summary>
public sealed class sGAME_NOT_ROOM_READY : AsyncSocketClass
{
    public long readyPlayer;
}

public sealed class sGAME_REQ_ROOM_UNREADY : AsyncSocketClass;

public sealed class sGAME_ANS_ROOM_UNREADY : Answer;

public sealed class sGAME_NOT_ROOM_UNREADY : AsyncSocketClass
{
    public long unreadyPlayer;
}

public sealed class sGAME_NOT_ROOM_DECK_CHANGE : AsyncSocketClass
{
    public long deckChangePlayer;
    /// <summary>
    /// An array of length 1, so index 0 is the only valid one.
    /// </summary>
    public PLAY_DECK_INFO[] deckInfos = NewRecords.Array<PLAY_DECK_INFO>(1);
}

public sealed class sGAME_REQ_ROOM_START : AsyncSocketClass;

public sealed class sGAME_ANS_ROOM_START : Answer;

public sealed class sGAME_NOT_ROOM_START : AsyncSocketClass
{
    public int stageId;
    public byte playHoleCnt;
    /// <summary>
    /// Has 10 slots whatever playHoleCnt says, and unassigned slots stay 0, so bound loops by
    /// playHoleCnt and keep it at 10 or less.
    /// </summary>
    public int[] courseHoleIds = new int[10];
}

public sealed class sGAME_NOT_ROOM_UPDATE : AsyncSocketClass
{
    /// <summary>
    /// Uses the same JOIN_INFO as the join notice, but under its own type, so an update can replace
    /// a player already listed instead of adding one.
    /// </summary>
    public JOIN_INFO joinInfo = new();
}
