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
    float bow;

    BodyIK(Transform hips, Transform waist, Transform spine, Transform head, FootIK left, FootIK right) =>
        (this.hips, this.waist, this.spine, this.head, LeftFoot, RightFoot) = (hips, waist, spine, head, left, right);

    public FootIK LeftFoot { get; }

    public FootIK RightFoot { get; }

    internal static BodyIK? Find(Model model, Transform[] joints)
    {
        Transform? Joint(string name) => Array.FindIndex(model.Bones, bone => bone.Name == name) is >= 0 and var i ? joints[i] : null;

        FootIK? Foot(string side) =>
            Joint($"Bip01 {side} Thigh") is { } thigh && Joint($"Bip01 {side} Calf") is { } calf && Joint($"Bip01 {side} Foot") is { } foot
                ? new FootIK(thigh, Joint($"Bip01 {side} Knee"), calf, foot, model.HeightAtRest(foot.Object.Name))
                : null;

        if (Joint("Bip01") is not { } hips || Joint("Bip01 Spine2") is not { } spine || Joint("Bip01 Head") is not { } head) return null;
        Transform waist = Joint("Bip01 Spine1") ?? spine;
        return Foot("L") is { } left && Foot("R") is { } right ? new BodyIK(hips, waist, spine, head, left, right) : null;
    }

    /// <summary>Turns the face to a point, for this pose only.</summary>
    /// <param name="weight">The strength of the whole effect, from 0 to 1; the other parameters have the same range.</param>
    /// <param name="body">How far the chest turns along.</param>
    /// <param name="clamp">0 lets the head turn all the way round, 1 not at all.</param>
    public void LookAt(Vector3 target, float weight, float body, float head, float clamp) =>
        (lookTarget, lookWeight, lookBody, lookHead, lookClamp) = (target, weight, body, head, clamp);

    /// <summary>Bends everything above the hips, for this pose only.</summary>
    /// <param name="axis">The axis of the bend: the body's right for a bow.</param>
    public void Bow(Vector3 axis, float degrees) => (bowAxis, bow) = (axis, degrees);

    internal void Begin()
    {
        lookWeight = bow = 0f;
        LeftFoot.Begin();
        RightFoot.Begin();
    }

    internal void End()
    {
        LeftFoot.End();
        RightFoot.End();
        if (bow != 0f) waist.Rotation = Turn.About(bowAxis, bow) * waist.Rotation;
        if (lookWeight <= 0f) return;
        TurnToTarget(spine, lookWeight * lookBody);
        TurnToTarget(head, lookWeight * lookHead);
    }

    void TurnToTarget(Transform joint, float fraction)
    {
        Vector3 way = lookTarget - head.Position;
        if (fraction <= 0f || way.LengthSquared() < 1e-6f) return;
        Quaternion turn = Turn.Between(head.Forward, way);
        float angle = Turn.Angle(head.Forward, way);
        float max = 180f * (1f - lookClamp);
        if (angle > max) fraction *= max / angle;
        joint.Rotation = Quaternion.Slerp(Quaternion.Identity, turn, fraction) * joint.Rotation;
    }
}
