namespace Plumefrolic;

/// <summary>The poses of one mood. The properties describe the next pose; taking its animation moves on to the one after.</summary>
public sealed class EmotionPoses(PLAYERANIMATION[] animations, bool[] gear, float[] rotations, float[] positions)
{
    public static readonly EmotionPoses None = new([], [], [], []);

    int nextPose;

    /// <summary>Whether the golfer holds a club.</summary>
    public bool HasGear => gear.ElementAtOrDefault(nextPose);

    /// <summary>The golfer's turn about the vertical axis, in degrees.</summary>
    public float Rotation => rotations.ElementAtOrDefault(nextPose);

    /// <summary>How far the golfer stands to the side.</summary>
    public float Position => positions.ElementAtOrDefault(nextPose);

    public PLAYERANIMATION TakeAnimation()
    {
        if (animations.Length == 0) return PLAYERANIMATION.PA_COUNT;
        PLAYERANIMATION animation = animations[nextPose];
        nextPose = (nextPose + 1) % animations.Length;
        return animation;
    }
}
