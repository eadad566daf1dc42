/*
 * Covers learning mode: info, buying entries for a group, starting a level and receiving the
 * result. The result notice holds updated mode and clear records, so the client can refresh both
 * without a new info request.
 */
namespace NetMessage;

public sealed class sGAME_REQ_LEARNING_MODE_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_LEARNING_MODE_INFO : Answer
{
    public List<LEARNING_MODE_INFO> learningModeInfos = [];
    public List<LEARNING_MODE_CLEAR_INFO> clearInfos = [];
}

public sealed class sGAME_REQ_LEARNING_MODE_PURCHASE_ENTRY : AsyncSocketClass
{
    public long groupId;
}

public sealed class sGAME_ANS_LEARNING_MODE_PURCHASE_ENTRY : Answer
{
    public long groupId;
    public byte purchaseEntryCnt;
    /// <summary>
    /// Names the currency of remainMoney.
    /// </summary>
    public eITEM_TYPE remainMoneyType;
    public int remainMoney;
}

public sealed class sGAME_REQ_SINGLE_GAME_START_LEARNING : AsyncSocketClass
{
    public long reqGroupId;
    public int reqLevel;
    public SINGLE_GAME_START_PACKET_PARAMS singleGameStart = new();
}

public sealed class sGAME_NOT_LEARNING_MODE_RESULT : AsyncSocketClass
{
    public LEARNING_MODE_INFO modeInfo = new();
    /// <summary>
    /// Main and sub rewards stay in separate nested lists.
    /// </summary>
    public List<List<ITEM_INFO>> mainRewardInfo = [];
    public List<List<ITEM_INFO>> subRewardInfo = [];
    public LEARNING_MODE_CLEAR_INFO clearInfo = new();
}
