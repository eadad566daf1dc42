namespace Plumefrolic;

/// <summary>The kinds of server that the delivery network announces by these names.</summary>
public enum WEB_SERVER_TYPE
{
    NONE,
    QA,
    ULMAR,
    CBT,
    CUSTOM,
    ALPHA,
    LIVE_QA,
    SERVICE,
    PERSONAL,
}
