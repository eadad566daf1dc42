namespace Plumefrolic.Content;

static class GolferChannels
{
    /// <summary>
    /// Default values for channels that a movement doesn't name. Their count is the number of values that the channel takes.
    /// </summary>
    static readonly Dictionary<GolferChannel, float[]> Defaults = new()
    {
        [GolferChannel.Root] = [0f, 0f, 0f],
        [GolferChannel.Move] = [0f, 0f, 0f],
        [GolferChannel.Hips] = [0f, 0f, 0f],
        [GolferChannel.Chest] = [0f, 2f, 0f],
        [GolferChannel.Head] = [0f, 0f, 0f],
        [GolferChannel.Shrug] = [0f, 0f],
        [GolferChannel.Hold] = [0f, 0f],
        [GolferChannel.Arms] = [0f, 40f, 0.97f],
        [GolferChannel.Shaft] = [0f, 38f, 0f],
        [GolferChannel.HandL] = [0.22f, -0.94f, 0.10f],
        [GolferChannel.HandR] = [0.22f, -0.94f, 0.10f],
        [GolferChannel.Elbow] = [0f, 0f],
        [GolferChannel.AimL] = [0f, 0f, 0f],
        [GolferChannel.AimR] = [0f, 0f, 0f],
        [GolferChannel.FootL] = [0f, 0f, 0f, 0f, 0f],
        [GolferChannel.FootR] = [0f, 0f, 0f, 0f, 0f],
        [GolferChannel.Open] = [0f, 0f],
        [GolferChannel.Eyes] = [0f, 0f],
        [GolferChannel.Mouth] = [0f, 0f, 0f],
        [GolferChannel.Hat] = [0f, 0f, 0f, 0f],
        [GolferChannel.Life] = [0f, 0f, 0f, 0f],
        [GolferChannel.Tail] = [0f, 0f, 0f],
    };

    public static float[] DefaultValues(this GolferChannel channel) => Defaults[channel];

    /// <summary>
    /// How many seconds before its next key a part starts to move: feet, grip and faces move quickly instead of creeping.
    /// </summary>
    public static float TransitionDuration(this GolferChannel channel) => channel switch
    {
        GolferChannel.Eyes => 0.14f,
        GolferChannel.Hold or GolferChannel.Open or GolferChannel.Mouth or GolferChannel.FootL or GolferChannel.FootR => 0.35f,
        _ => float.MaxValue,
    };

    public static GolferChannel Parse(string name) =>
        Enum.TryParse(name, ignoreCase: true, out GolferChannel channel)
            ? channel
            : throw new FormatException($"there is no channel '{name}'");
}
