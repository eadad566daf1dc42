namespace Plumefrolic;

/// <summary>A line that the debug console lists.</summary>
public sealed record DebugLogItem(eLOG_TYPE m_logtype, string m_strlogText);
