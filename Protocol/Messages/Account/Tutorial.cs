/*
 * Declares the records that report a completed tutorial step, select the language and collect the
 * reward for a level, with the rewards in the answers.
 */
namespace NetMessage;

public sealed class sGAME_REQ_TUTORIAL_STEP_COMPLETE : AsyncSocketClass
{
    public byte completeStep;
}

public sealed class sGAME_ANS_TUTORIAL_STEP_COMPLETE : Answer
{
    public byte completeStep;
    public eITEM_TYPE rewardMoneyType;
    public ushort rewardCnt;
}

public sealed class sGAME_REQ_SELECT_LANGUAGE_CODE : AsyncSocketClass
{
    public byte languageCode;
}

public sealed class sGAME_ANS_SELECT_LANGUAGE_CODE : Answer
{
    public byte languageCode;
}

public sealed class sGAME_REQ_LEVELUP_REWARD : AsyncSocketClass
{
    public byte charSlot;
}

public sealed class sGAME_ANS_LEVELUP_REWARD : Answer
{
    public byte charSlot;
    /// <summary>
    /// Not derived from itemInfo: whoever fills in the answer sets both.
    /// </summary>
    public int rewardCnt;
    public List<ITEM_INFO> itemInfo = [];
}
