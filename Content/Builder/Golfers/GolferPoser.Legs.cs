using System.Numerics;

namespace Plumefrolic.Content;

/// <content>Poses the legs: feet stand where the movement puts them, and hips and knees adapt.</content>
sealed partial class GolferPoser
{
    static readonly Vector3 Horizontal = new(1f, 0f, 1f);

    readonly Quaternion[] footTurns = new Quaternion[2];
    readonly Vector3[] ankles = new Vector3[2];

    float[] GetFoot(int side) => Get(side == 0 ? GolferChannel.FootL : GolferChannel.FootR);

    /// <summary>Lowers the hips as far as the legs require.</summary>
    void PositionHips(Quaternion rotation, Vector3 offset)
    {
        for (int i = 0; i < 2; i++)
        {
            GolferSide side = Body.Sides[i];
            float[] foot = GetFoot(i);
            footTurns[i] = Turn.About(Vector3.UnitY, side.Sign * foot[3]) * Turn.About(Vector3.UnitX, foot[4]);
            Vector3 ground = side.AnklePosition * Horizontal;
            Vector3 ball = ground + new Vector3(side.Sign * foot[0], foot[2] * Body.LegScale, foot[1])
                + Rotate(side.FootBallPosition - ground, Turn.About(Vector3.UnitY, side.Sign * 12f));
            ankles[i] = ball + Rotate(side.AnklePosition - side.FootBallPosition, footTurns[i]);
        }
        Vector3 hips = bones[Body.Hips].Position + offset with { Y = offset.Y * Body.LegScale };
        for (int pass = 0; pass < 6; pass++)
            for (int i = 0; i < 2; i++)
            {
                GolferSide side = Body.Sides[i];
                Vector3 leg = hips + Rotate(side.HipPosition - Body.RestPositions[Body.Hips], rotation) - ankles[i];
                float maxLength = (ThighLength + CalfLength) * 0.996f;
                float maxHeight = MathF.Sqrt(MathF.Max(0f, maxLength * maxLength - leg.X * leg.X - leg.Z * leg.Z));
                if (leg.Y > maxHeight) hips.Y -= leg.Y - maxHeight;
            }
        LocalPositions[Body.Hips] = hips;
        SetLocalTurn(Body.Hips, rotation);
    }

    float ThighLength => Vector3.Distance(Body.Sides[0].HipPosition, Body.Sides[0].KneePosition);

    float CalfLength => Vector3.Distance(Body.Sides[0].KneePosition, Body.Sides[0].AnklePosition);

    void PoseLegs(Quaternion hips)
    {
        Quaternion rootTurn = worldTurns[Body.Root];
        for (int i = 0; i < 2; i++)
        {
            GolferSide side = Body.Sides[i];
            Vector3 ankle = JointPositions[Body.Root] + Rotate(ankles[i], rootTurn);
            UpdatePosition(side.Thigh);
            Vector3 kneeDirection = Rotate(new Vector3(side.Sign * 0.12f, 0f, 1f), footTurns[i]) * 0.7f
                + Rotate(new Vector3(side.Sign * 0.10f, 0f, 1f), hips) * 0.5f;
            (Vector3 knee, _) = Bend(JointPositions[side.Thigh], ankle, ThighLength, CalfLength, Rotate(kneeDirection, rootTurn));
            PointBone(side.Thigh, side.KneePosition - side.HipPosition, knee, Body.Hips);
            UpdatePosition(side.Calf);
            PointBone(side.Calf, side.AnklePosition - side.KneePosition, ankle, side.Thigh);
            SetLocalTurn(side.Knee, Quaternion.Slerp(Quaternion.Identity, LocalTurns[side.Calf], 0.5f));
            SetWorldTurn(side.Foot, rootTurn * footTurns[i]);
            SetLocalTurn(side.Toe, Turn.About(Vector3.UnitX, -GetFoot(i)[4]));
            HangSkirt(i, Rotate(knee - JointPositions[side.Thigh], Quaternion.Conjugate(worldTurns[Body.Hips])));
        }
    }

    /// <summary>Turns a bone from its direction at rest towards a target.</summary>
    void PointBone(int bone, Vector3 restOffset, Vector3 point, int parent) =>
        SetWorldTurn(bone, Turn.Between(Rotate(restOffset, worldTurns[parent]), point - JointPositions[bone]) * worldTurns[parent]);

    /// <summary>Turns the parts of the skirt with the thighs. <see cref="LooseParts"/> adds their own swinging.</summary>
    void HangSkirt(int i, Vector3 thigh)
    {
        int sign = Body.Sides[i].Sign;
        float forwardAngle = MathF.Atan2(thigh.Z, -thigh.Y) * 57.3f - 3f;
        float sideAngle = MathF.Atan2(thigh.X * sign, -thigh.Y) * 57.3f - 4f;
        Skirt[i] = Turn.About(Vector3.UnitX, -Math.Clamp(forwardAngle * 0.8f, -15f, 60f));
        Skirt[i + 2] = Turn.About(Vector3.UnitZ, sign * Math.Clamp(sideAngle * 0.8f, -6f, 40f))
            * Turn.About(Vector3.UnitX, -Math.Clamp(forwardAngle * 0.3f, -15f, 30f));
    }
}
