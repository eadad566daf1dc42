using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>
/// Makes hair, feathers and cloth follow the body late, swing beyond it and settle. They are simulated in world space, frame by frame, and
/// a movement can continue from the end of another.
/// </summary>
sealed class LooseParts
{
    const float Gravity = 9.8f;
    const int StepsPerFrame = 4;
    const float ChestRadius = 0.165f;
    const float ArmRadius = 0.10f;

    readonly GolferPoser poser;
    readonly LoosePart[] parts;
    readonly Swing[] swings;
    readonly (int Bone, Vector3 Center, float Radius)[] obstacles;
    bool isAtRest = true;

    /// <summary>The position and speed of a part's tip, and its target in the previous frame.</summary>
    public readonly record struct Swing(Vector3 Tip, Vector3 Speed, Vector3 Goal);

    /// <summary>The state at the end of a movement.</summary>
    public sealed record State(Swing[] Swings, float Time);

    public LooseParts(GolferPoser poser)
    {
        this.poser = poser;
        GolferBody body = poser.Body;
        parts = [.. LoosePart.Find(body)];
        swings = new Swing[parts.Length];
        float widthFactor = MathF.Sqrt(poser.Manner.WaistFactor);
        obstacles =
        [
            (body.Chest, new Vector3(0f, 0.04f, 0f), ChestRadius * widthFactor),
            (body.Sides[1].UpperArm, Vector3.Zero, ArmRadius * widthFactor),
            (body.Sides[0].UpperArm, Vector3.Zero, ArmRadius * widthFactor),
        ];
    }

    /// <summary>The time that drives the breeze, in seconds.</summary>
    public float Time { get; set; }

    /// <summary>Lets all parts hang at rest in the next pose.</summary>
    public void Reset() => isAtRest = true;

    public State SaveState() => new([.. swings], Time);

    public void RestoreState(State state)
    {
        state.Swings.CopyTo(swings, 0);
        (Time, isAtRest) = (state.Time, false);
    }

    /// <summary>A gust takes two seconds, which fits into loops with an even number of seconds.</summary>
    Vector3 Breeze => new Vector3(MathF.Sin(Time * MathF.PI), 0f, 0.6f * MathF.Sin(Time * MathF.PI + 1f)) * 2.6f;

    public void Advance(float seconds)
    {
        Time += seconds;
        for (int i = 0; i < parts.Length; i++) Advance(parts[i], ref swings[i], seconds);
        isAtRest = false;
    }

    void Advance(LoosePart part, ref Swing swing, float seconds)
    {
        poser.UpdatePosition(part.Bone);
        Vector3 joint = poser.JointPositions[part.Bone];
        Quaternion hanging = poser.GetWorldTurn(poser.Body.Bones[part.Bone].Parent) * HangingTurn(part);
        Vector3 goal = joint + Vector3.Transform(part.Tip, hanging);
        if (isAtRest) swing = new Swing(goal, Vector3.Zero, goal);

        float stiffness = MathF.Tau * part.Frequency * poser.Manner.SpringFactor;
        Vector3 pull = new Vector3(0f, -Gravity * part.Weight, 0f) + (part.IsMovedByWind ? Breeze : Vector3.Zero);
        (Vector3 tip, Vector3 speed) = (swing.Tip, swing.Speed);
        for (int step = 1; step <= StepsPerFrame; step++)
        {
            Vector3 stepGoal = Vector3.Lerp(swing.Goal, goal, step / (float)StepsPerFrame);
            speed += (stiffness * stiffness * (stepGoal - tip) - 2f * part.Damping * stiffness * speed + pull) * (seconds / StepsPerFrame);
            tip += speed * (seconds / StepsPerFrame);
        }
        if (part.CollidesWithBody) PushOutOfObstacles(ref tip, ref speed);

        Quaternion rotation = Turn.Between(Vector3.Transform(part.Tip, hanging), tip - joint);
        float angle = float.RadiansToDegrees(2f * MathF.Acos(Math.Clamp(MathF.Abs(rotation.W), 0f, 1f)));
        if (angle > part.MaxAngle) rotation = Quaternion.Slerp(Quaternion.Identity, rotation, part.MaxAngle / angle);
        swing = new Swing(joint + Vector3.Transform(part.Tip, rotation * hanging), speed, goal);
        poser.SetWorldTurn(part.Bone, rotation * hanging);
    }

    /// <summary>The pose's own rotation of a part: skirts follow the thighs, and a movement may swing the ponytail.</summary>
    Quaternion HangingTurn(LoosePart part) => part.PartKind switch
    {
        LoosePart.Kind.Skirt => poser.Skirt[Array.IndexOf(parts, part)],
        LoosePart.Kind.Tail when poser.Body.Bones[part.Bone].Parent == poser.Body.Head => poser.Tail,
        _ => Quaternion.Identity,
    };

    void PushOutOfObstacles(ref Vector3 tip, ref Vector3 speed)
    {
        foreach ((int bone, Vector3 offset, float radius) in obstacles)
        {
            Vector3 center = poser.JointPositions[bone] + Vector3.Transform(offset, poser.GetWorldTurn(bone));
            Vector3 direction = tip - center;
            float distance = direction.Length();
            if (distance >= radius) continue;
            direction /= distance;
            tip = center + direction * radius;
            speed -= direction * MathF.Min(0f, Vector3.Dot(speed, direction));
        }
    }
}
