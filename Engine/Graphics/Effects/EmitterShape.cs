namespace Engine;

/// <summary>Where particles begin and which way they go.</summary>
public enum EmitterShape
{
    /// <summary>At one point, forward within the emitter's spread.</summary>
    Cone,
    /// <summary>Anywhere in a ball, away from its middle.</summary>
    Ball,
    /// <summary>On a flat ring about the upright, outwards.</summary>
    Ring,
    /// <summary>Anywhere in a box, all forward.</summary>
    Box,
}
