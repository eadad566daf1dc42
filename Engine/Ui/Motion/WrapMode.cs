namespace Engine;

/// <summary>What a clip does when it reaches its end.</summary>
public enum WrapMode
{
    /// <summary>The clip's own setting.</summary>
    Default,
    Once,
    Loop,
    PingPong,

    /// <summary>Stays at its end and counts as playing.</summary>
    Hold,
}
