namespace Plumefrolic;

/// <summary>Whether what stands on a course casts shadows, and takes those of others.</summary>
public sealed class ShadowController : Component
{
    /// <summary>Everything below is meant, too.</summary>
    public bool hierarchyAllApply = true;

    public bool isShadowCast;
    public bool isShadowReceive;

    protected override void OnStarted()
    {
        foreach (MeshRenderer renderer in hierarchyAllApply
            ? Object.GetAllBelow<MeshRenderer>(hidden: true) : Object.Get<MeshRenderer>() is { } own ? [own] : [])
            (renderer.CastsShadow, renderer.ReceivesShadow) = (isShadowCast, isShadowReceive);
    }
}
