namespace Plumefrolic.Content;

/// <summary>Leaves out all frames that linear interpolation between others reproduces.</summary>
/// <param name="requiredFrame">A frame that is always kept, like the first one, so that the impact isn't smoothed away.</param>
sealed class KeyThinner(float[] times, int requiredFrame)
{
    const int MaxFramesBetweenKeys = 40;

    /// <param name="isCloseEnough">Whether a frame is close enough to the interpolation between two others at a given fraction.</param>
    public List<int> Thin(Func<int, int, float, int, bool> isCloseEnough)
    {
        List<int> keyFrames = [0];
        for (int from = 0; from < times.Length - 1; from = keyFrames[^1])
        {
            int to = from + 1;
            while (to + 1 < times.Length && to != requiredFrame && to + 1 - from <= MaxFramesBetweenKeys
                && IsStraight(from, to + 1, isCloseEnough))
                to++;
            keyFrames.Add(to);
        }
        return keyFrames;
    }

    bool IsStraight(int from, int to, Func<int, int, float, int, bool> isCloseEnough)
    {
        for (int frame = from + 1; frame < to; frame++)
            if (!isCloseEnough(from, to, (times[frame] - times[from]) / (times[to] - times[from]), frame)) return false;
        return true;
    }

    public float[] GetTimes(List<int> frames) => [.. frames.Select(frame => times[frame])];
}
