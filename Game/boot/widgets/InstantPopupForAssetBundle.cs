using System.Collections;

namespace Plumefrolic;

/// <summary>A short message on the update screen that disappears automatically.</summary>
public sealed class InstantPopupForAssetBundle : Component
{
    public Q4Text m_text;

    /// <param name="delay">Seconds until the message disappears.</param>
    public void ShowFor([TextKey] string textKey, float delay)
    {
        StopAllRoutines();
        Object.Active = true;
        m_text.TextKey = textKey;
        StartRoutine(TimeDisable(delay));
    }

    IEnumerator TimeDisable(float delay)
    {
        yield return Wait.RealSeconds(delay);
        Object.Active = false;
    }
}
