/*
 * Carries the search request for match mode and the notices that follow matches. The notices give
 * balances left, not amounts won, so they overwrite stored values.
 */
namespace NetMessage;

public sealed class sGAME_REQ_MATCHING_MATCH_MODE : AsyncSocketClass
{
    public ushort searchLadderPointGap;
}

public sealed class sGAME_NOT_MATCH_INFO_UPDATE : AsyncSocketClass
{
    public sCACHE_MATCH_INFO matchInfo = new();
    public int remainBirdPoint;
    public int remainGold;
}

public sealed class sGAME_NOT_CLUB_MATCH_INFO_UPDATE : AsyncSocketClass
{
    public int remainGold;
}

public sealed class sGAME_NOT_MATCH_LOSE_REWARD : AsyncSocketClass
{
    public List<ITEM_INFO> rewards = [];
    public List<REWARD_APPLY_INFO> rewardApplyInfo = [];
}

/// <summary>
/// Has the same fields as sGAME_NOT_MATCH_INFO_UPDATE but is its own type, so a handler for one
/// does not receive the other.
/// </summary>
public sealed class sGAME_NOT_SWITCH_MATCH_INFO_UPDATE : AsyncSocketClass
{
    public sCACHE_MATCH_INFO matchInfo = new();
    public int remainBirdPoint;
    public int remainGold;
}
