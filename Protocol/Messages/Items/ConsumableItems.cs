namespace NetMessage;

public sealed class sGAME_REQ_SPEND_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_SPEND_INFO : Answer
{
    public List<SPEND_ITEM> spendInfos = [];
}

public sealed class sGAME_REQ_SPEND_USE : AsyncSocketClass
{
    /// <summary>The player's pile. Who has none, but is given a use by the round, names the thing itself by its negative number.</summary>
    public long itemUniqueId;
}

public sealed class sGAME_ANS_SPEND_USE : Answer;

public sealed class sGAME_NOT_SPEND_USE : AsyncSocketClass
{
    public long spendUser;
    public List<SPEND_ITEM> spendItem = [];
}
