/*
 * Collects the keys of one movement by channel name and computes a channel's value at a given
 * time. CaddieMoveParser fills it through Add; CaddiePoser then samples it with At and takes the
 * face keys unblended from GetKeys.
 */
using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>A movement as its author wrote it: keys for some of the channels.</summary>
sealed class CaddieMove(string name, float length, bool loops)
{
    /// <summary>All channels with their values at rest.</summary>
    public static readonly IReadOnlyDictionary<string, Vector3> Channels = new Dictionary<string, Vector3>
    {
        ["place"] = Vector3.Zero,
        ["turn"] = Vector3.Zero,
        ["hips"] = Vector3.Zero,
        ["body"] = Vector3.Zero,
        ["head"] = Vector3.Zero,
        ["armL"] = Vector3.Zero,
        ["armR"] = Vector3.Zero,
        ["footL"] = Vector3.Zero,
        ["footR"] = Vector3.Zero,
        ["ears"] = Vector3.Zero,
        ["tail"] = Vector3.Zero,
        ["face"] = Vector3.Zero,
    };

    readonly Dictionary<string, CaddieChannel> channels = [];

    public string Name { get; } = name;

    public float Length { get; } = length;

    public bool Loops { get; } = loops;

    /// <summary>
    /// Keys of a channel must be added in order of time, because the lookup takes the first later
    /// key as the next one.
    /// </summary>
    public void Add(string channel, float time, Vector3 value)
    {
        if (!channels.TryGetValue(channel, out CaddieChannel? existingChannel)) channels[channel] = existingChannel = new CaddieChannel();
        existingChannel.Add(time, value);
    }

    /// <summary>
    /// Passing the length of a loop makes the channel blend from its last key to its first across
    /// the end.
    /// </summary>
    public Vector3 At(string channel, float time) =>
        channels.TryGetValue(channel, out CaddieChannel? existingChannel) ? existingChannel.At(time, Loops ? Length : 0f)
        : Channels[channel];

    public IReadOnlyList<(float Time, Vector3 Value)> GetKeys(string channel) => channels.GetValueOrDefault(channel)?.Keys ?? [];
}
