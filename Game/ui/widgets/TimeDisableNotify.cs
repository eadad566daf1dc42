namespace Plumefrolic;

/// <summary>Hides a short notice.</summary>
public sealed class TimeDisableNotify : UI_AutoClose
{
    public TimeDisableNotify() => m_AutoCloseTime = 2.5f;
}
