using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>All frames of a movement, and the few keys that are left of them.</summary>
sealed class GolferFrames(GolferBody body, int count)
{
    /// <summary>The blend shapes of a face, in the order of the numbers for eyes and mouth.</summary>
    static readonly string[] FaceShapes = ["SMILE01", "CLOSE01", "GRIN01", "SAD01", "OH01"];

    /// <summary>The largest error of a key, in degrees. Fast swings allow less.</summary>
    const float Tolerance = 0.10f;
    const float SwingTolerance = 0.04f;
    const float PlaceTolerance = 0.0005f;
    const float ShapeTolerance = 0.02f;

    readonly Quaternion[][] turns = new Quaternion[count][];
    readonly Vector3[][] moves = new Vector3[count][];
    readonly float[][] sizes = new float[count][];
    readonly float[][] faces = new float[count][];

    public int Count => count;

    public void Take(int frame, GolferPoser poser, GolferMove move, float time)
    {
        (turns[frame], moves[frame], sizes[frame]) = ([.. poser.Turns], [.. poser.Moves], [.. poser.Sizes]);
        faces[frame] = [.. move.At(GolferChannel.Eyes, time), .. move.At(GolferChannel.Mouth, time)];
    }

    /// <summary>Closes a loop: spreads the loose parts' remaining offset at its end over the last frames.</summary>
    public void Close(int last)
    {
        for (int bone = 0; bone < body.Bones.Length; bone++)
        {
            Quaternion left = Quaternion.Conjugate(turns[^1][bone]) * turns[0][bone];
            for (int i = 0; i < last; i++)
            {
                ref Quaternion turn = ref turns[count - last + i][bone];
                float fraction = Blending.Smooth(0f, 1f, (i + 1f) / last);
                turn = Quaternion.Normalize(turn * Quaternion.Slerp(Quaternion.Identity, left, fraction));
            }
        }
    }

    public Movement ToMovement(GolferMove move, ModelMesh[] faceMeshes)
    {
        float[] times = [.. Enumerable.Range(0, count).Select(frame => MathF.Min(move.Length, frame / (float)move.FramesPerSecond))];
        var keys = new KeyThinner(times, always: (int)MathF.Round(move.Impact * move.FramesPerSecond));
        var tracks = new List<JointTrack>();
        for (int bone = 0; bone < body.Bones.Length; bone++)
        {
            if (Turned(keys, bone, move.FramesPerSecond > 30 ? SwingTolerance : Tolerance) is { } turned) tracks.Add(turned);
            if (Moved(keys, bone) is { } moved) tracks.Add(moved);
        }
        foreach (GolferSide side in body.Sides) tracks.AddRange([Sized(keys, side.Fist), Sized(keys, side.Palm)]);
        return new Movement(move.Name, move.Length, [.. tracks], [.. faceMeshes.SelectMany(mesh => Faces(keys, mesh.Mesh))], []);
    }

    JointTrack? Turned(KeyThinner keys, int bone, float tolerance)
    {
        string name = body.Bones[bone].Name;
        if (name.Contains("Xtra")) tolerance *= 4f;
        else if (name.EndsWith("Elbow", StringComparison.Ordinal) || name.EndsWith("Knee", StringComparison.Ordinal)) tolerance *= 2f;
        var line = new Quaternion[count];
        for (int i = 0; i < count; i++)
        {
            line[i] = turns[i][bone];
            if (i > 0 && Quaternion.Dot(line[i], line[i - 1]) < 0f) line[i] = -line[i];
        }
        List<int> kept = keys.Thin((from, to, fraction, at) =>
            Angle(Quaternion.Slerp(line[from], line[to], fraction), line[at]) < tolerance);
        if (kept.TrueForAll(frame => Angle(line[frame], line[0]) < tolerance))
        {
            if (Angle(line[0], body.Bones[bone].Rotation) < 0.05f) return null;
            kept = [0];
        }
        return Track(keys, JointTrack.Kind.Turn, bone, kept, frame => Quaternion.Normalize(line[frame]).AsVector4());
    }

    static JointTrack Track(KeyThinner keys, JointTrack.Kind what, int bone, List<int> kept, Func<int, Vector4> value) =>
        new(what, bone, keys.TimesOf(kept), [.. kept.Select(value)]);

    static float Angle(Quaternion a, Quaternion b) =>
        float.RadiansToDegrees(2f * MathF.Acos(Math.Clamp(MathF.Abs(Quaternion.Dot(a, b)), 0f, 1f)));

    JointTrack? Moved(KeyThinner keys, int bone)
    {
        if (!moves.Any(frame => Vector3.Distance(frame[bone], body.Bones[bone].Position) > PlaceTolerance)) return null;
        List<int> kept = keys.Thin((from, to, fraction, at) =>
            Vector3.Distance(Vector3.Lerp(moves[from][bone], moves[to][bone], fraction), moves[at][bone]) < PlaceTolerance);
        return Track(keys, JointTrack.Kind.Move, bone, kept, frame => new Vector4(moves[frame][bone], 0f));
    }

    /// <summary>Sizes jump: they swap the open hand for the closed one.</summary>
    JointTrack Sized(KeyThinner keys, int bone)
    {
        List<int> kept = [.. Enumerable.Range(0, count).Where(frame => frame == 0 || sizes[frame][bone] != sizes[frame - 1][bone])];
        return Track(keys, JointTrack.Kind.Size, bone, kept, frame => new Vector4(new Vector3(sizes[frame][bone]), 0f));
    }

    /// <summary>Leaves out faces that never move, so that the game can make them blink.</summary>
    IEnumerable<ShapeTrack> Faces(KeyThinner keys, Mesh mesh)
    {
        int[] used = [.. mesh.Shapes.Select(shape => Array.IndexOf(FaceShapes, shape.Name))];
        if (!faces.Any(frame => used.Any(shape => frame[shape] > 0f))) return [];
        List<int> kept = keys.Thin((from, to, fraction, at) => used.All(shape =>
            MathF.Abs(Blending.Lerp(faces[from][shape], faces[to][shape], fraction) - faces[at][shape]) < ShapeTolerance));
        return used.Select(shape =>
            new ShapeTrack(mesh.Name, FaceShapes[shape], keys.TimesOf(kept), [.. kept.Select(frame => faces[frame][shape])]));
    }
}
