using System.Numerics;

namespace Engine;

/// <summary>A view of the world: its position, projection and layers. Cameras, the sun's shadow map and mirrors each have one.</summary>
sealed class View
{
    static int stamps;

    Vector3 shadowArea;
    /// <summary>Half the view's width and height grow by this much with each metre ahead.</summary>
    Vector2 slope;
    /// <summary>Half the view's width and height at the eye: 0 with perspective.</summary>
    Vector2 halfSize;
    float far;
    /// <summary>The view that will show the shadows, if this one is the sun's.</summary>
    View? mainView;

    public Pass Pass { get; private set; }

    public Vector3 Eye { get; private set; }

    public Vector3 Forward { get; private set; }

    public Vector3 Right { get; private set; }

    public Vector3 Up { get; private set; }

    /// <summary>The transform from the world to picture coordinates from -1 to 1.</summary>
    public Matrix4x4 ToPicture { get; private set; }

    /// <summary>Pixels from the upper to the lower edge.</summary>
    public int PictureHeight { get; private set; } = 640;

    /// <summary>The picture's width by its height.</summary>
    public float Aspect { get; private set; } = 1f;

    public int Mask { get; private set; }

    public bool ShowsSky { get; private set; }

    /// <summary>Whether coarse meshes are used at any distance.</summary>
    public bool IsCoarse { get; private set; }

    /// <summary>The direction of the light, if it differs from the scene's.</summary>
    public Vector3? LightDirection { get; private set; }

    /// <summary>Whether the winding order of triangles is reversed on the card. In a mirror it is reversed twice.</summary>
    public bool IsWindingReversed { get; private set; }

    /// <summary>Identifies the view, so that programs know whether they already hold its values.</summary>
    public int Stamp { get; private set; }

    public void LookThrough(Camera camera, int pictureHeight)
    {
        (PictureHeight, Aspect) = (pictureHeight, camera.Aspect);
        Transform transform = camera.Transform;
        (Pass, Eye, Forward, Right, Up) = (Pass.Picture, transform.Position, transform.Forward, transform.Right, transform.Up);
        float height = camera.Orthographic ? 0f : MathF.Tan(camera.FieldOfView * MathF.PI / 360f);
        slope = new Vector2(height * camera.Aspect, height);
        halfSize = camera.Orthographic ? new Vector2(camera.OrthographicSize * camera.Aspect, camera.OrthographicSize) : Vector2.Zero;
        (far, shadowArea) = (camera.Far, camera.ShadowArea);
        (ShowsSky, LightDirection, IsCoarse) = (camera.Clear == CameraClear.Sky, camera.LightDirection, camera.IsCoarse);
        Finish(camera.ViewMatrix * camera.ProjectionMatrix, camera.CullingMask);
    }

    /// <summary>Looks along the sunlight at everything near a point that may cast a shadow into another view.</summary>
    public void LookFromSun(View mainView, Vector3 toSun, Vector3 center, float halfWidth, int texels, int mask)
    {
        const float Height = 150f;
        this.mainView = mainView;
        Quaternion rotation = Turn.Look(-toSun);
        (Pass, Eye, Forward) = (Pass.Shadow, center + toSun * Height, -toSun);
        (Right, Up) = (Vector3.Transform(Vector3.UnitX, rotation), Vector3.Transform(Vector3.UnitY, rotation));
        (slope, halfSize, far) = (Vector2.Zero, new Vector2(halfWidth), 2f * Height);
        Matrix4x4 view = Projection.View(Eye, rotation);
        // In steps of whole texels, or shadows would swim when the camera moves.
        float texel = 2f * halfWidth / texels;
        view.M41 = MathF.Round(view.M41 / texel) * texel;
        view.M42 = MathF.Round(view.M42 / texel) * texel;
        Finish(view * Projection.Orthographic(halfWidth, halfWidth, 1f, far), mask);
    }

