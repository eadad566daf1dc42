using System.Numerics;

namespace Plumefrolic.Content;

/// <content>Poses the legs: feet stand where the movement puts them, and hips and knees adapt.</content>
sealed partial class GolferPoser
{
    static readonly Vector3 Flat = new(1f, 0f, 1f);

    readonly Quaternion[] footTurns = new Quaternion[2];
    readonly Vector3[] ankles = new Vector3[2];

    float[] GetFoot(int side) => Get(side == 0 ? GolferChannel.FootL : GolferChannel.FootR);

    /// <summary>Lowers the hips as far as the legs require.</summary>
    void PlaceHips(Quaternion turn, Vector3 moved)
    {
        for (int i = 0; i < 2; i++)
        {
            GolferSide side = Body.Sides[i];
            float[] foot = GetFoot(i);
            footTurns[i] = Turn.About(Vector3.UnitY, side.Sign * foot[3]) * Turn.About(Vector3.UnitX, foot[4]);
            Vector3 ground = side.AnklePlace * Flat;
            Vector3 ball = ground + new Vector3(side.Sign * foot[0], foot[2] * Body.Legs, foot[1])
                + Rotate(side.BallPlace - ground, Turn.About(Vector3.UnitY, side.Sign * 12f));
            ankles[i] = ball + Rotate(side.AnklePlace - side.BallPlace, footTurns[i]);
        }
        Vector3 hips = bones[Body.Hips].Position + moved with { Y = moved.Y * Body.Legs };
        for (int round = 0; round < 6; round++)
            for (int i = 0; i < 2; i++)
            {
                GolferSide side = Body.Sides[i];
                Vector3 leg = hips + Rotate(side.HipPlace - Body.Places[Body.Hips], turn) - ankles[i];
                float longest = (ThighLength + CalfLength) * 0.996f;
                float highest = MathF.Sqrt(MathF.Max(0f, longest * longest - leg.X * leg.X - leg.Z * leg.Z));
                if (leg.Y > highest) hips.Y -= leg.Y - highest;
            }
        Moves[Body.Hips] = hips;
        SetLocalTurn(Body.Hips, turn);
    }

    float ThighLength => Vector3.Distance(Body.Sides[0].HipPlace, Body.Sides[0].KneePlace);

    float CalfLength => Vector3.Distance(Body.Sides[0].KneePlace, Body.Sides[0].AnklePlace);

    void PoseLegs(Quaternion hips)
    {
        Quaternion whole = worldTurns[Body.Root];
        for (int i = 0; i < 2; i++)
        {
            GolferSide side = Body.Sides[i];
            Vector3 ankle = Places[Body.Root] + Rotate(ankles[i], whole);
            Place(side.Thigh);
            Vector3 ahead = Rotate(new Vector3(side.Sign * 0.12f, 0f, 1f), footTurns[i]) * 0.7f
                + Rotate(new Vector3(side.Sign * 0.10f, 0f, 1f), hips) * 0.5f;
            (Vector3 knee, _) = Bend(Places[side.Thigh], ankle, ThighLength, CalfLength, Rotate(ahead, whole));
            Point(side.Thigh, side.KneePlace - side.HipPlace, knee, Body.Hips);
            Place(side.Calf);
            Point(side.Calf, side.AnklePlace - side.KneePlace, ankle, side.Thigh);
            SetLocalTurn(side.Knee, Quaternion.Slerp(Quaternion.Identity, Turns[side.Calf], 0.5f));
            SetWorldTurn(side.Foot, whole * footTurns[i]);
            SetLocalTurn(side.Toe, Turn.About(Vector3.UnitX, -GetFoot(i)[4]));
            HangSkirt(i, Rotate(knee - Places[side.Thigh], Quaternion.Conjugate(worldTurns[Body.Hips])));
        }
    }

    /// <summary>Turns a bone from its direction at rest towards a target.</summary>
    void Point(int bone, Vector3 resting, Vector3 point, int parent) =>
        SetWorldTurn(bone, Turn.Between(Rotate(resting, worldTurns[parent]), point - Places[bone]) * worldTurns[parent]);

    /// <summary>Turns the parts of the skirt with the thighs. <see cref="LooseParts"/> adds their own swinging.</summary>
    void HangSkirt(int i, Vector3 thigh)
    {
        int sign = Body.Sides[i].Sign;
        float ahead = MathF.Atan2(thigh.Z, -thigh.Y) * 57.3f - 3f;
        float aside = MathF.Atan2(thigh.X * sign, -thigh.Y) * 57.3f - 4f;
        Skirt[i] = Turn.About(Vector3.UnitX, -Math.Clamp(ahead * 0.8f, -15f, 60f));
        Skirt[i + 2] = Turn.About(Vector3.UnitZ, sign * Math.Clamp(aside * 0.8f, -6f, 40f))
            * Turn.About(Vector3.UnitX, -Math.Clamp(ahead * 0.3f, -15f, 30f));
    }
}
