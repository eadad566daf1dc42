namespace Plumefrolic;

/// <summary>What a notice is about. The numbers of its notices begin here.</summary>
public enum eLOCAL_PUSH_MODE_TYPE
{
    HOTTIME = 10000000,
    EVENT = 20000000,
    LEARNING = 30000000,
    TRI = 40000000,
    TEAMACTIVITY = 50000000,
}
