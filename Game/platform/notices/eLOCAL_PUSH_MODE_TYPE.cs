namespace Plumefrolic;

/// <summary>The subject of a notice. Each value is the first number of its notices.</summary>
public enum eLOCAL_PUSH_MODE_TYPE
{
    HOTTIME = 10000000,
    EVENT = 20000000,
    LEARNING = 30000000,
    TRI = 40000000,
    TEAMACTIVITY = 50000000,
}
