using System.Numerics;

namespace Engine;

/// <summary>The squares of a particle system, turned towards the current camera.</summary>
sealed class ParticleMesh
{
    static readonly Vector2[] Corners = [new(-1f, 1f), new(1f, 1f), new(1f, -1f), new(-1f, -1f)];

    Vertex[] vertices = [];

    public Mesh Mesh { get; } = new("Particles");

    public void Build(ParticleSystem system, View view)
    {
        (Vector3 right, Vector3 up, Vector3 normal) = (view.Right, view.Up, -view.Forward);
        Vector3 eye = view.Eye;
        if (system.Local)
        {
            eye = system.Transform.ToLocalPoint(eye);
            (right, up) = (system.Transform.ToLocalDirection(right), system.Transform.ToLocalDirection(up));
            normal = Vector3.Cross(up, right);
        }
        int next = 0;
        foreach (ref readonly Particle particle in system.Alive)
        {
            float age = particle.Age;
            float half = particle.StartSize / 2f * (system.SizeOverLife?.At(age) ?? 1f);
            float alpha = particle.StartColor.A * (system.AlphaOverLife?.At(age) ?? 1f);
            if (system.FadesNearer > 0f)
                alpha *= Math.Clamp(2f * Vector3.Distance(particle.Position, eye) / system.FadesNearer - 1f, 0f, 1f);
            Rgba color = particle.StartColor.WithAlpha(alpha);
            (float sin, float cos) = MathF.SinCos(particle.Rotation * MathF.PI / 180f);
            Vector3 across = (right * cos + up * sin) * half;
            Vector3 along = (up * cos - right * sin) * half;
            if (system.VelocityScale > 0f) Stretch(particle, system.VelocityScale, eye, half, ref across, ref along);
            foreach (Vector2 corner in Corners)
                vertices[next++] = new Vertex(particle.Position + across * corner.X + along * corner.Y, normal,
                    (corner * new Vector2(1f, -1f) + Vector2.One) / 2f, color);
        }
        Mesh.MarkChanged(next, next / 4 * 6);
    }

    /// <summary>Stretches the square along the particle's movement, with its broad side towards the camera.</summary>
    static void Stretch(in Particle particle, float seconds, Vector3 eye, float half, ref Vector3 across, ref Vector3 along)
    {
        float speed = particle.Velocity.Length();
        if (speed < 1e-4f) return;
        Vector3 direction = particle.Velocity / speed;
        Vector3 sideways = Vector3.Cross(direction, eye - particle.Position);
        float length = sideways.Length();
        if (length < 1e-4f) return;
        along = direction * (half + speed * seconds / 2f);
        across = sideways / length * half;
    }

    public void Reserve(int particles)
    {
        vertices = new Vertex[particles * 4];
        var indices = new ushort[particles * 6];
        ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];
        for (int i = 0; i < indices.Length; i++) indices[i] = (ushort)(i / 6 * 4 + order[i % 6]);
        Mesh.Set(vertices, indices);
    }
}
