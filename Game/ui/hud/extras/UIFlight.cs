using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Carries a picture from where something came from to where it belongs on the screen: a skill that was found, an item that works on the wind,
/// a wish that the caddie has told.
/// </summary>
public sealed class UIFlight : UIGameBase
{
    const float Seconds = 0.9f;
    const float Hang = 60f;

    /// <summary>What flies is a copy of it.</summary>
    public Image m_Picture;

    /// <summary>Where things appear that come from the course.</summary>
    public UIRect m_Found;

    /// <summary>What flies comes and goes by itself.</summary>
    public override bool IsActive
    {
        get => true;
        set { }
    }

    /// <param name="from">Null for what comes from the course.</param>
    /// <param name="landed">Runs in any case, even if the screen changes meanwhile.</param>
    public void Carry(Sprite? picture, UIRect? from, UIRect to, string sound, Action landed)
    {
        Image flying = m_Picture.Object.Copy(Transform).Get<Image>()!;
        flying.Sprite = picture;
        flying.Object.Active = true;
        StartRoutine(Fly(flying.Rect, UIMoneySkillEffect.PlaceOf(from ?? m_Found, Rect), to, sound, landed));
    }

    IEnumerator Fly(UIRect flying, Vector2 from, UIRect to, string sound, Action landed)
    {
        for (float time = 0f; time < Seconds; time += Clock.Delta)
        {
            flying.AnchoredPosition = UIMoneySkillEffect.PlaceAt(time / Seconds, from, from + new Vector2(0f, Hang), UIMoneySkillEffect.PlaceOf(to, Rect));
            yield return null;
        }
        flying.Object.Destroy();
        SoundManager.Instance?.PlayGameSE(sound, 1f);
        landed();
    }
}
