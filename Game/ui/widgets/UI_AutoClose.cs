using System.Collections;

namespace Plumefrolic;

/// <summary>Hides its object a while after it was shown.</summary>
public class UI_AutoClose : Component
{
    public float m_AutoCloseTime = 3f;

    protected override void OnEnabled() => StartRoutine(CloseLater());

    IEnumerator CloseLater()
    {
        yield return Wait.Seconds(m_AutoCloseTime);
        Object.Active = false;
    }
}
