namespace Plumefrolic;

public enum eBIRDIE_PASS_ITEM_STATE
{
    /// <summary>The level is reached, but an earlier prize of the track waits.</summary>
    ENTER,

    LOCKENTER,

    /// <summary>It has been taken.</summary>
    CHECK,

    /// <summary>It can be taken now.</summary>
    ON,
}
