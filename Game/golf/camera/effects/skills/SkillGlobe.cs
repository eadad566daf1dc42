using System.Numerics;

namespace Plumefrolic;

/// <summary>A soft, transparent object that wobbles: a bubble or, if flatter, a jelly.</summary>
sealed class SkillGlobe
{
    readonly SceneObject globe;

    public SkillGlobe(Transform parent, string name, Color color)
    {
        globe = new SceneObject(name) { Active = false };
        globe.Transform.SetParent(parent, keepWorld: false);
        var builder = new MeshBuilder();
        builder.Ball(Vector3.Zero, 1f, color.WithAlpha(0.3f), 28)
            .Ball(new Vector3(-0.42f, 0.5f, -0.42f), 0.16f, Color.White.WithAlpha(0.8f), 10);
        MeshRenderer renderer = globe.Add<MeshRenderer>();
        (renderer.Mesh, renderer.CastsShadow) = (builder.Build(name), false);
        renderer.Materials = [new Material("Plain") { Blend = Blend.Alpha }];
    }

    /// <param name="heightRatio">The height in relation to the width.</param>
    public void Show(bool isVisible, Vector3 point, float radius, float heightRatio)
    {
        if (globe.Active != isVisible) globe.Active = isVisible;
        if (!isVisible) return;
        float wobble = 0.03f * MathF.Sin(Clock.Time * 5f);
        globe.Transform.Position = point;
        globe.Transform.LocalScale = new Vector3(radius * (1f + wobble), radius * heightRatio * (1f - wobble), radius * (1f + wobble));
    }
}
