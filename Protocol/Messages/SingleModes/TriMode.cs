namespace NetMessage;

public sealed class sGAME_REQ_TRI_MODE_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_TRI_MODE_INFO : Answer
{
    public TRI_MODE_FULL_INFO triModeInfo = new();
}

public sealed class sGAME_REQ_SINGLE_GAME_START_TRI : AsyncSocketClass
{
    public ushort seasonID;
    public int groupID;
    public byte stageID;
    public byte[] charSlot = new byte[3];
    public SINGLE_GAME_START_PACKET_PARAMS singleGameStart = new();
}

public sealed class sGAME_REQ_SINGLE_GAME_RESULT_TRI : AsyncSocketClass
{
    public ushort seasonID;
    public int groupID;
    public byte stageID;
    public byte[] charSlot = new byte[3];
    public bool isCleared;
    public SINGLE_GAME_RESULT_PACKET_PARAMS singleGameResult = new();
}

public sealed class sGAME_NOT_TRI_MODE_STAGE_REWARDS : AsyncSocketClass
{
    public TRI_MODE_INFO firstClearStageInfo = new();
    public List<ITEM_INFO> stageClearRewards = [];
    public int teamPointCount;
    public int updateCupInKeyCount;
}
