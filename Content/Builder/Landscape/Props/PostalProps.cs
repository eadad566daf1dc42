using System.Numerics;
using static Plumefrolic.Content.InteractiveProps;

namespace Plumefrolic.Content;

/// <summary>The letterbox for balls and the pipe where they come out.</summary>
static class PostalProps
{
    static readonly Color Dark = Color.Parse("3A2B3E");

    /// <summary>It opens to the front.</summary>
    public static void Letterbox(PropBuilder prop)
    {
        const float Front = LetterboxLength / 2f;
        prop.Box(0f, -0.8f, 0f, Width + 0.5f, 1.1f, LetterboxLength + 0.5f, prop.DarkStone)
            .Box(0f, 0.3f, 0f, Width, Height - 1f, LetterboxLength, PropBuilder.Coral)
            .Box(0f, Height - 0.7f, 0f, Width + 0.4f, 0.35f, LetterboxLength + 0.4f, PropBuilder.Cream)
            .Gable(0f, Height - 0.35f, 0f, Width, 0.9f, LetterboxLength, prop.DarkRoof, PropBuilder.Coral)
            .Box(0f, 1f, Front, Width - 1f, 1.7f, 0.1f, PropBuilder.Brass)
            .Box(0f, 1.15f, Front + 0.04f, Width - 1.3f, 1.4f, 0.1f, Dark)
            .Box(0f, 2.95f, Front + 0.03f, 2.4f, 0.4f, 0.1f, PropBuilder.Cream);
        prop.Cloth(new Vector3(-Width / 2f + 0.6f, 2.6f, Front + 0.1f), new Vector3(Width / 2f - 0.6f, 2.6f, Front + 0.1f),
            new Vector3(Width / 2f - 0.6f, 2.25f, Front + 0.85f), new Vector3(-Width / 2f + 0.6f, 2.25f, Front + 0.85f), PropBuilder.Brass);
    }

    public static void Pipe(PropBuilder prop)
    {
        Vector3 foot = new(0f, -0.8f, -0.9f), bend = new(0f, 0.9f, -0.5f), mouth = new(0f, PipeMouthHeight - 0.7f, PipeMouthOffset - 0.7f);
        Vector3 forward = Vector3.Normalize(mouth - bend);
        prop.Mesh.Rod(foot, bend, 0.75f, 0.72f, PropBuilder.Coral, 14);
        prop.Mesh.Rod(bend, mouth, 0.72f, 0.72f, PropBuilder.Coral, 14);
        prop.Mesh.Rod(mouth, mouth + forward * 0.35f, 0.8f, 1.1f, PropBuilder.Brass, 14);
        prop.Mesh.Ball(mouth + forward * 0.05f, 0.78f, Dark);
        prop.Mesh.Ball(bend, 0.74f, PropBuilder.Coral);
        prop.Round(0f, -0.8f, -0.9f, 1.25f, 1.15f, 1.1f, prop.DarkStone, 12);
    }
}
