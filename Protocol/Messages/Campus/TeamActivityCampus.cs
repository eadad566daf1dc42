/*
 * Declares the records for the campus, where places and activities are opened, and characters are
 * sent to an activity that is later finished for rewards. The answers to the two OPEN requests
 * have ids whose words are in another order, which MessageCatalog resolves through its tables of
 * exceptions.
 */
namespace NetMessage;

public sealed class sGAME_REQ_CAMPUS_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_CAMPUS_INFO : Answer
{
    public CAMPUS_INFO campusInfo = new();
}

public sealed class sGAME_REQ_CAMPUS_OPEN_PLACE : AsyncSocketClass
{
    public eCAMPUS_PLACE placeId;
}

/// <summary>
/// Found through OtherRecords, since its id is called GAME_ANS_CAMPUS_PLACE_OPEN.
/// </summary>
public sealed class sGAME_ANS_CAMPUS_OPEN_PLACE : Answer;

public sealed class sGAME_REQ_CAMPUS_OPEN_ACTIVITY : AsyncSocketClass
{
    public eCAMPUS_PLACE placeId;
    public short openActivityId;
}

public sealed class sGAME_ANS_CAMPUS_OPEN_ACTIVITY : Answer;

public sealed class sGAME_REQ_CAMPUS_ACTIVITY_START : AsyncSocketClass
{
    public eCAMPUS_PLACE placeId;
    public short activityId;
    public eCAMPUS_ACTIVITY_GRADE activityGrade;
    /// <summary>
    /// Has two places even if fewer characters take part; unset ones hold the enumeration's value
    /// 0.
    /// </summary>
    public eCHAR_TYPE[] activityChars = new eCHAR_TYPE[2];
}

public sealed class sGAME_ANS_CAMPUS_ACTIVITY_START : Answer
{
    public DBTIMESTAMP activityStartTime = new();
}

public sealed class sGAME_REQ_CAMPUS_ACTIVITY_FINISH : AsyncSocketClass
{
    public eCAMPUS_PLACE placeId;
    /// <summary>
    /// Finishing and cancelling share this request and its answer, so the flag decides between
    /// them.
    /// </summary>
    public bool isCancle;
}

public sealed class sGAME_ANS_CAMPUS_ACTIVITY_FINISH : Answer
{
    public List<ITEM_INFO> rewards = [];
    public int teamActivityPoint;
}

public sealed class sGAME_REQ_CAMPUS_COIN_REWARD : AsyncSocketClass;

public sealed class sGAME_ANS_CAMPUS_COIN_REWARD : Answer
{
    public int teamActivityPoint;
    public List<ITEM_INFO> TPrewards = [];
}
