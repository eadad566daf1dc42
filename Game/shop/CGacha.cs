namespace Plumefrolic;

/// <summary>The prize boxes of the shops.</summary>
public sealed class CGacha : Singleton<CGacha>
{
    /// <summary>Which stamps the open shop counts.</summary>
    public eGACHA_POINT_TYPE m_GachaType;
}
