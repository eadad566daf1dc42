namespace Plumefrolic;

/// <summary>The look of a ball's trail in the air.</summary>
/// <param name="Width">In metres, as seen from afar. A bright trail has the same width on the screen at any distance, and this is its
/// fraction of the distance.</param>
sealed record TrailStyle(Color Color, float Width, bool IsBright)
{
    const float MinBrightDistance = 3f;

    static readonly TrailStyle Plain = new(Color.Parse("FFFBEF"), 0.03f, IsBright: false);
    static readonly TrailStyle Chip = new(Color.Parse("BDF7E8"), 0.02f, IsBright: false);
    static readonly TrailStyle Nice = new(Color.Parse("9FF0D8"), 0.0045f, IsBright: true);
    static readonly TrailStyle Perfect = new(Color.Parse("FFE372"), 0.0045f, IsBright: true);

    static readonly TrailStyle Firework = new(Color.Parse("FF9A5C"), 0.007f, IsBright: true);
    static readonly TrailStyle Windcutter = new(Color.Parse("E9FFFA"), 0.007f, IsBright: true);

    /// <summary>The lion carries a ball on with a wide golden trail.</summary>
    public static readonly TrailStyle CourseStyle = new(Color.Parse("FFB84D"), 0.007f, IsBright: true);

    /// <summary>Null for balls without a trail.</summary>
    public static TrailStyle? GetStyle(eIMPACT_ZONE zone, CPlayer golfer) => zone switch
    {
        eIMPACT_ZONE.NORMAL or eIMPACT_ZONE.MISS => golfer.IsSkillUse(SKILL.CHIPSHOT) ? Chip : Plain,
        _ when golfer.IsSkillUse(SKILL.ROCKETSHOT) => Firework,
        _ when golfer.IsSkillUse(SKILL.WINDBREAKER) => Windcutter,
        eIMPACT_ZONE.PERFECT => Perfect,
        eIMPACT_ZONE.NICE or eIMPACT_ZONE.GOOD => Nice,
        _ => null,
    };

    /// <summary>The closer the camera, the thinner the trail of a normal shot.</summary>
    public static float GetDistanceFactor(float distance) => Math.Clamp(distance * 0.04f, 0.1f, 1f);

    public float GetWidth(float distance) => Width * (IsBright ? MathF.Max(distance, MinBrightDistance) : GetDistanceFactor(distance));
}
