using System.Numerics;

namespace Engine;

/// <summary>
/// Adapts an animated body to the world: feet stand on the actual ground, and the head turns towards its target. During
/// <see cref="Animator.Posed"/>, listeners find the clip's pose here and set what should differ.
/// </summary>
public sealed class BodyIK
{
    readonly Transform hips;
    readonly Transform waist;
    readonly Transform spine;
    readonly Transform head;
    Vector3 lookTarget;
    float lookWeight;
    float lookBody;
    float lookHead;
    float lookClamp;
    Vector3 bowAxis;
    float bowDegrees;

    BodyIK(Transform hips, Transform waist, Transform spine, Transform head, FootIK left, FootIK right) =>
        (this.hips, this.waist, this.spine, this.head, LeftFoot, RightFoot) = (hips, waist, spine, head, left, right);

    public FootIK LeftFoot { get; }

    public FootIK RightFoot { get; }

    internal static BodyIK? Find(Model model, Transform[] joints)
    {
        Transform? FindJoint(string name) => Array.FindIndex(model.Bones, bone => bone.Name == name) is >= 0 and var i ? joints[i] : null;

        FootIK? FindFoot(string side) =>
            FindJoint($"Bip01 {side} Thigh") is { } thigh && FindJoint($"Bip01 {side} Calf") is { } calf
            && FindJoint($"Bip01 {side} Foot") is { } foot
                ? new FootIK(thigh, FindJoint($"Bip01 {side} Knee"), calf, foot, model.GetHeightAtRest(foot.Object.Name))
                : null;

        if (FindJoint("Bip01") is not { } hips || FindJoint("Bip01 Spine2") is not { } spine || FindJoint("Bip01 Head") is not { } head)
            return null;
        Transform waist = FindJoint("Bip01 Spine1") ?? spine;
        return FindFoot("L") is { } left && FindFoot("R") is { } right ? new BodyIK(hips, waist, spine, head, left, right) : null;
    }

    /// <summary>Turns the face to a point, for this pose only.</summary>
    /// <param name="weight">The strength of the whole effect, from 0 to 1; the other parameters have the same range.</param>
    /// <param name="body">How far the chest turns along.</param>
    /// <param name="clamp">0 lets the head turn all the way round, 1 not at all.</param>
    public void LookAt(Vector3 target, float weight, float body, float head, float clamp) =>
        (lookTarget, lookWeight, lookBody, lookHead, lookClamp) = (target, weight, body, head, clamp);

    /// <summary>Bends everything above the hips, for this pose only.</summary>
    /// <param name="axis">The axis of the bend: the body's right for a bow.</param>
    public void Bow(Vector3 axis, float degrees) => (bowAxis, bowDegrees) = (axis, degrees);

    internal void Reset()
    {
        lookWeight = bowDegrees = 0f;
        LeftFoot.Reset();
        RightFoot.Reset();
    }

    internal void Apply()
    {
        LeftFoot.Apply();
        RightFoot.Apply();
        if (bowDegrees != 0f) waist.Rotation = Turn.About(bowAxis, bowDegrees) * waist.Rotation;
        if (lookWeight <= 0f) return;
        TurnToTarget(spine, lookWeight * lookBody);
        TurnToTarget(head, lookWeight * lookHead);
    }

    void TurnToTarget(Transform joint, float fraction)
    {
        Vector3 toTarget = lookTarget - head.Position;
        if (fraction <= 0f || toTarget.LengthSquared() < 1e-6f) return;
        Quaternion rotation = Turn.Between(head.Forward, toTarget);
        float angle = Turn.Angle(head.Forward, toTarget);
        float maxAngle = 180f * (1f - lookClamp);
        if (angle > maxAngle) fraction *= maxAngle / angle;
        joint.Rotation = Quaternion.Slerp(Quaternion.Identity, rotation, fraction) * joint.Rotation;
    }
}
