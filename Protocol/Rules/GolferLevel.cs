namespace NetMessage;

/// <summary>How far a golfer has come: a level, and the experience since it began. Game and server reckon alike.</summary>
public readonly record struct GolferLevel(int Level, int Exp)
{
    /// <summary>The level after some more experience, or, with less than none, before it.</summary>
    /// <param name="steps">What it takes from each level to the next. Golfers stay on the last one, whatever they learn.</param>
    public GolferLevel Add(int exp, IReadOnlyList<int> steps)
    {
        (int level, int left) = (Level, Exp + exp);
        while (left < 0 && level > 1) left += steps[--level - 1];
        while (level < steps.Count && left >= steps[level - 1]) left -= steps[level++ - 1];
        return new GolferLevel(level, Math.Max(left, 0));
    }

    /// <summary>The share of the way to the next level; whole on the highest.</summary>
    /// <param name="steps">What it takes from each level to the next.</param>
    public float ShareOf(IReadOnlyList<int> steps) => Level >= steps.Count ? 1f : (float)Exp / steps[Level - 1];
}
