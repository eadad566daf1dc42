/*
 * Places the hands first and then fits the arms to them. PoseArms gets the grip from PoseClub and
 * a free hand's place from PoseFreeHand, mixes the two by the hold channel, and lets PoseArm turn
 * and stretch the bones to reach the result. The chest and root must already be posed, since
 * everything here starts from their world turns and positions. Within an arm the work runs from
 * clavicle to hand, because each joint's position depends on the turns before it.
 */
using System.Numerics;
using Channel = Plumefrolic.Content.GolferChannel;

namespace Plumefrolic.Content;

/// <content>
/// Poses the arms. Arms and club are two levers, each turning in a tilted plane around the middle of the shoulders; a free hand follows its
/// own channels.
/// </content>
sealed partial class GolferPoser
{
    /// <summary>
    /// Equals the upper arm, lower arm and hand below (0.20 + 0.175 + 0.045), so a distance of 1 in
    /// the channels is a straight arm.
    /// </summary>
    const float ArmLength = 0.42f;
    const float UpperArmLength = 0.20f;
    const float LowerArmLength = 0.175f;
    const float HandLength = 0.045f;
    const float HandSpacing = 0.074f;

    /// <summary>The scale at which a hand is invisible.</summary>
    const float HiddenScale = 0.01f;

    /// <summary>
    /// Uses the rest offset from the chest and ignores the clavicle, so that shrugging or reaching
    /// doesn't shift the point from which hands and club are measured.
    /// </summary>
    Vector3 GetShoulder(GolferSide side) =>
        JointPositions[Body.Chest] + Rotate(side.ShoulderPosition - Body.RestPositions[Body.Chest], worldTurns[Body.Chest]);

    void PoseArms(float breath)
    {
        Quaternion rootTurn = worldTurns[Body.Root];
        (float[] hold, float[] open) = (Get(Channel.Hold), Get(Channel.Open));
        (float[] elbow, float[] shrug) = (Get(Channel.Elbow), Get(Channel.Shrug));
        (Vector3 fist, Vector3 shaft, Quaternion club) = PoseClub(rootTurn);
        for (int i = 0; i < 2; i++)
        {
            // Shrug and breath add up in degrees: a shrug of 3 and a breath of 0.5 lift the
            // shoulder by 5.
            GolferSide side = Body.Sides[i];
            float lift = shrug[i] + 4f * breath;
            (Vector3 point, Quaternion rotation) = hold[i] < 1f ? PoseFreeHand(i, elbow[i], lift, rootTurn)
                : (default, Quaternion.Identity);
            if (hold[i] > 0f)
            {
                // The first side holds the top of the grip; the second lies further down the
                // shaft, by 0.074 at a grip factor of 1.
                Vector3 gripPosition = fist + shaft * (i == 0 ? 0f : HandSpacing * Manner.GripFactor);
                // The side's Grip is the club's rotation relative to the hand, so its conjugate
                // leads from the club back to the hand.
                Quaternion gripTurn = club * Quaternion.Conjugate(side.Grip);
                (point, rotation) = (Vector3.Lerp(point, gripPosition, hold[i]), Quaternion.Slerp(rotation, gripTurn, hold[i]));
                // A full hold takes the grip exactly, without rounding from the interpolation and
                // without overshooting for values above 1.
                if (hold[i] >= 1f) (point, rotation) = (gripPosition, gripTurn);
            }
            PoseArm(side, point, rotation, elbow[i], lift);
            // These joints return to their rest rotation, so that they simply follow the hand.
            foreach (int handJoint in (ReadOnlySpan<int>)[side.Fist, side.Palm, side.Prop])
                SetLocalTurn(handJoint, bones[handJoint].Rotation);
            (Sizes[side.Fist], Sizes[side.Palm]) = open[i] > 0.5f ? (HiddenScale, 1f) : (1f, HiddenScale);
        }
        SetLocalTurn(Body.Find("CLUB_EFFC_DUMMY"), Quaternion.Identity);
    }

