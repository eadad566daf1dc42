namespace Plumefrolic;

/// <summary>Lets touches pass through its object and everything below it.</summary>
public sealed class RaycastTargetOffInGameObjectChildren : Component
{
    protected override void OnStarted()
    {
        foreach (Graphic graphic in Object.GetAllInChildren<Graphic>(includeHidden: true)) graphic.HitTarget = false;
    }
}
