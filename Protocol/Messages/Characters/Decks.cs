namespace NetMessage;

public sealed class sGAME_REQ_CHAR_DECK_CHANGE : AsyncSocketClass
{
    public eCHAR_DECK_TYPE deckType;
    public List<eCHAR_TYPE> charDeck = [];
}

public sealed class sGAME_ANS_CHAR_DECK_CHANGE : Answer
{
    public eCHAR_DECK_TYPE deckType;
    public List<eCHAR_TYPE> charDeck = [];
}

public sealed class sGAME_NOT_CHAR_DECK_CHANGE : AsyncSocketClass
{
    public long userVexaKey;
    public byte[] charDeck = new byte[6];
}

public sealed class sGAME_REQ_LEADER_CHAR_CHANGE : AsyncSocketClass
{
    public eCHAR_TYPE leaderCharIndex;
}

public sealed class sGAME_ANS_LEADER_CHAR_CHANGE : Answer
{
    public eCHAR_TYPE leaderCharIndex;
}

public sealed class sGAME_NOT_CHAR_LEVEL_UP : AsyncSocketClass
{
    public bool[] isCharUpdate = new bool[6];
    public int[] charLevel = new int[6];
    public int[] charExp = new int[6];
    public int[] charGainExp = new int[6];
    public int[] charLevelUpGold = new int[6];
    public int[] charGainSkillPoint = new int[6];
    public int[] charGainNaturePoint = new int[6];
}
