namespace Q4;

/// <summary>The season before the last, the last and this one.</summary>
public enum eMATCH_RECORD_SEAOSN
{
    OLD,
    PRE,
    CUR,
}
