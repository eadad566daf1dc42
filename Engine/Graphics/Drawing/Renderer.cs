namespace Engine;

/// <summary>Something that cameras see. Its object's layer decides which of them.</summary>
public abstract class Renderer : Component
{
    static readonly List<Renderer> Present = [];

    internal static List<Renderer> All => Present;

    public bool CastsShadow { get; set; } = true;

    public bool ReceivesShadow { get; set; } = true;

    protected override void OnEnabled() => Present.Add(this);

    protected override void OnDisabled() => Present.Remove(this);

    /// <summary>Adds what the view can see of this to the queue. Called without a pause between the frames: it must not allocate.</summary>
    internal abstract void Collect(View view, DrawQueue queue);
}
