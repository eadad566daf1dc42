namespace Plumefrolic;

/// <summary>The effect above the gauge after a good press.</summary>
public sealed class UIGaugeEffect : SingletonMono<UIGaugeEffect>
{
    public UIParticles perfecteffectobject;
    public UIParticles niceeffectobject;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
    }

    public void Show(eIMPACT_ZONE impactzone)
    {
        SceneObject burst = (impactzone == eIMPACT_ZONE.PERFECT ? perfecteffectobject : niceeffectobject).Object;
        burst.Active = false;
        burst.Active = true;
    }

    /// <summary>Stops the effect, which would otherwise continue when the gauge returns.</summary>
    protected override void OnDisabled() => ResetEffect();

    public void ResetEffect() => perfecteffectobject.Object.Active = niceeffectobject.Object.Active = false;

    /// <summary>Hides the effect in photos of the course.</summary>
    public void Enable(bool enable)
    {
        ResetEffect();
        Object.Active = enable;
    }
}
