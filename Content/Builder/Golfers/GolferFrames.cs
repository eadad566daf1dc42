/*
 * Collects the poses of a movement frame by frame and reduces them to a clip with as few keys as
 * the tolerances allow. Capture has to fill the rows from 0 to count - 1 first, because the later
 * steps read whole rows. For a loop, CloseLoop then edits the stored turns, and ToMovement must
 * follow it to pick up the change. Tracks are left out where the rest pose or a still face already
 * gives the result.
 */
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
    const float PositionTolerance = 0.0005f;
    const float ShapeTolerance = 0.02f;

    readonly Quaternion[][] turns = new Quaternion[count][];
    readonly Vector3[][] positions = new Vector3[count][];
    readonly float[][] sizes = new float[count][];
    readonly float[][] faces = new float[count][];

    public int Count => count;

    /// <summary>
    /// Stores copies, because the poser overwrites the elements of its arrays with each new pose.
    /// </summary>
    public void Capture(int frame, GolferPoser poser, GolferMove move, float time)
    {
        (turns[frame], positions[frame], sizes[frame]) = ([.. poser.LocalTurns], [.. poser.LocalPositions], [.. poser.Sizes]);
        // The eyes' numbers precede the mouth's, so that an index into this row is also an index
        // into FaceShapes. Both orders have to change together.
        faces[frame] = [.. move.At(GolferChannel.Eyes, time), .. move.At(GolferChannel.Mouth, time)];
    }

    /// <summary>Closes a loop: spreads the loose parts' remaining offset at its end over the last frames.</summary>
    public void CloseLoop(int blendFrames)
    {
        for (int bone = 0; bone < body.Bones.Length; bone++)
        {
            // The last turn times this offset gives the first turn. It is taken before the inner
            // loop changes the last frame. With 4 blend frames, Smooth gets 0.25, 0.5, 0.75 and 1,
            // so the last frame arrives at the first one's turn. blendFrames must not exceed
            // count, or the index becomes negative.
            Quaternion remaining = Quaternion.Conjugate(turns[^1][bone]) * turns[0][bone];
            for (int i = 0; i < blendFrames; i++)
            {
                ref Quaternion rotation = ref turns[count - blendFrames + i][bone];
                float fraction = Blending.Smooth(0f, 1f, (i + 1f) / blendFrames);
                rotation = Quaternion.Normalize(rotation * Quaternion.Slerp(Quaternion.Identity, remaining, fraction));
            }
        }
    }

    public ModelClip ToMovement(GolferMove move, ModelMesh[] faceMeshes)
    {
        // The last frame may lie beyond the end and is pulled back: at 30 frames per second and a
        // length of 1.01, frame 31 gets 1.01 instead of 1.033.
        float[] times = [.. Enumerable.Range(0, count).Select(frame => MathF.Min(move.Length, frame / (float)move.FramesPerSecond))];
        // The moment of impact must survive the thinning: 0.5 seconds at 60 frames per second
        // requires frame 30.
        var keys = new KeyThinner(times, requiredFrame: (int)MathF.Round(move.Impact * move.FramesPerSecond));
        var tracks = new List<JointTrack>();
        for (int bone = 0; bone < body.Bones.Length; bone++)
        {
            if (CreateTurnTrack(keys, bone, move.FramesPerSecond > 30 ? SwingTolerance : Tolerance) is { } turnTrack) tracks.Add(turnTrack);
            if (CreatePositionTrack(keys, bone) is { } positionTrack) tracks.Add(positionTrack);
        }
        foreach (GolferSide side in body.Sides) tracks.AddRange([CreateSizeTrack(keys, side.Fist), CreateSizeTrack(keys, side.Palm)]);
        return new ModelClip(move.Name, move.Length, [.. tracks], [.. faceMeshes.SelectMany(mesh => CreateFaceTracks(keys, mesh.Mesh))],
            []);
    }

    /// <summary>
    /// Returns null for a bone that stays at its rest rotation, a single key for one that is still
    /// but turned, and thinned keys otherwise.
    /// </summary>
    JointTrack? CreateTurnTrack(KeyThinner keys, int bone, float tolerance)
    {
        string name = body.Bones[bone].Name;
        // Small errors matter less on these bones: 0.10 degrees become 0.4 for the first kind and
        // 0.2 for elbows and knees.
        if (name.Contains("Xtra")) tolerance *= 4f;
        else if (name.EndsWith("Elbow", StringComparison.Ordinal) || name.EndsWith("Knee", StringComparison.Ordinal)) tolerance *= 2f;
        var boneTurns = new Quaternion[count];
        for (int i = 0; i < count; i++)
        {
            boneTurns[i] = turns[i][bone];
            // A quaternion and its negative are the same rotation. Each is compared with its
            // already adjusted predecessor, so that the stored numbers run on without a jump in
            // sign.
            if (i > 0 && Quaternion.Dot(boneTurns[i], boneTurns[i - 1]) < 0f) boneTurns[i] = -boneTurns[i];
        }
        // The test asks whether a frame between two keys may go, because interpolating the keys
        // comes close enough to it.
        List<int> keyFrames = keys.Thin((from, to, fraction, frame) =>
            Angle(Quaternion.Slerp(boneTurns[from], boneTurns[to], fraction), boneTurns[frame]) < tolerance);
        if (keyFrames.TrueForAll(frame => Angle(boneTurns[frame], boneTurns[0]) < tolerance))
        {
            if (Angle(boneTurns[0], body.Bones[bone].Rotation) < 0.05f) return null;
            keyFrames = [0];
        }
        return CreateTrack(keys, JointTrack.JointProperty.Rotation, bone, keyFrames,
            frame => Quaternion.Normalize(boneTurns[frame]).AsVector4());
    }

    static JointTrack CreateTrack(KeyThinner keys, JointTrack.JointProperty what, int bone, List<int> keyFrames,
        Func<int, Vector4> value) =>
        new(what, bone, keys.GetTimes(keyFrames), [.. keyFrames.Select(value)]);

    /// <summary>
    /// Abs makes a quaternion and its negative count as equal, and the clamp keeps rounding above 1
    /// from giving NaN. A dot product of 0.9999 is about 1.6 degrees.
    /// </summary>
    static float Angle(Quaternion a, Quaternion b) =>
        float.RadiansToDegrees(2f * MathF.Acos(Math.Clamp(MathF.Abs(Quaternion.Dot(a, b)), 0f, 1f)));

    JointTrack? CreatePositionTrack(KeyThinner keys, int bone)
    {
        // Measured from the rest position, not from the first frame: a bone that is still but
        // displaced, such as a stretched forearm, needs its track.
        if (!positions.Any(frame => Vector3.Distance(frame[bone], body.Bones[bone].Position) > PositionTolerance)) return null;
        List<int> keyFrames = keys.Thin((from, to, fraction, frame) =>
            Vector3.Distance(Vector3.Lerp(positions[from][bone], positions[to][bone], fraction),
                positions[frame][bone]) < PositionTolerance);
        return CreateTrack(keys, JointTrack.JointProperty.Position, bone, keyFrames, frame => new Vector4(positions[frame][bone], 0f));
    }

    /// <summary>Sizes jump: they swap the open hand for the closed one.</summary>
    JointTrack CreateSizeTrack(KeyThinner keys, int bone)
    {
        // Exact comparison works because the poser sets these sizes to one of two constants. Sizes
        // 1, 1, 0.01, 0.01, 1 give keys at frames 0, 2 and 4.
        List<int> keyFrames = [.. Enumerable.Range(0, count).Where(frame => frame == 0 || sizes[frame][bone] != sizes[frame - 1][bone])];
        return CreateTrack(keys, JointTrack.JointProperty.Scale, bone, keyFrames,
            frame => new Vector4(new Vector3(sizes[frame][bone]), 0f));
    }

    /// <summary>Leaves out faces that never move, so that the game can make them blink.</summary>
    IEnumerable<ShapeTrack> CreateFaceTracks(KeyThinner keys, Mesh mesh)
    {
        // Each shape of the mesh has to be in FaceShapes, since the -1 for an unknown name would
        // index outside the row.
        int[] shapes = [.. mesh.Shapes.Select(shape => Array.IndexOf(FaceShapes, shape.Name))];
        if (!faces.Any(frame => shapes.Any(shape => frame[shape] > 0f))) return [];
        // A frame goes only if all shapes of the mesh can spare it, so they share one list of key
        // times.
        List<int> keyFrames = keys.Thin((from, to, fraction, frame) => shapes.All(shape =>
            MathF.Abs(Blending.Lerp(faces[from][shape], faces[to][shape], fraction) - faces[frame][shape]) < ShapeTolerance));
        return shapes.Select(shape =>
            new ShapeTrack(mesh.Name, FaceShapes[shape], keys.GetTimes(keyFrames), [.. keyFrames.Select(frame => faces[frame][shape])]));
    }
}
