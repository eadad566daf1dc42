namespace Plumefrolic;

/// <summary>Whether a mission of the season lasts a day or until its end.</summary>
public enum eMISSION_CATEGORY
{
    DAILY,
    CHALLENGE,
}
