using System.Numerics;
using Channel = Plumefrolic.Content.GolferChannel;

namespace Plumefrolic.Content;

/// <content>
/// Poses the arms. Arms and club are two levers, each turning in a tilted plane around the middle of the shoulders; a free hand follows its
/// own channels.
/// </content>
sealed partial class GolferPoser
{
    const float ArmLength = 0.42f;
    const float UpperArmLength = 0.20f;
    const float LowerArmLength = 0.175f;
    const float HandLength = 0.045f;
    const float HandSpacing = 0.074f;

    /// <summary>The scale at which a hand is invisible.</summary>
    const float Hidden = 0.01f;

    Vector3 ShoulderOf(GolferSide side) =>
        Places[Body.Chest] + Rotate(side.ShoulderPlace - Body.Places[Body.Chest], worldTurns[Body.Chest]);

    void PoseArms(float breath)
    {
        Quaternion whole = worldTurns[Body.Root];
        (float[] hold, float[] open) = (Get(Channel.Hold), Get(Channel.Open));
        (float[] elbow, float[] shrug) = (Get(Channel.Elbow), Get(Channel.Shrug));
        (Vector3 fist, Vector3 shaft, Quaternion club) = PoseClub(whole);
        for (int i = 0; i < 2; i++)
        {
            GolferSide side = Body.Sides[i];
            float lift = shrug[i] + 4f * breath;
            (Vector3 point, Quaternion turn) = hold[i] < 1f ? PoseFreeHand(i, elbow[i], lift, whole) : (default, Quaternion.Identity);
            if (hold[i] > 0f)
            {
                Vector3 gripped = fist + shaft * (i == 0 ? 0f : HandSpacing * Manner.Grip);
                Quaternion grips = club * Quaternion.Conjugate(side.Grip);
                (point, turn) = (Vector3.Lerp(point, gripped, hold[i]), Quaternion.Slerp(turn, grips, hold[i]));
                if (hold[i] >= 1f) (point, turn) = (gripped, grips);
            }
            PoseArm(side, point, turn, elbow[i], lift);
            foreach (int held in (ReadOnlySpan<int>)[side.Fist, side.Palm, side.Prop]) SetLocalTurn(held, bones[held].Rotation);
            (Sizes[side.Fist], Sizes[side.Palm]) = open[i] > 0.5f ? (Hidden, 1f) : (1f, Hidden);
        }
        SetLocalTurn(Body.Find("CLUB_EFFC_DUMMY"), Quaternion.Identity);
    }

