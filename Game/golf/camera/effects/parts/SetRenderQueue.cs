namespace Plumefrolic;

/// <summary>Draws its object earlier or later than its material does by default; see <see cref="Material.Order"/>.</summary>
public sealed class SetRenderQueue : Component
{
    public int renderQueue = 3000;

    protected override void OnStarted()
    {
        if (Object.Get<MeshRenderer>() is { } renderer)
        {
            foreach (Material material in renderer.GetOwnMaterials()) material.Order = renderQueue;
        }
        else if (Object.Get<ParticleSystem>() is { Material: { } shared } particles)
        {
            particles.Material = shared.Copy();
            particles.Material.Order = renderQueue;
        }
    }
}
