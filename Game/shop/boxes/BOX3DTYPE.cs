namespace Plumefrolic;

/// <summary>What makes a box open.</summary>
public enum BOX3DTYPE
{
    FREE,

    /// <summary>Somebody has made a hole in one.</summary>
    HOLEINONE,

    KEY,
}
