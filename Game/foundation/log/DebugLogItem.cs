namespace Plumefrolic;

/// <summary>A line in the debug console.</summary>
public sealed record DebugLogItem(eLOG_TYPE m_logtype, string m_strlogText);
