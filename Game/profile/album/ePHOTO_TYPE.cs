namespace Plumefrolic;

/// <summary>What a photo of the album celebrates.</summary>
public enum ePHOTO_TYPE
{
    SCORE = 0,
    GRADEUP = 1,
    COUNT = 2,
}
