/*
 * Holds the data for changing a character deck, changing the leader and reporting character
 * levels, with no logic of its own. REQ types derive from AsyncSocketClass and their ANS partners
 * from Answer, while the NOT types derive straight from AsyncSocketClass. Lists and arrays are
 * created with the object, so filling code can write to them at once.
 */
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
    /// <summary>
    /// Six one-byte slots, unlike the growable eCHAR_TYPE lists of the request and answer: each
    /// entry must be cast to a byte, and a seventh would throw.
    /// </summary>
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
    /// <summary>
    /// The seven arrays share the length GolferRoster.Count, so one index is valid in all of them.
    /// Entries start as false, which leaves a character unmarked until the sender sets its flag.
    /// </summary>
    public bool[] isCharUpdate = new bool[GolferRoster.Count];
    public int[] charLevel = new int[GolferRoster.Count];
    public int[] charExp = new int[GolferRoster.Count];
    public int[] charGainExp = new int[GolferRoster.Count];
    public int[] charLevelUpGold = new int[GolferRoster.Count];
    public int[] charGainSkillPoint = new int[GolferRoster.Count];
    public int[] charGainNaturePoint = new int[GolferRoster.Count];
}
