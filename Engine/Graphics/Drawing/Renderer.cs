namespace Engine;

/// <summary>A component that cameras draw. The layer of its object determines which cameras.</summary>
public abstract class Renderer : Component
{
    static readonly List<Renderer> EnabledRenderers = [];

    internal static List<Renderer> All => EnabledRenderers;

    public bool CastsShadow { get; set; } = true;

    public bool ReceivesShadow { get; set; } = true;

    protected override void OnEnabled() => EnabledRenderers.Add(this);

    protected override void OnDisabled() => EnabledRenderers.Remove(this);

    /// <summary>Adds everything of this that the view sees to the queue. It runs every frame, so it must not allocate.</summary>
    internal abstract void Collect(View view, DrawQueue queue);
}
