namespace Plumefrolic;

public enum eBIRDIE_PASS_ITEM_STATE
{
    /// <summary>The level is reached, but an earlier prize of the track must be taken first.</summary>
    ENTER,

    LOCKENTER,

    /// <summary>The prize has been taken.</summary>
    CHECK,

    /// <summary>The prize can be taken now.</summary>
    ON,
}
