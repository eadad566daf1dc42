using System.Numerics;

namespace Engine;

/// <summary>
/// Draws the world from its object's position. Cameras draw in the order of their depth, each the layers in its mask, to the screen or into
/// a texture. Screen points are in pixels from the top left corner, with z as the distance ahead in metres.
/// </summary>
public sealed class Camera : Component
{
    static readonly List<Camera> EnabledCameras = [];

    /// <summary>All active cameras in the order of their depth, lowest first.</summary>
    public static IReadOnlyList<Camera> All => EnabledCameras;

    int depth;

    /// <summary>The state at the last coarse picture.</summary>
    (Vector2 Size, int Window, int Frame) lastPicture;

    public int Depth
    {
        get => depth;
        set
        {
            if (depth == value) return;
            depth = value;
            if (!EnabledCameras.Remove(this)) return;
            InsertByDepth();
        }
    }

    /// <summary>The layers that it draws, a bit each.</summary>
    public int CullingMask { get; set; } = Layers.Everything;

    /// <summary>The part of the picture that it fills, as fractions from the bottom left.</summary>
    public Area Viewport { get; set; } = new(0f, 0f, 1f, 1f);

    public CameraClear Clear { get; set; } = CameraClear.Sky;

    public Color Background { get; set; } = new(0.52f, 0.8f, 0.92f);

    /// <summary>The vertical angle of view, in degrees.</summary>
    public float FieldOfView { get; set; } = 45f;

    /// <summary>Without perspective; <see cref="OrthographicSize"/> then is half the height of the view in metres.</summary>
    public bool Orthographic { get; set; }

    public float OrthographicSize { get; set; } = 5f;

    public float Near { get; set; } = 0.1f;

    public float Far { get; set; } = 4000f;

    /// <summary>The distance at which the picture is sharp, in metres; 0 if everything is sharp.</summary>
    public float FocusDistance { get; set; }

    /// <summary>Whether objects near the camera cast sharp shadows.</summary>
    public bool Shadows { get; set; } = true;

    /// <summary>
    /// The direction of the light in this picture, if it differs from the scene's. Portraits use it to avoid light from behind.
    /// </summary>
    public Vector3? LightDirection { get; set; }

    /// <summary>
    /// The settings of the last shadow map: its width in texels, its reach in metres, and the offset of surfaces towards the light.
    /// </summary>
    public (int Texels, float Reach, float Bias) ShadowDetail { get; internal set; }

    /// <summary>The area with sharp shadows in this picture: centre (x and z) and reach.</summary>
    internal Vector3 ShadowArea { get; set; }

    /// <summary>Draws into a texture instead of onto the screen.</summary>
    [Optional]
    public RenderTexture? Target { get; set; }

    /// <summary>
    /// Whether it draws something small for a texture that is shown at half its size. On a slow machine, it then uses coarse meshes without
    /// edge smoothing, and draws only every second frame.
    /// </summary>
    public bool IsSmall { get; set; }

    internal bool IsCoarse => IsSmall && RenderScale.OfScreen.IsReduced;

    /// <summary>Whether the last coarse picture is shown again. After a start or a change of size, it is always drawn.</summary>
    internal bool TryReusePicture()
    {
        if (!IsCoarse) return false;
        var current = (Size: PictureSize, Window: Gpu.Generation, Clock.Frame);
        if (lastPicture == current with { Frame = current.Frame - 1 }) return true;
        lastPicture = current;
        return false;
    }

    protected override void OnEnabled()
    {
        lastPicture = default;
        InsertByDepth();
    }

    protected override void OnDisabled() => EnabledCameras.Remove(this);

    void InsertByDepth()
    {
        int index = EnabledCameras.FindIndex(other => other.depth > depth);
        EnabledCameras.Insert(index < 0 ? EnabledCameras.Count : index, this);
    }

    Vector2 PictureSize => Target?.Size ?? Screen.Size;

    /// <summary>Width by height of what it draws.</summary>
    public float Aspect => PictureSize.X * Viewport.Width / (PictureSize.Y * Viewport.Height);

    public Matrix4x4 ViewMatrix => Projection.View(Transform.Position, Transform.Rotation);

    public Matrix4x4 ProjectionMatrix =>
        Orthographic
            ? Projection.Orthographic(OrthographicSize * Aspect, OrthographicSize, Near, Far)
            : Projection.Perspective(FieldOfView, Aspect, Near, Far);

    public Vector3 WorldToScreen(Vector3 world)
    {
        Vector4 clip = Vector4.Transform(new Vector4(world, 1f), ViewMatrix * ProjectionMatrix);
        float forwardDistance = Vector3.Dot(world - Transform.Position, Transform.Forward);
        float scale = clip.W == 0f ? 0f : 1f / clip.W;
        return new Vector3(ClipToScreen(clip.X * scale, clip.Y * scale), forwardDistance);
    }

    Vector2 ClipToScreen(float x, float y) => PictureSize * new Vector2(
        Viewport.X + Viewport.Width * (x + 1f) / 2f,
        1f - Viewport.Y - Viewport.Height * (y + 1f) / 2f);

    /// <summary>The same point as fractions of the view from the bottom left.</summary>
    public Vector3 WorldToViewport(Vector3 world)
    {
        Vector3 point = WorldToScreen(world);
        Vector2 fraction = ScreenToViewport(new Vector2(point.X, point.Y));
        return new Vector3(fraction, point.Z);
    }

    Vector2 ScreenToViewport(Vector2 screen) => new(
        (screen.X / PictureSize.X - Viewport.X) / Viewport.Width,
        (1f - screen.Y / PictureSize.Y - Viewport.Y) / Viewport.Height);

    /// <summary>The line of sight through a point of the screen.</summary>
    public Ray GetRay(Vector2 screen) => GetRayThrough(ScreenToViewport(screen));

    /// <summary>The ray through a point of the view, given as fractions from the bottom left.</summary>
    public Ray GetRayThrough(Vector2 fraction)
    {
        Vector2 side = fraction * 2f - Vector2.One;
        float height = Orthographic ? OrthographicSize : MathF.Tan(FieldOfView * MathF.PI / 360f);
        Vector3 across = Transform.Right * (side.X * height * Aspect) + Transform.Up * (side.Y * height);
        return Orthographic
            ? new Ray(Transform.Position + across, Transform.Forward)
            : new Ray(Transform.Position, Vector3.Normalize(Transform.Forward + across));
    }

    /// <summary>The point in the world at a screen position, with z as the distance ahead.</summary>
    public Vector3 ScreenToWorld(Vector3 screen)
    {
        Ray ray = GetRay(new Vector2(screen.X, screen.Y));
        return ray.At(screen.Z / Vector3.Dot(ray.Direction, Transform.Forward));
    }
}
