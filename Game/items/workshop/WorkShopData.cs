namespace Q4;

/// <summary>A recipe of the workshop: what it makes, and what goes into it.</summary>
public sealed class WorkShopData
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("CATEGORY")] public eWORKSHOP_CATEGORY WorkShopType;

    /// <summary>Recipes of a group stand in a row.</summary>
    [ExcelKey("INDEX_GROUP")] public int groupId;
    [ExcelKey("INDEX_GROUP_NAME")] public string name = "";

    // The groups of ingredients; 0 for none.
    [ExcelKey("IN_CM_GROUP_ID")] public int conditionMatGroupId;
    [ExcelKey("IN_ITEM_GROUP_ID")] public int commonMatGroupId;

    [ExcelKey("OUT_TYPE")] public eITEM_TYPE resultType;
    [ExcelKey("OUT_TYPE_ID")] public int resultId;
    [ExcelKey("OUT_NCOUNT")] public int resultCount;

    [ExcelKey("ACCOUNT_LIMIT")] public int accountLimit;
    [ExcelKey("TIME_RESET")] public int timeResetId;

    /// <summary>Points for the campus that come with it.</summary>
    [ExcelKey("TP_NCOUNT")] public int tpCount;

    /// <summary>How often the recipe had been made at <see cref="lastMakingDate"/>, according to the server.</summary>
    public int currentLimitCount;
    public DBTIMESTAMP? lastMakingDate;

    /// <summary>0 for a choice of items.</summary>
    public int Rank => resultType == eITEM_TYPE.SELECT_PACKAGE ? 0 : (int)(Items.Find(resultId)?.rank ?? eITEM_RANK.NORMAL);

    public CraftLimit Limit => new(accountLimit, ServerClock.GetTimeResetInfoTable((ushort)Math.Max(timeResetId, 0))?.eResetCycle);

    /// <summary>How often it has been made in the current week or month.</summary>
    public int MadeInPeriod => Limit.CountInCycle(currentLimitCount, lastMakingDate?.ToDateTime() ?? default, ServerClock.GetCurrentTime());

    /// <summary>Whether the player can use the result. Phrases need a golfer of the team.</summary>
    public bool IsUsable => resultType != eITEM_TYPE.EMOTICON || Emoticons.GetEmoticon(resultId) is { IsForTeam: true };

    /// <summary>Whether the player already has the phrase, perhaps from the shop.</summary>
    public bool IsOwned => resultType == eITEM_TYPE.EMOTICON && Emoticons.HasPlayerEmoticon(resultId);

    public bool IsUsedUp => Limit.Exists && MadeInPeriod >= accountLimit;
}
