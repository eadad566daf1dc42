/*
 * Carries club war data: the main screen, registration, results, ranking and member records. Most
 * requests are empty, which leaves the handler to find the club and member from the sender, and
 * each request has an ANS partner derived from Answer. Errors can also arrive through a notice
 * that is not an answer and therefore supplies its own error code. Arrays per character have
 * GolferRoster.Count entries, while result and ranking data use lists that start empty.
 */
namespace NetMessage;

public sealed class sGAME_REQ_CLUB_WAR_MAIN : AsyncSocketClass;

public sealed class sGAME_ANS_CLUB_WAR_MAIN : Answer
{
    public CLUB_WAR_CLIENT_MAIN_UI mainInfo = new();
}

public sealed class sGAME_REQ_CLUB_WAR_MAIN_MODIFIABLE : AsyncSocketClass;

public sealed class sGAME_ANS_CLUB_WAR_MAIN_MODIFIABLE : Answer
{
    /// <summary>
    /// The part of the main screen that can change, sent with the requester's own play counts, so a
    /// refresh does not need the full main answer.
    /// </summary>
    public CLUB_WAR_CLIENT_MAIN_UI_MODIFIABLE mainModifiableInfo = new();
    public CLUB_WAR_PLAY_COUNT myPlayCountInfo = new();
    public List<CLUB_WAR_STAGE_PLAY_COUNT> myStagePlayCounts = [];
}

public sealed class sGAME_REQ_CLUB_WAR_MEMBER_PLAY_COUNT : AsyncSocketClass;

public sealed class sGAME_ANS_CLUB_WAR_MEMBER_PLAY_COUNT : Answer
{
    public List<CLUB_WAR_MEMBER> memberInfos = [];
}

public sealed class sGAME_REQ_CLUB_WAR_SEASON_RECORD : AsyncSocketClass;

public sealed class sGAME_ANS_CLUB_WAR_SEASON_RECORD : Answer
{
    public List<CLUB_WAR_SEASON_RECORD> seasonRecords = [];
}

public sealed class sGAME_REQ_CLUB_WAR_REGISTER : AsyncSocketClass
{
    /// <summary>
    /// One entry per character, built through NewRecords.Array because a plain array of a class
    /// type would start with null elements.
    /// </summary>
    public CLUB_WAR_CHAR_EQUIP_GEAR[] charEquipGearInfos = NewRecords.Array<CLUB_WAR_CHAR_EQUIP_GEAR>(GolferRoster.Count);
    /// <summary>
    /// Same length as charEquipGearInfos, so one index reaches both. Entries not filled in stay 0.
    /// </summary>
    public int[] specialGearGroupId = new int[GolferRoster.Count];
}

public sealed class sGAME_ANS_CLUB_WAR_REGISTER : Answer
{
    public CLUB_WAR_SEASON clubWarRegSeasonInfo = new();
    public CLUB_WAR_REGISTERED[] clubWarRegCharInfo = NewRecords.Array<CLUB_WAR_REGISTERED>(GolferRoster.Count);
}

public sealed class sGAME_REQ_CLUB_WAR_REGISTERED_INFO : AsyncSocketClass;

/// <summary>
/// Has the same two fields as the register answer, so a client can load a saved registration into
/// the same view it uses after registering.
/// </summary>
public sealed class sGAME_ANS_CLUB_WAR_REGISTERED_INFO : Answer
{
    public CLUB_WAR_SEASON clubWarRegSeasonInfo = new();
    public CLUB_WAR_REGISTERED[] clubWarRegCharInfo = NewRecords.Array<CLUB_WAR_REGISTERED>(GolferRoster.Count);
}

public sealed class sGAME_NOT_CLUB_WAR_ERROR_NOTI : AsyncSocketClass
{
    public ushort err;

    /// <summary>
    /// Routes the base property to err, because this type does not derive from Answer. Code holding
    /// it as AsyncSocketClass then reads the right code: with err set to 7, ErrorCode is 7, and it
    /// follows later changes since nothing is stored.
    /// </summary>
    public override ushort ErrorCode => err;
}

public sealed class sGAME_REQ_CLUB_WAR_RESULT_GAME : AsyncSocketClass;

public sealed class sGAME_ANS_CLUB_WAR_RESULT_GAME : Answer
{
    /// <summary>
    /// Nested, so rewards stay in groups; flattening the list would lose which items belong
    /// together.
    /// </summary>
    public List<List<ITEM_INFO>> rewardItem = [];
    public CLUB_WAR_CLIENT_RESULT_UI_GAME resultGameInfo = new();
}

public sealed class sGAME_REQ_CLUB_WAR_RESULT_SEASON : AsyncSocketClass;

public sealed class sGAME_ANS_CLUB_WAR_RESULT_SEASON : Answer
{
    public List<List<ITEM_INFO>> rewardItem = [];
    public CLUB_WAR_CLIENT_RESULT_UI_SEASON resultSeasonInfo = new();
}

public sealed class sGAME_REQ_CLUB_WAR_RANK : AsyncSocketClass;

public sealed class sGAME_ANS_CLUB_WAR_RANK : Answer
{
    /// <summary>
    /// Sent apart from rankers, so the own club can be shown even when it is not in that list.
    /// </summary>
    public CLUB_WAR_RANK myClubRank = new();
    public List<CLUB_WAR_RANK> rankers = [];
}

public sealed class sGAME_REQ_CLUB_WAR_MEMBER_RECORD : AsyncSocketClass
{
    public eCLUB_WAR_MEMBER_RECORD_TYPE recordType;
}

public sealed class sGAME_ANS_CLUB_WAR_MEMBER_RECORD : Answer
{
    public List<CLUB_WAR_MEMBER_NAME> memberNames = [];
    public List<CLUB_WAR_MEMBER_RECORD> memberRecords = [];
}

/// <summary>
/// Variant of the member record request that asks for a part of the records through reqIdx and
/// reqCount instead of for all at once.
/// </summary>
public sealed class sGAME_REQ_CLUB_WAR_MEMBER_RECORD2 : AsyncSocketClass
{
    public eCLUB_WAR_MEMBER_RECORD_TYPE recordType;
    public ushort reqIdx;
    public ushort reqCount;
}

public sealed class sGAME_ANS_CLUB_WAR_MEMBER_RECORD2 : Answer
{
    public List<CLUB_WAR_MEMBER_NAME> memberNames = [];
    public List<CLUB_WAR_MEMBER_RECORD> memberRecords = [];
    public ushort reqIdx;
    public ushort reqCount;
    /// <summary>
    /// Added to the repeated reqIdx and reqCount so the receiver can compare what it holds with the
    /// total. With 30 records received and a total of 45, 15 are still to be requested.
    /// </summary>
    public ushort totalCount;
}
