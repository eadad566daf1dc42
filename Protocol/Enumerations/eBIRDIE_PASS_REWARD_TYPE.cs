namespace NetMessage;

public enum eBIRDIE_PASS_REWARD_TYPE : byte
{
    NONE = 0,
    FREE = 1,
    BIRDIE = 2,
    MAX = 3,
}
