namespace NetMessage;

public sealed class sGAME_REQ_SPEND_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_SPEND_INFO : Answer
{
    public List<SPEND_ITEM> spendInfos = [];
}

public sealed class sGAME_REQ_SPEND_USE : AsyncSocketClass
{
    /// <summary>The player's stack. If the player owns none, but the round grants a use, the negative index of the item.</summary>
    public long itemUniqueId;
}

public sealed class sGAME_ANS_SPEND_USE : Answer;

public sealed class sGAME_NOT_SPEND_USE : AsyncSocketClass
{
    public long spendUser;
    public List<SPEND_ITEM> spendItem = [];
}
