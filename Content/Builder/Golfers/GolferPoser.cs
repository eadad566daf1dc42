using System.Numerics;
using Channel = Plumefrolic.Content.GolferChannel;

namespace Plumefrolic.Content;

/// <summary>
/// Turns the channels of a movement into bones: the trunk from hips and chest, hands on the club, feet on the ground. Positions are in
/// metres for a golfer of usual size; the finished golfer is scaled later.
/// </summary>
sealed partial class GolferPoser
{
    public const float BallRadius = 0.036f;

    readonly eCHAR_TYPE golfer;
    readonly Bone[] bones;
    readonly Quaternion[] worldTurns;
    GolferMove move = new("", 0f);
    float time;

    /// <summary>The offset that brings the club's head to the ball.</summary>
    Vector3 clubOffset;

    public GolferPoser(eCHAR_TYPE golfer, GolferBody body, GolferManner manner)
    {
        this.golfer = golfer;
        (Body, Manner, bones) = (body, manner, body.Bones);
        (LocalTurns, worldTurns) = (new Quaternion[bones.Length], new Quaternion[bones.Length]);
        (LocalPositions, JointPositions, Sizes) = (new Vector3[bones.Length], new Vector3[bones.Length], new float[bones.Length]);
    }

    public GolferBody Body { get; }

    public GolferManner Manner { get; }

    /// <summary>Each bone's rotation and position, relative to its parent.</summary>
    public Quaternion[] LocalTurns { get; }

    public Vector3[] LocalPositions { get; }

    public float[] Sizes { get; }

    /// <summary>The joint positions.</summary>
    public Vector3[] JointPositions { get; }

    public Quaternion GetWorldTurn(int bone) => worldTurns[bone];

    /// <summary>How the four parts of the skirt and the ponytail would hang, relative to hips and head.</summary>
    public Quaternion[] Skirt { get; } = new Quaternion[4];

    public Quaternion Tail { get; private set; }

    float[] Get(Channel channel) => Manner.Apply(channel, move.At(channel, time));

    Vector3 GetVector(Channel channel) => ToVector(Get(channel));

    static Vector3 ToVector(float[] numbers) => new(numbers[0], numbers[1], numbers[2]);

    /// <summary>Turns to the right, then bends forwards, then leans to the right; in degrees.</summary>
    static Quaternion TurnFromBend(Vector3 bend) =>
        Turn.About(Vector3.UnitZ, -bend.Z) * Turn.About(Vector3.UnitX, bend.Y) * Turn.About(Vector3.UnitY, bend.X);

    static Vector3 Rotate(Vector3 offset, Quaternion rotation) => Vector3.Transform(offset, rotation);

    /// <summary>Sets a bone's rotation in world space.</summary>
    public void SetWorldTurn(int bone, Quaternion rotation)
    {
        worldTurns[bone] = rotation;
        LocalTurns[bone] = Quaternion.Conjugate(worldTurns[bones[bone].Parent]) * rotation;
        UpdatePosition(bone);
    }

    void SetLocalTurn(int bone, Quaternion rotation)
    {
        int parent = bones[bone].Parent;
        LocalTurns[bone] = rotation;
        worldTurns[bone] = parent < 0 ? rotation : worldTurns[parent] * rotation;
        UpdatePosition(bone);
    }

    public void UpdatePosition(int bone)
    {
        int parent = bones[bone].Parent;
        JointPositions[bone] = parent < 0 ? LocalPositions[bone]
            : JointPositions[parent] + Rotate(LocalPositions[bone], worldTurns[parent]);
    }

    void Pose(GolferMove move, float time)
    {
        (this.move, this.time) = (move, time);
        for (int i = 0; i < bones.Length; i++) (LocalPositions[i], LocalTurns[i], Sizes[i]) = (bones[i].Position, bones[i].Rotation, 1f);
        Vector3 root = GetVector(Channel.Root);
        LocalPositions[Body.Root] = new Vector3(root.X, 0f, root.Y);
        SetLocalTurn(Body.Root, Turn.About(Vector3.UnitY, root.Z));

        float[] idleMotion = Get(Channel.Life);
        (float sway, float breath) = (idleMotion[0], idleMotion[1]);
        Quaternion hips = TurnFromBend(GetVector(Channel.Hips) + new Vector3(0f, 0f, sway * 160f));
        Quaternion chest = TurnFromBend(GetVector(Channel.Chest) + new Vector3(sway * 60f, -1.6f * breath, sway * -70f));
        Quaternion head = TurnFromBend(GetVector(Channel.Head) + new Vector3(idleMotion[2], -1.2f * breath, idleMotion[3]));
        PositionHips(hips, GetVector(Channel.Move) + new Vector3(sway, -0.002f * breath, 0f));
        Quaternion rootTurn = worldTurns[Body.Root];
        SetWorldTurn(Body.Waist, rootTurn * Quaternion.Slerp(hips, chest, 0.5f));
        SetWorldTurn(Body.Chest, rootTurn * chest);
        SetWorldTurn(Body.Neck, rootTurn * Quaternion.Slerp(chest, head, 0.5f));
        SetWorldTurn(Body.Head, rootTurn * head);
        float[] hat = Get(Channel.Hat);
        LocalPositions[Body.Hat] += ToVector(hat);
        SetLocalTurn(Body.Hat, Turn.About(Vector3.UnitX, hat[3]));
        PoseArms(breath);
        PoseLegs(hips);
        SetLocalTurn(Body.Find("Bone001_BACK"), Quaternion.Identity);
        Tail = TurnFromBend(GetVector(Channel.Tail));
    }

    /// <summary>Bends two bones so that their end reaches a point. They stretch a little if it is too far away.</summary>
    /// <param name="towards">Where the joint between them points.</param>
    static (Vector3 Joint, float Stretch) Bend(Vector3 from, Vector3 to, float firstLength, float secondLength, Vector3 towards)
    {
        Vector3 offset = to - from;
        float distance = offset.Length();
        float stretch = MathF.Max(1f, distance / ((firstLength + secondLength) * 0.998f));
        (firstLength, secondLength, offset) = (firstLength * stretch, secondLength * stretch, offset / distance);
        float distanceAlongAxis = (firstLength * firstLength - secondLength * secondLength + distance * distance) / (2f * distance);
        float distanceFromAxis = MathF.Sqrt(MathF.Max(0f, firstLength * firstLength - distanceAlongAxis * distanceAlongAxis));
        return (from + offset * distanceAlongAxis + Vector3.Normalize(towards - offset * Vector3.Dot(towards, offset)) * distanceFromAxis,
            stretch);
    }
}
