namespace Plumefrolic;

/// <summary>Restarts the particles below its object.</summary>
public sealed class UIPlayParticle : Component
{
    List<UIParticles> uiParticleRenderers = [];

    protected override void OnStarted()
    {
        uiParticleRenderers = Object.GetAllInChildren<UIParticles>(includeHidden: true);
        foreach (UIParticles particles in uiParticleRenderers) particles.Object.Active = false;
    }

    public void OnPlayParticle()
    {
        foreach (UIParticles particles in uiParticleRenderers)
        {
            particles.Object.Active = true;
            particles.Play();
        }
    }
}
