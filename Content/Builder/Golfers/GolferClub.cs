namespace Plumefrolic.Content;

/// <summary>The properties of a club that a swing depends on, for a golfer of usual size.</summary>
/// <param name="Length">From the upper hand to the middle of the head, before <see cref="ClubLength"/>.</param>
/// <param name="BallHeight">The height of a ball's centre when the club strikes it.</param>
/// <param name="RestHeight">How high its head hangs at address.</param>
/// <param name="FaceDistance">From the middle of the head to its face.</param>
sealed record GolferClub(eCLUB_GROUP Group, float Length, float BallHeight, float RestHeight, float FaceDistance)
{
    static readonly Dictionary<string, GolferClub> All = new()
    {
        ["driver"] = new(eCLUB_GROUP.CG_DRIVER, 0.70f, 0.082f, 0.040f, 0.034f),
        ["iron"] = new(eCLUB_GROUP.CG_IRON, 0.665f, 0.036f, 0.034f, 0.012f),
        ["wedge"] = new(eCLUB_GROUP.CG_WEDGE, 0.635f, 0.036f, 0.034f, 0.012f),
        ["putter"] = new(eCLUB_GROUP.CG_PUTTER, 0.57f, 0.036f, 0.028f, 0.022f),
    };

    public static GolferClub Find(string name) => All.GetValueOrDefault(name) ?? throw new FormatException($"there is no club '{name}'");
}
