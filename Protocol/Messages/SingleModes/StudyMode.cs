/*
 * Tracks cleared study rounds by ruleId and grants rewards when one is cleared; clearList holds
 * the same uint ids.
 */
namespace NetMessage;

public sealed class sGAME_REQ_STUDY_MODE_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_STUDY_MODE_INFO : Answer
{
    public List<uint> clearList = [];
}

public sealed class sGAME_REQ_STUDY_MODE_ROUND_CLEAR : AsyncSocketClass
{
    public uint ruleId;
}

public sealed class sGAME_ANS_STUDY_MODE_ROUND_CLEAR : Answer
{
    public List<ITEM_INFO> rewardInfo = [];
    public List<REWARD_APPLY_INFO> rewardApplyInfo = [];
}
