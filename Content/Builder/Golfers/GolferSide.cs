using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>The arm and the leg of one side: the indices of their bones, and their positions at rest.</summary>
sealed class GolferSide
{
    public GolferSide(GolferBody body, string letter, int sign)
    {
        Sign = sign;
        int Bone(string name) => body.Find($"Bip01 {letter} {name}");
        (Clavicle, UpperArm, Elbow, Forearm) = (Bone("Clavicle"), Bone("UpperArm"), Bone("Elbow"), Bone("Forearm"));
        (Hand, Fist, Palm) = (Bone("Hand"), Bone("Fist"), Bone("Palm"));
        Prop = body.Find(sign < 0 ? "Bip01 Prop2" : "Bip01 Prop1");
        (Thigh, Knee, Calf, Foot, Toe) = (Bone("Thigh"), Bone("Knee"), Bone("Calf"), Bone("Foot"), Bone("Toe0"));

        Vector3[] positions = body.RestPositions;
        (ShoulderPosition, ElbowPosition, WristPosition, FistPosition) =
            (positions[UpperArm], positions[Forearm], positions[Hand], positions[Fist]);
        (HipPosition, KneePosition, AnklePosition, FootBallPosition) = (positions[Thigh], positions[Calf], positions[Foot], positions[Toe]);
        ArmDirection = Vector3.Normalize(FistPosition - ShoulderPosition);
        Grip = body.Bones[Prop].Rotation;
    }

    /// <summary>-1 for the golfer's own left, where x is negative.</summary>
    public int Sign { get; }

    public int Clavicle { get; }

    public int UpperArm { get; }

    /// <summary>
    /// A bone that turns half as far as the joint, so that the bend keeps its thickness; <see cref="Knee"/> does the same.
    /// </summary>
    public int Elbow { get; }

    public int Forearm { get; }

    public int Hand { get; }

    /// <summary>The closed hand. Either this or the open hand is always scaled down until it is invisible.</summary>
    public int Fist { get; }

    public int Palm { get; }

    /// <summary>The bone for an object in the hand.</summary>
    public int Prop { get; }

    public int Thigh { get; }

    public int Knee { get; }

    public int Calf { get; }

    public int Foot { get; }

    public int Toe { get; }

    public Vector3 ShoulderPosition { get; }

    public Vector3 ElbowPosition { get; }

    public Vector3 WristPosition { get; }

    public Vector3 FistPosition { get; }

    public Vector3 HipPosition { get; }

    public Vector3 KneePosition { get; }

    public Vector3 AnklePosition { get; }

    /// <summary>The ball of the foot, on which it turns.</summary>
    public Vector3 FootBallPosition { get; }

    public Vector3 ArmDirection { get; }

    /// <summary>How a club lies in the fist: x along the shaft, z towards the toe.</summary>
    public Quaternion Grip { get; }

    public Vector3 ShaftDirection => Vector3.Transform(Vector3.UnitX, Grip);
}
