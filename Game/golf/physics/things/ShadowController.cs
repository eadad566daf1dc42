namespace Plumefrolic;

/// <summary>Sets whether an object on a course casts and receives shadows.</summary>
public sealed class ShadowController : Component
{
    /// <summary>Whether this also applies to all child objects.</summary>
    public bool hierarchyAllApply = true;

    public bool isShadowCast;
    public bool isShadowReceive;

    protected override void OnStarted()
    {
        foreach (MeshRenderer renderer in hierarchyAllApply
            ? Object.GetAllInChildren<MeshRenderer>(includeHidden: true) : Object.Get<MeshRenderer>() is { } ownRenderer ? [ownRenderer]
                : [])
            (renderer.CastsShadow, renderer.ReceivesShadow) = (isShadowCast, isShadowReceive);
    }
}
