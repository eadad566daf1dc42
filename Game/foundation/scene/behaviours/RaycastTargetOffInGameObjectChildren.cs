namespace Plumefrolic;

/// <summary>Lets touches pass through everything that its object shows.</summary>
public sealed class RaycastTargetOffInGameObjectChildren : Component
{
    protected override void OnStarted()
    {
        foreach (Graphic graphic in Object.GetAllBelow<Graphic>(hidden: true)) graphic.HitTarget = false;
    }
}
