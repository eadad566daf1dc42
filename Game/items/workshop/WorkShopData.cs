namespace Q4;

/// <summary>A recipe of the workshop: what it makes, and what goes into it.</summary>
public sealed class WorkShopData
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("CATEGORY")] public eWORKSHOP_CATEGORY WorkShopType;

    /// <summary>Recipes of a group stand in a row.</summary>
    [ExcelKey("INDEX_GROUP")] public int groupId;
    [ExcelKey("INDEX_GROUP_NAME")] public string name = "";

    // What goes into it; 0 for nothing of the kind.
    [ExcelKey("IN_CM_GROUP_ID")] public int conditionMatGroupId;
    [ExcelKey("IN_ITEM_GROUP_ID")] public int commonMatGroupId;

    [ExcelKey("OUT_TYPE")] public eITEM_TYPE resultType;
    [ExcelKey("OUT_TYPE_ID")] public int resultId;
    [ExcelKey("OUT_NCOUNT")] public int resultCount;

    [ExcelKey("ACCOUNT_LIMIT")] public int accountLimit;
    [ExcelKey("TIME_RESET")] public int timeResetId;

    /// <summary>Points for the campus that come with it.</summary>
    [ExcelKey("TP_NCOUNT")] public int tpCount;

    /// <summary>How often it was made until its last time, as the server tells it.</summary>
    public int currentLimitCount;
    public DBTIMESTAMP? lastMakingDate;

    /// <summary>Choices have none.</summary>
    public int Rank => resultType == eITEM_TYPE.SELECT_PACKAGE ? 0 : (int)(Items.Find(resultId)?.rank ?? eITEM_RANK.NORMAL);

    public CraftLimit Limit => new(accountLimit, ServerClock.GetTimeResetInfoTable((ushort)Math.Max(timeResetId, 0))?.eResetCycle);

    /// <summary>How often it has been made in the present week or month.</summary>
    public int MadeNow => Limit.CountNow(currentLimitCount, lastMakingDate?.ToDateTime() ?? default, ServerClock.GetCurrentTime());

    /// <summary>Only a golfer of the team can say his words.</summary>
    public bool IsOfUse => resultType != eITEM_TYPE.EMOTICON || Emoticons.GetEmoticon(resultId) is { IsForTeam: true };

    /// <summary>Nobody needs to have a word twice. The shop sells them too.</summary>
    public bool IsOwned => resultType == eITEM_TYPE.EMOTICON && Emoticons.HasPlayerEmoticon(resultId);

    public bool IsUsedUp => Limit.Exists && MadeNow >= accountLimit;
}