    /// <summary>Looks at the world mirrored at the water's surface at height 0.</summary>
    public void LookInMirror(Camera camera, int mask)
    {
        LookThrough(camera, PictureHeight);
        Pass = Pass.Mirror;
        Vector3 mirrored = new(1f, -1f, 1f);
        (Eye, Forward, Right, Up) = (Eye * mirrored, Forward * mirrored, Right * mirrored, Up * mirrored);
        Finish(Matrix4x4.CreateScale(mirrored) * camera.ViewMatrix * camera.ProjectionMatrix, mask);
    }

    /// <summary>Flips the picture, because textures store their rows from the top and the graphics card draws from the bottom.</summary>
    void Finish(in Matrix4x4 toPicture, int mask)
    {
        (ToPicture, Mask, Stamp) = (toPicture * Matrix4x4.CreateScale(1f, -1f, 1f), mask, ++stamps);
        IsWindingReversed = Pass != Pass.Mirror;
    }

    public float Distance(Vector3 point) => Vector3.Dot(point - Eye, Forward);

    /// <summary>How many pixels of the picture the sphere's radius takes.</summary>
    public float GetPixelRadius(in Sphere sphere) =>
        sphere.Radius * PictureHeight / 2f / MathF.Max(halfSize.Y + Distance(sphere.Center) * slope.Y, 0.001f);

    /// <summary>Whether the shadow map covers the sphere.</summary>
    public bool HasShadowsAt(in Sphere sphere) =>
        Vector2.Distance(new Vector2(sphere.Center.X, sphere.Center.Z), new Vector2(shadowArea.X, shadowArea.Y)) < shadowArea.Z * 0.95f
            + sphere.Radius;

    public bool Sees(in Sphere sphere)
    {
        Vector3 offset = sphere.Center - Eye;
        float forwardDistance = Vector3.Dot(offset, Forward);
        if (forwardDistance < -sphere.Radius || forwardDistance > far + sphere.Radius) return false;
        return IsInside(MathF.Abs(Vector3.Dot(offset, Right)), forwardDistance, slope.X, halfSize.X, sphere.Radius)
            && IsInside(MathF.Abs(Vector3.Dot(offset, Up)), forwardDistance, slope.Y, halfSize.Y, sphere.Radius)
            && (mainView is null || mainView.SeesShadow(sphere, Forward));
    }

    /// <summary>Whether a sphere or its shadow may be visible. Shadows fall no deeper than the water at height 0.</summary>
    bool SeesShadow(in Sphere sphere, Vector3 light)
    {
        Vector3 start = sphere.Center - Eye;
        Vector3 end = start + light * ((MathF.Max(sphere.Center.Y, 0f) + sphere.Radius) / MathF.Max(-light.Y, 0.1f));
        (float first, float last) = (Vector3.Dot(start, Forward), Vector3.Dot(end, Forward));
        return MathF.Max(first, last) > -sphere.Radius
            && Crosses(Vector3.Dot(start, Right), first, Vector3.Dot(end, Right), last, slope.X, halfSize.X, sphere.Radius)
            && Crosses(Vector3.Dot(start, Up), first, Vector3.Dot(end, Up), last, slope.Y, halfSize.Y, sphere.Radius);
    }

    /// <summary>Whether a line may pass between two opposite sides of the view.</summary>
    static bool Crosses(float sideStart, float forwardStart, float sideEnd, float forwardEnd, float slope, float halfSize, float radius) =>
        (IsInside(sideStart, forwardStart, slope, halfSize, radius) || IsInside(sideEnd, forwardEnd, slope, halfSize, radius))
        && (IsInside(-sideStart, forwardStart, slope, halfSize, radius) || IsInside(-sideEnd, forwardEnd, slope, halfSize, radius));

    static bool IsInside(float side, float forwardDistance, float slope, float halfSize, float radius) =>
        side - halfSize - forwardDistance * slope < radius * MathF.Sqrt(1f + slope * slope);
}
