/*
 * Shows one reason with its points: SetShotPoint switches the object on and fills both texts, and
 * PlayShotPoint is a coroutine that opens it after a delay.
 */
using System.Collections;

namespace Plumefrolic;

/// <summary>A reason for which a shot has earned bird points.</summary>
public sealed class UIShotPoint : Component
{
    public Q4Text shotPointName;
    public Lettering shotPointNumber;
    public ClipPlayer m_sShotPointAnimation;

    public bool IsActive { get => Object.Active; set => Object.Active = value; }

    public void SetShotPoint(string name, string point)
    {
        IsActive = true;
        shotPointName.text = name;
        shotPointNumber.Content = point;
    }

    public IEnumerator PlayShotPoint(float delay)
    {
        // Stopped at once, so the clip doesn't run on during the delay.
        m_sShotPointAnimation.Play("RIGHT_OPEN");
        m_sShotPointAnimation.Stop();
        yield return Wait.Seconds(delay);
        m_sShotPointAnimation.Play("RIGHT_OPEN");
    }
}