    /// <summary>The position of the upper hand, the direction of the shaft, and the club's rotation.</summary>
    (Vector3 Fist, Vector3 Shaft, Quaternion Club) PoseClub(Quaternion whole)
    {
        Vector3 Lever(float angle, float tilt)
        {
            (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(angle));
            (float up, float level) = MathF.SinCos(float.DegreesToRadians(tilt));
            return Rotate(new Vector3(sin, -cos * level, cos * up), whole);
        }

        (Vector3 arms, Vector3 club) = (GetVector(Channel.Arms), GetVector(Channel.Shaft));
        Vector3 shaft = Lever(club.X, club.Y);
        (float rise, float flat) = MathF.SinCos(float.DegreesToRadians(club.Y));
        Vector3 toe = Rotate(Rotate(new Vector3(0f, rise, flat), whole), Turn.About(shaft, club.Z));
        Vector3 hub = (ShoulderOf(Body.Sides[0]) + ShoulderOf(Body.Sides[1])) / 2f;
        Vector3 fist = hub + Lever(arms.X, arms.Y) * arms.Z * ArmLength + Rotate(carried, whole);
        Vector3 face = Vector3.Cross(toe, shaft);
        var axes = new Matrix4x4(shaft.X, shaft.Y, shaft.Z, 0f, face.X, face.Y, face.Z, 0f, toe.X, toe.Y, toe.Z, 0f, 0f, 0f, 0f, 1f);
        return (fist, shaft, Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(axes)));
    }

    /// <summary>Poses a hand on its own. If it holds a club, it can point it in a given direction.</summary>
    (Vector3 Place, Quaternion Turn) PoseFreeHand(int i, float elbow, float lift, Quaternion whole)
    {
        GolferSide side = Body.Sides[i];
        Vector3 hand = GetVector(i == 0 ? Channel.HandL : Channel.HandR);
        Vector3 point = ShoulderOf(side) + Rotate(hand with { X = side.Sign * hand.X }, worldTurns[Body.Chest]) * ArmLength;
        PoseArm(side, point, null, elbow, lift);
        Quaternion turn = worldTurns[side.Forearm];
        Vector3 aim = GetVector(i == 0 ? Channel.AimL : Channel.AimR);
        if (aim.Z <= 0f) return (point, turn);
        (float right, float ahead) = MathF.SinCos(float.DegreesToRadians(aim.X));
        (float up, float level) = MathF.SinCos(float.DegreesToRadians(aim.Y));
        Vector3 wanted = Rotate(new Vector3(right * level, up, ahead * level), whole);
        return (point, Quaternion.Slerp(turn, Turn.Between(Rotate(side.ShaftDirection, turn), wanted) * turn, aim.Z));
    }

    /// <summary>The shoulder helps, the elbow bends, and an arm that is still too short stretches: hands never leave the grip.</summary>
    /// <param name="hand">The hand's rotation; null to continue the forearm's.</param>
    void PoseArm(GolferSide side, Vector3 fist, Quaternion? hand, float swivel, float shrug)
    {
        float lower = hand is null ? LowerArmLength + HandLength : LowerArmLength;
        Vector3 wrist = hand is { } held ? fist + Rotate(side.WristPlace - side.FistPlace, held) : fist;
        Quaternion chest = worldTurns[Body.Chest];
        Place(side.Clavicle);
        Quaternion shoulder = chest * Turn.About(Vector3.UnitZ, side.Sign * shrug);
        Vector3 joint = Places[side.Clavicle] + Rotate(Moves[side.UpperArm], shoulder);
        float reach = Vector3.Distance(wrist, joint) / (UpperArmLength + lower);
        Quaternion towards = Turn.Between(joint - Places[side.Clavicle], wrist - Places[side.Clavicle]);
        float angle = float.RadiansToDegrees(2f * MathF.Acos(Math.Clamp(towards.W, -1f, 1f)));
        float help = MathF.Min(angle, 40f * Blending.Smooth(0.90f, 1.10f, reach));
        if (angle > 0.1f) shoulder = Quaternion.Slerp(Quaternion.Identity, towards, help / angle) * shoulder;
        SetWorldTurn(side.Clavicle, shoulder);
        Place(side.UpperArm);

        (Vector3 elbow, float stretch) = Bend(Places[side.UpperArm], wrist, UpperArmLength, lower, ElbowSide(side, wrist, swivel));
        Point(side.UpperArm, side.ArmDirection, elbow, side.Clavicle);
        Moves[side.Forearm] = Moves[side.Elbow] = (side.ElbowPlace - side.ShoulderPlace) * stretch;
        Moves[side.Hand] = (side.WristPlace - side.ElbowPlace) * stretch;
        Place(side.Forearm);
        Point(side.Forearm, side.ArmDirection, wrist, side.UpperArm);
        SetLocalTurn(side.Elbow, Quaternion.Slerp(Quaternion.Identity, Turns[side.Forearm], 0.5f));
        SetWorldTurn(side.Hand, hand ?? worldTurns[side.Forearm]);
    }

    /// <summary>The elbow's direction, carried along from the hanging arm so that it never flips.</summary>
    Vector3 ElbowSide(GolferSide side, Vector3 wrist, float swivel)
    {
        Quaternion chest = worldTurns[Body.Chest];
        var hanging = new Vector3(side.Sign * 0.25f, -0.72f, 0.64f);
        Vector3 way = Vector3.Normalize(Rotate(wrist - Places[side.UpperArm], Quaternion.Conjugate(chest)));
        Quaternion carry = Turn.About(way, side.Sign * swivel) * Turn.Between(hanging, way);
        return Rotate(Rotate(new Vector3(side.Sign * 0.42f, -0.55f, -0.72f), carry), chest);
    }
}
