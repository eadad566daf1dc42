using System.Numerics;

namespace Engine;

/// <summary>The common base of lines and trails: the appearance of a band.</summary>
public abstract class RibbonRenderer : Renderer
{
    const float FarAbove = 1e6f;

    static readonly Material Default = new("Plain") { Blend = Blend.Alpha, TwoSided = true };

    readonly Ribbon ribbon;

    /// <param name="initialCapacity">The initial capacity in points.</param>
    protected RibbonRenderer(int initialCapacity) => (ribbon, CastsShadow) = (new Ribbon(initialCapacity), false);

    [Optional] public Material? Material { get; set; }

    /// <summary>Whether it lies flat on the ground instead of turning towards the camera.</summary>
    public bool Flat { get; set; }

    public float StartWidth { get; set; } = 0.1f;

    public float EndWidth { get; set; } = 0.1f;

    public Color StartColor { get; set; } = Color.White;

    public Color EndColor { get; set; } = Color.White;

    /// <summary>The band's points, from the start on, and the transform that they are relative to.</summary>
    private protected abstract ReadOnlySpan<Vector3> Line { get; }

    private protected virtual Matrix4x4 ToWorld => Matrix4x4.Identity;

    internal override void Collect(View view, DrawQueue queue)
    {
        if (view.Pass != Pass.Picture || Line.Length < 2) return;
        Vector3 eye = Flat ? Vector3.UnitY * FarAbove
            : Matrix4x4.Invert(ToWorld, out Matrix4x4 toLocal) ? Vector3.Transform(view.Eye, toLocal) : view.Eye;
        ribbon.Build(Line, new Ribbon.Look(StartWidth, EndWidth, StartColor, EndColor), eye);
        Material material = Material ?? Default;
        queue.Add(new DrawItem { Mesh = ribbon.Mesh, Part = ribbon.Mesh.GetPart(0), Material = material, ToWorld = ToWorld, Alpha = 1f },
            view.Distance(Vector3.Transform(ribbon.Mesh.Bounds.Center, ToWorld)));
    }
}
