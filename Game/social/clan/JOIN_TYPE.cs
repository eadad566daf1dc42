namespace Plumefrolic;

/// <summary>How one gets into a clan.</summary>
public enum JOIN_TYPE
{
    /// <summary>Somebody must open the door.</summary>
    ALLOW,

    FREE,
}
