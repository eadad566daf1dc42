/*
 * Reports an added cup-in flag and asks for a reward act by index.
 */
namespace NetMessage;

public sealed class sGAME_NOT_REWARD_CUPIN_FLAG : AsyncSocketClass
{
    public byte addCupInFlag;
}

public sealed class sGAME_REQ_REWARD_ACT : AsyncSocketClass
{
    public int nIndex;
}

public sealed class sGAME_ANS_REWARD_ACT : Answer;
