namespace Plumefrolic;

/// <summary>What a prize near the pin is for: a place, or a distance.</summary>
public enum SCORE_TYPE
{
    RANKING,
    SCORE,
}
