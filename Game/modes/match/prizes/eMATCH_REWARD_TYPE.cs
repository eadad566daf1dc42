namespace Plumefrolic;

/// <summary>What a match grade is rewarded for.</summary>
public enum eMATCH_REWARD_TYPE
{
    CUPIN,
    SEASON,
    NULL,
    MAX,
}
