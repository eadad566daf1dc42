namespace Plumefrolic;

/// <summary>How players can join a clan.</summary>
public enum JOIN_TYPE
{
    /// <summary>An officer must accept the player.</summary>
    ALLOW,

    FREE,
}
