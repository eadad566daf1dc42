/*
 * Asks for the SNS reward with an empty request and gets one flag back.
 */
namespace NetMessage;

public sealed class sGAME_REQ_SNS_REWARD : AsyncSocketClass;

public sealed class sGAME_ANS_SNS_REWARD : Answer
{
    public bool IsSNSRewarded;
}
