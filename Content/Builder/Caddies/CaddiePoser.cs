/*
 * Samples a movement at even steps and turns the samples into tracks for the model. Bake creates a
 * poser, whose constructor computes the rotations and positions of all frames, and Tracks regroups
 * them by bone, leaving out what stays at rest. The face channel becomes events instead. Ears and
 * tail depend on how the body was turned a moment earlier, so ComputeTurns reaches itself again
 * through Lag and ComputeWorldTurn.
 */
using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>Turns the channels of a movement into bone positions and rotations. Ears and tail follow the body with a short delay.</summary>
sealed class CaddiePoser
{
    const float FramesPerSecond = 20f;
    const float EarDelay = 0.07f;
    const float TailDelay = 0.10f;

    static readonly int BoneCount = CaddieSkeleton.Bones.Length;

    readonly CaddieMove move;
    readonly float[] times;
    readonly Quaternion[][] turns;
    readonly Vector3[][] positions;

    CaddiePoser(CaddieMove move)
    {
        this.move = move;
        // One frame more than there are steps, so that the last falls on Length: 1.5 seconds gives
        // 31 frames, 0.05 seconds apart. The minimum of two keeps frames - 1 above zero for very
        // short movements.
        int frames = Math.Max(2, (int)MathF.Round(move.Length * FramesPerSecond) + 1);
        times = [.. Enumerable.Range(0, frames).Select(frame => frame * move.Length / (frames - 1))];
        turns = [.. times.Select(time => ComputeTurns(time))];
        positions = [.. times.Select(ComputePositions)];
    }

    public static ModelClip Bake(CaddieMove move)
    {
        var poser = new CaddiePoser(move);
        // Faces switch at their keys without blending; the event carries X without its fraction.
        ModelClipEvent[] events = [.. move.GetKeys("face").Select(key => new ModelClipEvent(key.Time, "FacialIndex", (int)key.Value.X))];
        return new ModelClip(move.Name, move.Length, [.. poser.Tracks()], [], events);
    }

    IEnumerable<JointTrack> Tracks()
    {
        for (int bone = 0; bone < BoneCount; bone++)
        {
            Vector4[] turnKeys = [.. turns.Select(frame => frame[bone].AsVector4())];
            if (turnKeys.Any(key => key != new Vector4(0f, 0f, 0f, 1f)))
                yield return new JointTrack(JointTrack.JointProperty.Rotation, bone, times, turnKeys);
            Vector4[] positionKeys = [.. positions.Select(frame => new Vector4(frame[bone], 0f))];
            if (positionKeys.Any(key => key != new Vector4(CaddieSkeleton.Bones[bone].Position, 0f)))
                yield return new JointTrack(JointTrack.JointProperty.Position, bone, times, positionKeys);
        }
    }

    Vector3[] ComputePositions(float time)
    {
        Vector3[] frame = [.. CaddieSkeleton.Bones.Select(bone => bone.Position)];
        // These channels are offsets in thousandths: 30 moves a bone by 0.03 from its rest
        // position.
        foreach ((string bone, string channel) in new[] { ("Root", "place"), ("Hips", "hips"), ("FootL", "footL"), ("FootR", "footR") })
            frame[CaddieSkeleton.Find(bone)] += move.At(channel, time) / 1000f;
        return frame;
    }

    Quaternion[] ComputeTurns(float time, bool withEarsAndTail = true)
    {
        var frame = new Quaternion[BoneCount];
        Array.Fill(frame, Quaternion.Identity);
        void Set(string bone, Quaternion rotation) => frame[CaddieSkeleton.Find(bone)] = rotation;
        Set("Root", Turn.FromEuler(0f, move.At("turn", time).X, 0f));
        Set("Spine", TurnFromBend(move.At("body", time)));
        Set("Head", TurnFromBend(move.At("head", time)));
        (Vector3 left, Vector3 right) = (move.At("armL", time), move.At("armR", time));
        // Y and Z have opposite signs for the two arms, so equal numbers from an "arms" line give
        // mirrored poses.
        Set("ArmL", Turn.FromEuler(-left.X, left.Z, -left.Y));
        Set("ArmR", Turn.FromEuler(-right.X, -right.Z, right.Y));
        if (!withEarsAndTail) return frame;

        Vector3 ears = move.At("ears", time);
        // The head's current rotation times this lag is its earlier rotation, so the ears trail
        // behind a turning head.
        Quaternion earLag = Lag("Head", time, EarDelay);
        Set("EarL", earLag * Turn.FromEuler(-ears.X, 0f, ears.Y));
        Set("EarR", earLag * Turn.FromEuler(-ears.X, 0f, -ears.Y));
        Vector3 tail = move.At("tail", time);
        Quaternion tailLag = Lag("Hips", time, TailDelay);
        Set("Tail1", tailLag * Turn.FromEuler(tail.Y, tail.X, 0f));
        // The tip repeats the tail's own movement 0.10 seconds later and weaker, so that a swing
        // runs along it: an X of 30 becomes 24.
        Vector3 earlierTail = move.At("tail", GetEarlierTime(time, TailDelay));
        Set("Tail2", tailLag * Turn.FromEuler(earlierTail.Y * 0.6f, earlierTail.X * 0.8f, 0f));
        return frame;
    }

    /// <summary>Degrees: forwards, to the caddie's right, turned to the right.</summary>
    static Quaternion TurnFromBend(Vector3 bend) => Turn.FromEuler(bend.X, bend.Z, -bend.Y);

    /// <summary>The bone's rotation a moment ago, relative to its current one.</summary>
    Quaternion Lag(string bone, float time, float delay) =>
        Quaternion.Inverse(ComputeWorldTurn(bone, time)) * ComputeWorldTurn(bone, GetEarlierTime(time, delay));

    /// <summary>
    /// In a loop, the time before the start lies near the end: 0.05 less 0.07 in a loop of 2
    /// seconds is 1.98. Other movements stay at their first moment.
    /// </summary>
    float GetEarlierTime(float time, float delay) => move.Loops ? (time - delay + move.Length) % move.Length : MathF.Max(0f, time - delay);

    Quaternion ComputeWorldTurn(string bone, float time)
    {
        // Leaving out ears and tail ends the recursion, because only they need Lag, which calls
        // this method.
        Quaternion[] frame = ComputeTurns(time, withEarsAndTail: false);
        Quaternion rotation = Quaternion.Identity;
        // Each parent multiplies from the left, since the child's rotation applies first. The walk
        // ends at a negative parent index.
        for (int i = CaddieSkeleton.Find(bone); i >= 0; i = CaddieSkeleton.Bones[i].Parent) rotation = frame[i] * rotation;
        return rotation;
    }
}
