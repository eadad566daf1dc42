using System.Numerics;

namespace Engine;

/// <summary>What lines and trails have in common: the look of a band.</summary>
public abstract class RibbonRenderer : Renderer
{
    const float FarAbove = 1e6f;

    static readonly Material Default = new("Plain") { Blend = Blend.Alpha, TwoSided = true };

    readonly Ribbon ribbon;

    /// <param name="room">As many points come at once or little by little.</param>
    protected RibbonRenderer(int room) => (ribbon, CastsShadow) = (new Ribbon(room), false);

    [Optional] public Material? Material { get; set; }

    /// <summary>Lies on the ground, instead of turning its broad side to the eye.</summary>
    public bool Flat { get; set; }

    public float StartWidth { get; set; } = 0.1f;

    public float EndWidth { get; set; } = 0.1f;

    public Color StartColor { get; set; } = Color.White;

    public Color EndColor { get; set; } = Color.White;

    /// <summary>The band's points, the start first, and where they are measured from.</summary>
    private protected abstract ReadOnlySpan<Vector3> Line { get; }

    private protected virtual Matrix4x4 ToWorld => Matrix4x4.Identity;

    internal override void Collect(View view, DrawQueue queue)
    {
        if (view.Pass != Pass.Picture || Line.Length < 2) return;
        Vector3 eye = Flat ? Vector3.UnitY * FarAbove
            : Matrix4x4.Invert(ToWorld, out Matrix4x4 toLocal) ? Vector3.Transform(view.Eye, toLocal) : view.Eye;
        ribbon.Build(Line, new Ribbon.Look(StartWidth, EndWidth, StartColor, EndColor), eye);
        Material material = Material ?? Default;
        queue.Add(new DrawItem { Mesh = ribbon.Mesh, Part = ribbon.Mesh.PartFor(0), Material = material, ToWorld = ToWorld, Alpha = 1f },
            view.Distance(Vector3.Transform(ribbon.Mesh.Bounds.Center, ToWorld)));
    }
}
