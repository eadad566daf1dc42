using System.Numerics;

namespace Engine;

/// <summary>Finds out what stands between the camera and something that must be visible.</summary>
readonly struct SightLine(Vector3 eye, Vector3 subject)
{
    /// <summary>Half of the subject's width and height in metres.</summary>
    const float SubjectRadius = 0.5f;

    /// <summary>Only objects up to this height above both ends of the line can hide the subject, in metres.</summary>
    const float Headroom = 0.4f;

    static readonly Vector3 Foot = new(0f, SubjectRadius - 0.05f, 0f);

    readonly Vector3 toSubject = subject - eye;

    /// <summary>The height up to which objects are considered.</summary>
    public float Top => MathF.Max(eye.Y, subject.Y) + Headroom;

    /// <param name="top">How high it stands.</param>
    /// <param name="radius">From the middle of something round to its edge.</param>
    /// <param name="isBeyond">Whether it stands behind the subject, and only its near side hides that.</param>
    public bool IsHiddenBy(Vector3 foot, float top, float radius, out bool isBeyond)
    {
        isBeyond = false;
        var forward = new Vector2(toSubject.X, toSubject.Z);
        float length = forward.Length();
        if (length == 0f || radius <= 0f) return false;
        forward /= length;
        var toFoot = new Vector2(foot.X - eye.X, foot.Z - eye.Z);
        float along = Vector2.Dot(toFoot, forward), sideways = MathF.Abs(toFoot.X * forward.Y - toFoot.Y * forward.X);
        if (along <= -radius || sideways >= radius + SubjectRadius) return false;
        // where the line is lowest above the object
        float fraction = Math.Clamp((along + (toSubject.Y < 0f ? radius : -radius)) / length, 0f, 1f);
        if (eye.Y + toSubject.Y * fraction - SubjectRadius > top) return false;
        isBeyond = along >= length - SubjectRadius;
        return !isBeyond || sideways < radius && along - MathF.Sqrt(radius * radius - sideways * sideways) < length - SubjectRadius;
    }

    /// <summary>
    /// How high a round object may grow without hiding the subject. The limit rises towards the sides, so that there are no abrupt changes.
    /// </summary>
    /// <param name="radius">From its middle to its edge.</param>
    public float GetMaxHeight(Vector3 foot, float radius)
    {
        const float RisePerMetre = 2f;
        Vector2 forward = new(toSubject.X, toSubject.Z), toFoot = new(foot.X - eye.X, foot.Z - eye.Z);
        float fraction = Math.Clamp(Vector2.Dot(toFoot, forward) / MathF.Max(forward.LengthSquared(), 1e-4f), 0f, 1f);
        return eye.Y + toSubject.Y * fraction - foot.Y
            + MathF.Max(Vector2.Distance(toFoot, forward * fraction) - radius, 0f) * RisePerMetre;
    }

    /// <summary>Whether any of its triangles comes before the subject's middle, one of its sides or its foot.</summary>
    public bool IsHiddenBy(Mesh mesh)
    {
        float fraction = Math.Clamp(Vector3.Dot(mesh.Bounds.Center - eye, toSubject) / toSubject.LengthSquared(), 0f, 1f);
        if (Vector3.Distance(eye + toSubject * fraction, mesh.Bounds.Center) > mesh.Bounds.Radius + SubjectRadius) return false;
        Vector3 sideways = Vector3.Normalize(new Vector3(toSubject.Z, 0f, -toSubject.X)) * SubjectRadius;
        ReadOnlySpan<Vector3> rays = [toSubject, toSubject + sideways, toSubject - sideways, toSubject + sideways / 2f - Foot,
            toSubject - sideways / 2f - Foot];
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
