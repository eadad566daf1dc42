using System.Numerics;

namespace Engine;

/// <summary>One look at the world: from where, how, and which layers. Cameras, the sun's shadow picture and mirrors each make one.</summary>
sealed class View
{
    Vector3 right;
    Vector3 up;
    Vector2 slope;
    Vector2 edge;
    float far;
    static int stamps;

    public Vector3 Eye { get; private set; }

    public Vector3 Forward { get; private set; }

    public Matrix4x4 ToPicture { get; private set; }

    public int Mask { get; private set; }

    /// <summary>Pictures in textures stand on their heads, as the card counts rows from below and files from the top.</summary>
    public bool Flipped { get; private set; }

    /// <summary>Tells programs whether they hold the values of this view already.</summary>
    public int Stamp { get; private set; }

    public void Look(Camera camera, bool flipped)
    {
        Transform place = camera.Transform;
        (Eye, Forward, right, up) = (place.Position, place.Forward, place.Right, place.Up);
        Matrix4x4 projection = camera.ProjectionMatrix;
        float height = camera.Orthographic ? 0f : MathF.Tan(camera.FieldOfView * MathF.PI / 360f);
        slope = new Vector2(height * camera.Aspect, height);
        edge = camera.Orthographic ? new Vector2(camera.OrthographicSize * camera.Aspect, camera.OrthographicSize) : Vector2.Zero;
        far = camera.Far;
        if (flipped) projection *= Matrix4x4.CreateScale(1f, -1f, 1f);
        (ToPicture, Flipped, Mask, Stamp) = (camera.ViewMatrix * projection, flipped, camera.CullingMask, ++stamps);
    }

    public float Distance(Vector3 point) => Vector3.Dot(point - Eye, Forward);

    public bool Sees(in Sphere ball)
    {
        Vector3 way = ball.Center - Eye;
        float ahead = Vector3.Dot(way, Forward);
        if (ahead < -ball.Radius || ahead > far + ball.Radius) return false;
        return Inside(MathF.Abs(Vector3.Dot(way, right)), ahead, slope.X, edge.X, ball.Radius)
            && Inside(MathF.Abs(Vector3.Dot(way, up)), ahead, slope.Y, edge.Y, ball.Radius);
    }

    static bool Inside(float aside, float ahead, float slope, float edge, float radius) =>
        aside - edge - ahead * slope < radius * MathF.Sqrt(1f + slope * slope);
}
