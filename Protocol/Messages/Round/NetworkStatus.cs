/*
 * Reports a player's network status and departure from a round, where each notice adds the
 * player's key to what the request said, and also announces a first-time tier reward.
 */
namespace NetMessage;

public sealed class sGAME_REQ_GAME_PLAYER_NETWORK_STATUS : AsyncSocketClass
{
    public byte networkStatus;
}

public sealed class sGAME_NOT_GAME_PLAYER_NETWORK_STATUS : AsyncSocketClass
{
    public long playerVexaKey;
    public byte networkStatus;
}

public sealed class sGAME_ANS_GAME_PLAYER_NETWORK_STATUS : Answer;

public sealed class sGAME_REQ_GAME_DROP_OUT : AsyncSocketClass;

public sealed class sGAME_NOT_GAME_DROP_OUT : AsyncSocketClass
{
    public long playerVexaKey;
}

public sealed class sGAME_ANS_GAME_DROP_OUT : Answer;

public sealed class sGAME_NOT_MATCH_FIRST_UP_TIER_REWARD : AsyncSocketClass
{
    public eMATCH_GRADE grade;
    public byte gradeLevel;
    /// <summary>
    /// A ushort caps one reward at 65,535, while the remaining balance is an int.
    /// </summary>
    public ushort rewardGold;
    public int remainGold;
}
