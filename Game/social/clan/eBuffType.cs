namespace Plumefrolic;

/// <summary>The bonuses for playing together in a clan war.</summary>
public enum eBuffType
{
    BIRDPOINT,
    MAX,
}
