namespace Engine;

/// <summary>Where particles start and in which direction they fly.</summary>
public enum EmitterShape
{
    /// <summary>At one point, forward within the emitter's spread.</summary>
    Cone,
    /// <summary>Anywhere in a ball, away from its middle.</summary>
    Ball,
    /// <summary>On a horizontal ring, outwards.</summary>
    Ring,
    /// <summary>Anywhere in a box, all forward.</summary>
    Box,
}
