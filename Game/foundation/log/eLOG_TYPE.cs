namespace Plumefrolic;

public enum eLOG_TYPE
{
    LOG_NORMAL,
    LOG_WARNING,

    /// <summary>The game's own errors.</summary>
    LOG_ULMAR_ERROR,
    LOG_ERROR,
    LOG_ALL,
    LOG_MAX,
}
