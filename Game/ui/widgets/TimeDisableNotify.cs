namespace Plumefrolic;

/// <summary>Hides a short notice after a while.</summary>
public sealed class TimeDisableNotify : UI_AutoClose
{
    public TimeDisableNotify() => m_AutoCloseTime = 2.5f;
}
