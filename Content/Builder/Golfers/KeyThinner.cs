namespace Plumefrolic.Content;

/// <summary>Leaves out all frames that linear interpolation between others reproduces.</summary>
/// <param name="always">A frame that is always kept, so that the impact isn't smoothed away. The first frame is always kept, too.</param>
sealed class KeyThinner(float[] times, int always)
{
    const int MaxStep = 40;

    /// <param name="isNear">Whether a frame is close enough to the interpolation between two others at a given fraction.</param>
    public List<int> Thin(Func<int, int, float, int, bool> isNear)
    {
        List<int> kept = [0];
        for (int from = 0; from < times.Length - 1; from = kept[^1])
        {
            int to = from + 1;
            while (to + 1 < times.Length && to != always && to + 1 - from <= MaxStep && IsStraight(from, to + 1, isNear)) to++;
            kept.Add(to);
        }
        return kept;
    }

    bool IsStraight(int from, int to, Func<int, int, float, int, bool> isNear)
    {
        for (int frame = from + 1; frame < to; frame++)
            if (!isNear(from, to, (times[frame] - times[from]) / (times[to] - times[from]), frame)) return false;
        return true;
    }

    public float[] TimesOf(List<int> frames) => [.. frames.Select(frame => times[frame])];
}
