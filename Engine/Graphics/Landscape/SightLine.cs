using System.Numerics;

namespace Engine;

/// <summary>Finds out what stands between the camera and something that must be visible.</summary>
readonly struct SightLine(Vector3 eye, Vector3 subject)
{
    /// <summary>Half of the subject's width and height in metres.</summary>
    const float Room = 0.5f;

    /// <summary>Only objects up to this height above both ends of the line can hide the subject, in metres.</summary>
    const float Headroom = 0.4f;

    static readonly Vector3 Foot = new(0f, Room - 0.05f, 0f);

    readonly Vector3 way = subject - eye;

    /// <summary>The height up to which objects are considered.</summary>
    public float Top => MathF.Max(eye.Y, subject.Y) + Headroom;

    /// <param name="top">How high it stands.</param>
    /// <param name="width">From the middle of something round to its edge.</param>
    /// <param name="isBeyond">Whether it stands behind the subject, and only its near side hides that.</param>
    public bool IsHiddenBy(Vector3 foot, float top, float width, out bool isBeyond)
    {
        isBeyond = false;
        var ahead = new Vector2(way.X, way.Z);
        float length = ahead.Length();
        if (length == 0f || width <= 0f) return false;
        ahead /= length;
        var to = new Vector2(foot.X - eye.X, foot.Z - eye.Z);
        float along = Vector2.Dot(to, ahead), aside = MathF.Abs(to.X * ahead.Y - to.Y * ahead.X);
        if (along <= -width || aside >= width + Room) return false;
        float fraction = Math.Clamp((along + (way.Y < 0f ? width : -width)) / length, 0f, 1f); // where the line is lowest above the object
        if (eye.Y + way.Y * fraction - Room > top) return false;
        isBeyond = along >= length - Room;
        return !isBeyond || aside < width && along - MathF.Sqrt(width * width - aside * aside) < length - Room;
    }

    /// <summary>
    /// How high a round object may grow without hiding the subject. The limit rises towards the sides, so that there are no abrupt changes.
    /// </summary>
    /// <param name="width">From its middle to its edge.</param>
    public float RoomBelow(Vector3 foot, float width)
    {
        const float Rise = 2f;
        Vector2 ahead = new(way.X, way.Z), to = new(foot.X - eye.X, foot.Z - eye.Z);
        float fraction = Math.Clamp(Vector2.Dot(to, ahead) / MathF.Max(ahead.LengthSquared(), 1e-4f), 0f, 1f);
        return eye.Y + way.Y * fraction - foot.Y + MathF.Max(Vector2.Distance(to, ahead * fraction) - width, 0f) * Rise;
    }

    /// <summary>Whether any of its triangles comes before the subject's middle, one of its sides or its foot.</summary>
    public bool IsHiddenBy(Mesh mesh)
    {
        float fraction = Math.Clamp(Vector3.Dot(mesh.Bounds.Center - eye, way) / way.LengthSquared(), 0f, 1f);
        if (Vector3.Distance(eye + way * fraction, mesh.Bounds.Center) > mesh.Bounds.Radius + Room) return false;
        Vector3 aside = Vector3.Normalize(new Vector3(way.Z, 0f, -way.X)) * Room;
        ReadOnlySpan<Vector3> rays = [way, way + aside, way - aside, way + aside / 2f - Foot, way - aside / 2f - Foot];
        for (int i = 0; i < mesh.IndexCount; i += 3)
        {
            Vector3 a = mesh.Vertices[mesh.Indices[i]].Position, b = mesh.Vertices[mesh.Indices[i + 1]].Position,
                c = mesh.Vertices[mesh.Indices[i + 2]].Position;
            foreach (Vector3 ray in rays)
                if (Crosses(ray, a, b, c)) return true;
        }
        return false;
    }

    /// <summary>Whether a ray hits a triangle from either side.</summary>
    bool Crosses(Vector3 ray, Vector3 a, Vector3 b, Vector3 c)
    {
        (Vector3 ab, Vector3 ac) = (b - a, c - a);
        Vector3 across = Vector3.Cross(ray, ac);
        float scale = Vector3.Dot(ab, across);
        if (MathF.Abs(scale) < 1e-9f) return false;
        Vector3 from = eye - a;
        float u = Vector3.Dot(from, across) / scale;
        if (u is < 0f or > 1f) return false;
        Vector3 turned = Vector3.Cross(from, ab);
        float v = Vector3.Dot(ray, turned) / scale;
        return v >= 0f && u + v <= 1f && Vector3.Dot(ac, turned) / scale is > 0f and < 0.95f;
    }
}