    /// <summary>The position of the upper hand, the direction of the shaft, and the club's rotation.</summary>
    (Vector3 Fist, Vector3 Shaft, Quaternion Club) PoseClub(Quaternion rootTurn)
    {
        // A unit vector in the root's frame. Angle 0 and tilt 0 point straight down, angle 90
        // points along +X, and a tilt of 30 at angle 0 gives (0, -0.87, 0.5).
        Vector3 PointLever(float angle, float tilt)
        {
            (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(angle));
            (float up, float level) = MathF.SinCos(float.DegreesToRadians(tilt));
            return Rotate(new Vector3(sin, -cos * level, cos * up), rootTurn);
        }

        (Vector3 arms, Vector3 club) = (GetVector(Channel.Arms), GetVector(Channel.Shaft));
        Vector3 shaft = PointLever(club.X, club.Y);
        (float rise, float flat) = MathF.SinCos(float.DegreesToRadians(club.Y));
        // Starts perpendicular to the plane in which the shaft swings, and so to the shaft; the
        // third number then turns it around the shaft without losing the right angle.
        Vector3 toe = Rotate(Rotate(new Vector3(0f, rise, flat), rootTurn), Turn.About(shaft, club.Z));
        Vector3 shoulderCenter = (GetShoulder(Body.Sides[0]) + GetShoulder(Body.Sides[1])) / 2f;
        // The offset that PoseAt sets before posing moves the fist, and with it the whole club, to
        // the ball.
        Vector3 fist = shoulderCenter + PointLever(arms.X, arms.Y) * arms.Z * ArmLength + Rotate(clubOffset, rootTurn);
        Vector3 face = Vector3.Cross(toe, shaft);
        // The rows are where the club's own axes go: X along the shaft, Y to the face, Z to the
        // toe. GetClubHeadPosition relies on this order.
        var axes = new Matrix4x4(shaft.X, shaft.Y, shaft.Z, 0f, face.X, face.Y, face.Z, 0f, toe.X, toe.Y, toe.Z, 0f, 0f, 0f, 0f, 1f);
        return (fist, shaft, Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(axes)));
    }

    /// <summary>Poses a hand on its own. If it holds a club, it can point it in a given direction.</summary>
    (Vector3 Place, Quaternion Turn) PoseFreeHand(int i, float elbow, float lift, Quaternion rootTurn)
    {
        GolferSide side = Body.Sides[i];
        Vector3 hand = GetVector(i == 0 ? Channel.HandL : Channel.HandR);
        // X is mirrored by the side's sign, so equal numbers give symmetrical hands. The place is
        // in arm lengths from the shoulder and turns with the chest.
        Vector3 point = GetShoulder(side) + Rotate(hand with { X = side.Sign * hand.X }, worldTurns[Body.Chest]) * ArmLength;
        // A provisional pose, needed only for the forearm's world turn on the next line; PoseArms
        // poses the arm again with the final rotation.
        PoseArm(side, point, null, elbow, lift);
        Quaternion rotation = worldTurns[side.Forearm];
        Vector3 aim = GetVector(i == 0 ? Channel.AimL : Channel.AimR);
        // The third number is the weight of the aim: at 0 the hand just continues the forearm.
        if (aim.Z <= 0f) return (point, rotation);
        (float right, float ahead) = MathF.SinCos(float.DegreesToRadians(aim.X));
        (float up, float level) = MathF.SinCos(float.DegreesToRadians(aim.Y));
        Vector3 targetDirection = Rotate(new Vector3(right * level, up, ahead * level), rootTurn);
        return (point, Quaternion.Slerp(rotation, Turn.Between(Rotate(side.ShaftDirection, rotation), targetDirection) * rotation, aim.Z));
    }

    /// <summary>The shoulder helps, the elbow bends, and an arm that is still too short stretches: hands never leave the grip.</summary>
    /// <param name="hand">The hand's rotation; null to continue the forearm's.</param>
    void PoseArm(GolferSide side, Vector3 fist, Quaternion? hand, float swivel, float shrug)
    {
        // Without a hand rotation, hand and forearm act as one straight piece of 0.22 that ends at
        // the fist. Otherwise the forearm ends at the wrist, which is worked back from the fist.
        float forearmLength = hand is null ? LowerArmLength + HandLength : LowerArmLength;
        Vector3 wrist = hand is { } handJoint ? fist + Rotate(side.WristPosition - side.FistPosition, handJoint) : fist;
        Quaternion chest = worldTurns[Body.Chest];
        UpdatePosition(side.Clavicle);
        Quaternion shoulder = chest * Turn.About(Vector3.UnitZ, side.Sign * shrug);
        Vector3 joint = JointPositions[side.Clavicle] + Rotate(LocalPositions[side.UpperArm], shoulder);
        // At 1 the straight arm just touches the target; above that it is too short.
        float reach = Vector3.Distance(wrist, joint) / (UpperArmLength + forearmLength);
        Quaternion towards = Turn.Between(joint - JointPositions[side.Clavicle], wrist - JointPositions[side.Clavicle]);
        float angle = float.RadiansToDegrees(2f * MathF.Acos(Math.Clamp(towards.W, -1f, 1f)));
        // The clavicle stays out of it up to a reach of 0.90 and helps by at most 40 degrees from
        // 1.10 on, but never turns past the target.
        float shoulderAngle = MathF.Min(angle, 40f * Blending.Smooth(0.90f, 1.10f, reach));
        // The test avoids dividing by an angle near zero. With an angle of 60 and 30 allowed, half
        // the turn is applied.
        if (angle > 0.1f) shoulder = Quaternion.Slerp(Quaternion.Identity, towards, shoulderAngle / angle) * shoulder;
        SetWorldTurn(side.Clavicle, shoulder);
        UpdatePosition(side.UpperArm);

        (Vector3 elbow, float stretch) = Bend(JointPositions[side.UpperArm], wrist, UpperArmLength, forearmLength,
            GetElbowDirection(side, wrist, swivel));
        PointBone(side.UpperArm, side.ArmDirection, elbow, side.Clavicle);
        // Both halves of the arm grow by the same factor, so the bend keeps its shape. This has to
        // precede UpdatePosition, which places the forearm from the new offset.
        LocalPositions[side.Forearm] = LocalPositions[side.Elbow] = (side.ElbowPosition - side.ShoulderPosition) * stretch;
        LocalPositions[side.Hand] = (side.WristPosition - side.ElbowPosition) * stretch;
        UpdatePosition(side.Forearm);
        PointBone(side.Forearm, side.ArmDirection, wrist, side.UpperArm);
        // The elbow joint takes half the forearm's bend, 45 degrees of 90, which spreads the fold
        // over two joints.
        SetLocalTurn(side.Elbow, Quaternion.Slerp(Quaternion.Identity, LocalTurns[side.Forearm], 0.5f));
        SetWorldTurn(side.Hand, hand ?? worldTurns[side.Forearm]);
    }

    /// <summary>The elbow's direction, carried along from the hanging arm so that it never flips.</summary>
    Vector3 GetElbowDirection(GolferSide side, Vector3 wrist, float swivel)
    {
        Quaternion chest = worldTurns[Body.Chest];
        // Both constant directions are in the chest's frame, mirrored by the side's sign, and
        // nearly at right angles. The turn that brings the hanging arm to the wrist also carries
        // the elbow; swivel then rotates it, in degrees, around the line from shoulder to wrist.
        var hanging = new Vector3(side.Sign * 0.25f, -0.72f, 0.64f);
        // The wrist must not coincide with the shoulder, because a zero vector has no direction
        // and normalizes to NaN.
        Vector3 offset = Vector3.Normalize(Rotate(wrist - JointPositions[side.UpperArm], Quaternion.Conjugate(chest)));
        Quaternion carry = Turn.About(offset, side.Sign * swivel) * Turn.Between(hanging, offset);
        return Rotate(Rotate(new Vector3(side.Sign * 0.42f, -0.55f, -0.72f), carry), chest);
    }
}
