namespace Plumefrolic;

/// <summary>The burst over the gauge when a good press is played out.</summary>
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

    /// <summary>What still flies when the gauge leaves must not go on when it comes back.</summary>
    protected override void OnDisabled() => ResetEffect();

    public void ResetEffect() => perfecteffectobject.Object.Active = niceeffectobject.Object.Active = false;

    /// <summary>Nothing of it belongs on a photo of the course.</summary>
    public void Enable(bool enable)
    {
        ResetEffect();
        Object.Active = enable;
    }
}
