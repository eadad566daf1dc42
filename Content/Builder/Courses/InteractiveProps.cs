using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>
/// Objects that act on every ball: a letterbox sends it through the ground to the same hole's pipe, a trampoline throws it back up. The
/// game recognises them by the names in <see cref="HoleScene"/>.
/// </summary>
static class InteractiveProps
{
    public const string Letterbox = "letterbox", Pipe = "postpipe", Trampoline = "trampoline";

    /// <summary>The letterbox's size, in metres.</summary>
    public const float Width = 4.4f, Height = 4.2f, LetterboxLength = 2.2f;

    /// <summary>Where a ball leaves the pipe, which leans to its front.</summary>
    public const float PipeMouthHeight = 2.7f, PipeMouthOffset = 1.5f;

    public const float TrampolineRadius = 4f, TrampolineHeight = 1.1f;

    public static IEnumerable<HoleScene.Marker> CreateMarkers(HoleGround ground)
    {
        foreach (HoleFile.Prop prop in ground.File.Props)
        {
            if (prop is not { At: { } position, Is: Letterbox or Pipe }) continue;
            (float heading, float size) = ((float)prop.Turn, (float)prop.Size);
            Vector3 offset = prop.Is == Letterbox ? new(0f, Height / 2f, 0f) : new(0f, PipeMouthHeight, PipeMouthOffset);
            yield return new HoleScene.Marker(prop.Is == Letterbox ? HoleScene.PortalIn : HoleScene.PortalOut,
                ground.BasePoint(position) + Vector3.Transform(offset * size, Turn.FromEuler(0f, heading, 0f)), heading);
        }
    }

    public static IEnumerable<HoleScene.Collider> CreateColliders(HoleGround ground)
    {
        foreach (HoleFile.Prop prop in ground.File.Props)
        {
            if (prop is not { At: { } position, Is: Letterbox or Trampoline }) continue;
            (Vector3 basePoint, float size) = (ground.BasePoint(position), (float)prop.Size);
            var mesh = new ColliderMesh();
            if (prop.Is == Letterbox)
                mesh.Box(basePoint - 0.3f * Vector3.UnitY, Width * size, LetterboxLength * size, Height * size, (float)prop.Turn);
            else mesh.Rings(basePoint, 12, (-1f, TrampolineRadius * size), (TrampolineHeight * size, TrampolineRadius * size),
                (TrampolineHeight * size, 0f));
            yield return mesh.ToCollider((prop.Is == Letterbox ? HoleScene.PortalIn : HoleScene.Bouncer) + "_" + prop.Is, "Object");
        }
    }
}
