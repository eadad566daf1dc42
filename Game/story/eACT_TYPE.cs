namespace Plumefrolic;

/// <summary>The kind of an act.</summary>
public enum eACT_TYPE
{
    COMMON,
    TRAINING,
    TUTORIAL,
    MATCH,
}
